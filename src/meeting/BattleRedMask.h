// The screen pulses red while gas is in the air.
#pragma once
#include "ui/UIWindow.h"

class BattleRedMask : public UIWindow {
public:
    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    bool IsOnlySeen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }

protected:
    void ScriptGenerator() override { Bind(m_imgMask, "m_imgMask"); }
    void OnCreate() override;

private:
    Ref<Image> m_imgMask;
};
