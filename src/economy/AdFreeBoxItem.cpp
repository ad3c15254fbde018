/*
 * Draws one advert box and starts its advert. Init stores the config entry, hides the card if the
 * advert is closed, and otherwise runs ShowProgress and ShowAwards. ShowProgress works out
 * m_canWatch, which OnClickGet later relies on. ShowAwards gives the first places to the random
 * awards and starts a loop timer that calls ShowNextAward to rotate the certain awards through the
 * remaining places. A change of VIP data runs Init again with the stored entry.
 */
#include "economy/AdFreeBoxItem.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/AdFreeBoxAwardShowItem.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "events/ICommUI.h"
#include "events/IVipUI.h"
#include "protocol/Adverts.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"
#include "ui/UISys.h"

void AdFreeBoxItem::ScriptGenerator() {
    Bind(m_imgQuality, "m_imgQuality");
    Bind(m_imgBox, "m_imgBox");
    Bind(m_textName, "m_textName");
    Bind(m_textNum, "m_textName/m_textNum");
    Bind(m_textGet, "m_textGet");
    Bind(m_tfVipFreeAd, "m_tfVipFreeAd");
    BindClick("m_btnTip", &AdFreeBoxItem::OnClickTip);
    BindClick(m_btnGet, "m_btnGet", &AdFreeBoxItem::OnClickGet);
    const Ref<Node> original = FindChild("m_itemShowAward");
    // The number of places comes from the children of m_tfAwardNode, so the layout decides how
    // many awards fit.
    for (const Ref<Node>& place : FindChild("m_tfAwardNode")->Children())
        m_showItemList.push_back(CreateWidgetByTemplate<AdFreeBoxAwardShowItem>(original, place, false));
    original->SetActive(false);
}

void AdFreeBoxItem::RegisterEvent() { AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &AdFreeBoxItem::OnVipDataChange}); }
// The timer calls a method of this object, so it must not outlive it.
void AdFreeBoxItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }
// Init takes its argument by value, so a copy of the pointer is moved back into the member and the
// entry stays alive.
void AdFreeBoxItem::OnVipDataChange() { Init(m_adBoxCfgEntry); }

void AdFreeBoxItem::Init(std::shared_ptr<const net::CSAdBoxCfgEntry> box) {
    m_adBoxCfgEntry = std::move(box);
    const auto data = AdDataMgr::Instance().GetAdData(m_adBoxCfgEntry->AdType);
    // Missing advert data counts as open; only a nonzero IsClose hides the card.
    const bool isClosed = data && data->IsClose != 0;
    Show(!isClosed);
    if (isClosed) return;
    UICommonCfg::SetSprite(m_imgQuality, UICommonCfg::GetItemQualityImgName(m_adBoxCfgEntry->Quality));
    UICommonCfg::SetSprite(m_imgBox, m_adBoxCfgEntry->IconName);
    m_textName->SetText(m_adBoxCfgEntry->BoxName);
    ShowProgress();
    ShowAwards();
}

// Some boxes open only after several adverts.
void AdFreeBoxItem::ShowProgress() {
    constexpr std::int32_t kTextWatched = 20320006, kTextUnused = 20320009, kTextUsed = 20320010;
    const auto data = AdDataMgr::Instance().GetAdData(m_adBoxCfgEntry->AdType);
    const auto config = AdDataMgr::Instance().GetAdConfigDataEntry(m_adBoxCfgEntry->AdType);
    if (!data || !config) return;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // The lower limit of 1 keeps an ActiveParam of 0 from becoming a divisor here and in the
    // remainder below.
    const std::int32_t watchesEach = std::max(config->ActiveParam, 1), most = config->DailyMaxWatchNum / watchesEach;
    const std::int32_t watched = data->WatchNum % watchesEach;
    // A remainder of 0 means either nothing watched or a full round, and DailyWatchNum tells them
    // apart. With ActiveParam 3 and a daily maximum of 3, most is 1: after two adverts the card
    // shows 2 of 3 and used is 0; after the third the remainder is 0, used becomes 1 and
    // m_canWatch turns false.
    const bool hasOpened = watched == 0 && data->DailyWatchNum > 0;
    const std::int32_t used = watchesEach == 1 ? data->DailyWatchNum : hasOpened ? most : 0;
    m_canWatch = used < most;
    m_textNum->SetText(texts.GetText(used == 0 ? kTextUnused : kTextUsed, used, most));
    m_textGet->Owner().SetActive(m_canWatch && watchesEach > 1);
    m_textGet->SetText(texts.GetText(kTextWatched, watched, watchesEach));
    UISpriteHelper::SetGray(&m_btnGet->Owner(), !m_canWatch);
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_canWatch);
}

// What may be in the box has places of its own; in the others what always is appears in turn.
void AdFreeBoxItem::ShowAwards() {
    constexpr float kEach = 2;
    const net::CSBootyAwardList& extra = m_adBoxCfgEntry->ExtraBootyList;
    for (std::size_t i = 0; i < m_showItemList.size(); ++i) {
        const bool isUsed = i < static_cast<std::size_t>(extra.AwardItemCnt);
        ShowPlace(i, isUsed);
        if (isUsed) m_showItemList[i]->Init(extra.AwardItem[i]);
    }
    // Called directly as well, so that a certain award is put up now and not left to the timer.
    ShowNextAward();
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "AdFreeBoxUIShowAward", kEach, {this, &AdFreeBoxItem::ShowNextAward});
}

// What is shown stands in the middle.
void AdFreeBoxItem::ShowPlace(std::size_t place, bool isUsed) {
    m_showItemList[place]->Show(isUsed);
    m_showItemList[place]->node()->Parent()->SetActive(isUsed);
}

void AdFreeBoxItem::ShowNextAward() {
    const net::CSBootyAwardList& always = m_adBoxCfgEntry->BootyList;
    const auto first = static_cast<std::int32_t>(m_adBoxCfgEntry->ExtraBootyList.AwardItemCnt), places = static_cast<std::int32_t>(m_showItemList.size());
    // Leaves when random awards fill the places, or when there is no certain award, which would
    // make the remainder below divide by zero.
    if (first >= places || always.AwardItemCnt == 0) return;
    // The result is used as an index, so the upper bound has to be exclusive. With 5 places and 2
    // random awards, one of places 2, 3 and 4 is chosen and the other two are hidden.
    const std::int32_t chosen = engine::RandomInt(first, places);
    for (std::int32_t i = first; i < places; ++i) ShowPlace(static_cast<std::size_t>(i), i == chosen);
    // The index only grows and is reduced here: three awards give 0, 1, 2, 0. Init does not reset
    // it, so a refresh goes on with the turn.
    m_showItemList[static_cast<std::size_t>(chosen)]->Init(always.AwardItem[m_randomAwardIdx++ % static_cast<std::size_t>(always.AwardItemCnt)]);
}

void AdFreeBoxItem::OnClickGet() {
    constexpr std::int32_t kTextNoAdvert = 20320011;
    m_canWatch ? AdDataMgr::Instance().ShowAd(m_adBoxCfgEntry->AdType) : UISys::Mgr().ShowTipMsg(kTextNoAdvert);
}
// AdFreeBoxUI listens for this event and opens its award panel with the entry.
void AdFreeBoxItem::OnClickTip() { GameEvent::Get<ICommUI>()->ShowAdDetailInfo(m_adBoxCfgEntry); }
