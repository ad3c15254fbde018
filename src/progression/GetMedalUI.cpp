/*
 * Presents newly won medals with a title, a delayed effect and a share button. OnCreate prepares
 * the effect and hides what is not ready, and Init then takes the medals from MedalDataMgr and
 * fills the window. The share button follows ShareDataMgr, at first through Init and later through
 * the share event. Closing the window tells the medal listeners.
 */
#include "progression/GetMedalUI.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "events/ICommUI.h"
#include "events/IMedalUI.h"
#include "progression/MedalDataMgr.h"
#include "progression/WonMedalItem.h"
#include "social/ShareDataMgr.h"
#include "social/ShareTip.h"
#include "social/ShareUI.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

static const RegisterWindow<GetMedalUI> registered;

namespace {
constexpr std::int32_t kShareMedal = 5;
}

void GetMedalUI::ScriptGenerator() {
    Bind(m_tfEffectParent, "m_tfEffectParent");
    Bind(m_imgTitle, "m_rectBg/m_imgTitle");
    Bind(m_textTitle, "m_rectBg/m_imgTitle/m_textTitle");
    Bind(m_itemMedal, "m_rectBg/m_itemMedal");
    Bind(m_rectRoot1, "m_rectBg/m_rectRoot1");
    Bind(m_rectRoot2, "m_rectBg/Scroll View/m_rectRoot2");
    BindClick(m_btnShare, "m_btnShare", &GetMedalUI::OnClickShareBtn);
    m_shareTip = CreateWidgetByType<ShareTip>("m_btnShare/m_tfShareTip");
    m_itemMedal->SetActive(false);
}

void GetMedalUI::RegisterEvent() { AddUIEvent(ICommUI_Event::RefreshShareData, {this, &GetMedalUI::RefreshShare}); }

void GetMedalUI::OnCreate() {
    constexpr std::uint32_t kRays = 32;
    constexpr float kDelay = 0.2f, kGrowth = 0.3f;
    UIEffectHelper::CreateUIEffectGoById(kRays, m_tfEffectParent);
    m_tfEffectParent->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
    // The effect is created right away but stays hidden until the timer calls ShowEffect.
    m_tfEffectParent->SetActive(false);
    // Hidden until RefreshShare knows whether sharing is open.
    m_btnShare->Owner().SetActive(false);
    m_waitTimer = GameTimerMgr::Instance().CreateOnceTimer("EffectWait", kDelay, {this, &GetMedalUI::ShowEffect});
    engine::Tween::Scale(m_imgTitle, {1, 1, 1}, kGrowth);
}

// The effect's layer depends on the window's, so it is set again whenever the window's order
// changes.
void GetMedalUI::OnSortingOrderChg() { m_tfEffectParent->GetOrAdd<UIEffectSortingLayer>()->ResetLayer(); }
void GetMedalUI::ShowEffect() { m_tfEffectParent->SetActive(true); }

// The lobby waits for it.
void GetMedalUI::OnDestroy() {
    // The callback is bound to this window, so the timer must not outlive it.
    GameTimerMgr::Instance().DestroyTimer(m_waitTimer);
    GameEvent::Get<IMedalUI>()->OnGetMedalUIClose();
}

void GetMedalUI::Init() {
    constexpr int kOneRow = 3;
    constexpr std::int32_t kTextNewMedal = 20901409, kTextNewStar = 20901445;
    // When there is nothing to add, the list and the title stay untouched, but the share button is
    // still refreshed.
    if (const auto won = MedalDataMgr::Instance().AddMedalDatas()) {
        // Up to three medals go into the plain row, four or more into the scroll view.
        AdjustIconNum(m_rewardMedalItems, won->MedalNum, won->MedalNum > kOneRow ? m_rectRoot2 : m_rectRoot1, m_itemMedal);
        for (std::size_t i = 0; i < m_rewardMedalItems.size(); ++i) m_rewardMedalItems[i]->SetWon(won->MedalList[i]);
        // A Star below 2 means a medal won for the first time. One such medal decides the title:
        // stars 1 and 3 give the text for a new medal, 2 and 3 the one for a new star.
        const bool isAnyNew = std::ranges::any_of(won->UsedMedalList(), [](const net::CSMedalEntry& medal) { return medal.Star < 2; });
        m_textTitle->SetText(TextConfigMgr::Instance().GetText(isAnyNew ? kTextNewMedal : kTextNewStar));
    }
    RefreshShare();
}

void GetMedalUI::RefreshShare() {
    m_btnShare->Owner().SetActive(ShareDataMgr::Instance().isShareOpen(kShareMedal));
    m_shareTip->SetValue(kShareMedal);
}
void GetMedalUI::OnClickShareBtn() { UISys::Mgr().ShowWindow<ShareUI>()->Init(kShareMedal, 0); }
