// Asks the player to rate the game in the store, for a reward.
#pragma once
#include "ui/UIWindow.h"

class RewardItem;

class SuggestUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void ShowTexts();
    void RefreshRewards();
    void OnClickSuggest();

    std::vector<Ref<RewardItem>> m_awardItem;
    Ref<Label> m_textTitle, m_textContent, m_textSuggest, m_textTips;
    Ref<Node> m_goScrollView, m_tfRewardRoot, m_itemReward;
};
