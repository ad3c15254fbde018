#include "Tip_NetDisconn.h"

#include "LoadingUI.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "net/ClientConnectWatcher.h"

static const RegisterWindow<Tip_NetDisconn> registered;

void Tip_NetDisconn::ScriptGenerator() {
    Bind(m_goContanier, "m_goContanier");
    BindClick("m_goContanier/m_btnReconnect", &Tip_NetDisconn::OnClickReconnect);
    BindClick("m_goContanier/m_btnRelogin", &Tip_NetDisconn::OnClickRelogin);
    Bind(m_text, "m_goContanier/m_text");
}

void Tip_NetDisconn::InitDisconnInfo(std::int32_t titleCode, std::int32_t code, Handler<> reconnect, Handler<> cancel) {
    constexpr std::int32_t kTextConnectionLost = 20020004;
    m_text->SetText(TextConfigMgr::Instance().GetText(titleCode ? titleCode : kTextConnectionLost, code));
    m_reconnectFunc = std::move(reconnect);
    m_cancelFunc = std::move(cancel);
}

// A loading screen is not to be disturbed.
void Tip_NetDisconn::OnUpdate() { m_goContanier->SetActive(!LoadingUI::HasInstance()); }

void Tip_NetDisconn::OnClickReconnect() {
    ClientConnectWatcher::CheckClientVersion();
    std::exchange(m_reconnectFunc, {})();
    if (!m_reconnectFunc) Close();  // else it failed at once, and this asks again
}

void Tip_NetDisconn::OnClickRelogin() {
    Close();
    m_cancelFunc();
}

bool Tip_NetDisconn::OnBackKey() {
    OnClickRelogin();
    return true;
}
