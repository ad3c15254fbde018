/*
 * Shows the rating window in one of two forms, with rewards on Android and with a plain question
 * elsewhere. The reward list is read from `SuggestNetMgr` and refreshed by its event. Pressing the
 * button opens the store's review and, after a pause, claims the reward through the same manager.
 * The window closes itself once the award has been taken.
 */
#include "economy/SuggestUI.h"

#include "core/BaseConfigInfo.h"
#include "core/RoutineMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/RewardItem.h"
#include "economy/SuggestNetMgr.h"
#include "engine/Label.h"
#include "events/ISuggestUI.h"
#include "platform/DVyxLib.h"

static const RegisterWindow<SuggestUI> registered;

void SuggestUI::ScriptGenerator() {
    BindClick("m_btnClose", &SuggestUI::Close);
    Bind(m_textTitle, "m_textTitle");
    Bind(m_textContent, "m_textContent");
    BindClick("m_btnSuggest", &SuggestUI::OnClickSuggest);
    Bind(m_textSuggest, "m_btnSuggest/m_textSuggest");
    Bind(m_goScrollView, "m_goScrollView");
    Bind(m_tfRewardRoot, "m_goScrollView/Viewport/m_tfRewardRoot");
    Bind(m_itemReward, "m_goScrollView/Viewport/m_tfRewardRoot/m_itemReward");
    Bind(m_textTips, "m_textTips");
    // Only a template for the reward widgets; left active, it would show as an empty extra reward.
    m_itemReward->SetActive(false);
}

void SuggestUI::RegisterEvent() { AddUIEvent(ISuggestUI_Event::RefreshSuggestUI, {this, &SuggestUI::RefreshRewards}); }

void SuggestUI::OnCreate() {
    ShowTexts();
    RefreshRewards();
}

// Other stores forbid rewards for ratings.
void SuggestUI::ShowTexts() {
    constexpr std::int32_t kTextQuestion = 20640001, kTextTitle = 20640002, kTextTitlePlain = 20640003, kTextRate = 20640004, kTextRatePlain = 20640005;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // One flag drives both captions and all three visibilities, so the question and the reward
    // list never show together.
    const bool isRewarded = VyxPlatform::IsAndroidPlatform();
    m_textTitle->SetText(texts.GetText(isRewarded ? kTextTitle : kTextTitlePlain));
    m_textSuggest->SetText(texts.GetText(isRewarded ? kTextRate : kTextRatePlain));
    m_textContent->SetText(texts.GetText(kTextQuestion));
    m_textContent->Owner().SetActive(!isRewarded);
    m_goScrollView->SetActive(isRewarded);
    m_textTips->Owner().SetActive(isRewarded);
}

// Runs on creation and on each event. A recorded award time closes the window, so an event that
// brings one ends it. Otherwise the widgets are fitted to the award count first, as the loop
// indexes them by award.
void SuggestUI::RefreshRewards() {
    const SuggestNetMgr& offer = SuggestNetMgr::Instance();
    if (!offer.CanGetAward()) return Close();
    const auto& awards = offer.SuggestActAwardList();
    AdjustIconNum(m_awardItem, static_cast<int>(awards.size()), m_tfRewardRoot, m_itemReward);
    for (std::size_t i = 0; i < awards.size(); ++i) m_awardItem[i]->InitItem(awards[i], true);
}

// Nobody tells whether the player rated. The claim goes out even when the window closes meanwhile.
void SuggestUI::OnClickSuggest() {
    DVyxLib::RequestStoreReivew();
    // The routine is global and its lambda captures nothing, not even `this`; it reaches the
    // manager through its singleton and so never touches a closed window.
    RoutineMgr::Instance().StartGlobalRoutine("StartGetAward", []() -> engine::Routine {
        co_await engine::Seconds(BaseConfigInfo::LocalAreaType == LocalAreaType::TW ? 1 : 5);
        // Checked again after the wait of 1 or 5 seconds, because the award may have been recorded
        // meanwhile.
        if (SuggestNetMgr::Instance().CanGetAward()) SuggestNetMgr::Instance().ReqGetPingLunActAward();
    });
}
