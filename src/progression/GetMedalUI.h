// The medals that the player has just won.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class WonMedalItem;
class ShareTip;

// Shown first, then filled by Init.
class GetMedalUI : public UIWindowTpl<GetMedalUI> {
public:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
    // Needs the nodes that ScriptGenerator binds. It takes the won medals from MedalDataMgr
    // itself, hence no parameter.
    void Init();

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    void ShowEffect();
    void RefreshShare();
    void OnClickShareBtn();

    Ref<Node> m_imgTitle, m_itemMedal, m_rectRoot1, m_rectRoot2, m_tfEffectParent;
    Ref<Label> m_textTitle;
    Ref<Button> m_btnShare;
    Ref<ShareTip> m_shareTip;
    std::vector<Ref<WonMedalItem>> m_rewardMedalItems;
    // Kept so that OnDestroy can stop the pending effect.
    Ref<GameTimer> m_waitTimer;
};
