// Hold the gem until the cup burns.
#pragma once
#include "Finger.h"
#include "MiniGameBaseUI.h"

// Holds the timer, the pressed flag and the widgets that the pointer handlers and the per-frame
// update of a hold-to-finish game share.
class StartFireCupGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnInitDataAction() override;
    void OnUpdate() override;

private:
    void OnPointerDown(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);
    void ResetFireCupState();
    void SetShuiJingShiImg();
    void GameComplete();

    Ref<Node> m_tfEffectNode, m_tfPressBox, m_tfBaoShiEffectNode;
    Ref<Image> m_imgProgress, m_imgBaoShi;
    Hold m_hold;
    bool m_isPress = false;
    // The needed and closing times are fallbacks for a missing config; m_pressTime counts the
    // current hold.
    float m_needPressTime = 5, m_pressTime = 0, m_autoCloseTime = 1;
};
