// Tells the player that a connection is lost, and asks how to go on.
#pragma once
#include "UIWindow.h"

class Tip_NetDisconn : public UIWindow {
public:
    // `titleCode`: a text that takes the code; 0 for the usual one.
    void InitDisconnInfo(std::int32_t titleCode, std::int32_t code, Handler<> reconnect, Handler<> cancel);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::NormalType; }
    bool OnBackKey() override;  // as "Log in again": nobody would ask a second time

protected:
    void ScriptGenerator() override;
    void OnUpdate() override;

private:
    void OnClickReconnect();
    void OnClickRelogin();

    Ref<Node> m_goContanier;
    Ref<Label> m_text;
    Handler<> m_reconnectFunc, m_cancelFunc;
};
