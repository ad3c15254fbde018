/*
 * Shows how many gold rewards can still be earned today and starts an advert on a click. Refresh
 * takes the numbers from AdDataMgr, fills the window and sets m_canWatchAd, which OnClickWatchAd
 * reads later. It runs on creation and again when advert data, configuration or VIP state change
 * or a gold advert has been watched.
 */
#include "economy/AdAddGoldUI.h"

#include <algorithm>

#include "economy/AdDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IVipUI.h"
#include "protocol/Adverts.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"
#include "ui/UISys.h"

static const RegisterWindow<AdAddGoldUI> registered;

void AdAddGoldUI::ScriptGenerator() {
    BindClick("Node/m_btnClose", &AdAddGoldUI::Close);
    Bind(m_textRemainNum, "Node/Image/m_textRemain/m_textRemainNum");
    BindClick(m_btnWatchAd, "Node/m_btnWatchAd", &AdAddGoldUI::OnClickWatchAd);
    Bind(m_tfVipFreeAd, "Node/m_tfVipFreeAd");
}

void AdAddGoldUI::RegisterEvent() {
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, &AdAddGoldUI::OnWatched});
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &AdAddGoldUI::Refresh});
    AddUIEvent(ICommUI_Event::AdCfgChg, {this, &AdAddGoldUI::Refresh});
    AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &AdAddGoldUI::Refresh});
}

void AdAddGoldUI::OnWatched(std::int32_t adType) {
    // The event is raised for adverts of other types too, and those do not change this window.
    if (adType == net::AD_TYPE_GOLD_HAND) Refresh();
}

void AdAddGoldUI::Refresh() {
    const AdDataMgr& adverts = AdDataMgr::Instance();
    const auto data = adverts.GetAdData(net::AD_TYPE_GOLD_HAND);
    const auto config = adverts.GetAdConfigDataEntry(net::AD_TYPE_GOLD_HAND);
    std::int32_t remaining = 0;
    // Data and configuration come in separate messages; until both are there the count shown is 0.
    if (data && config) {
        const std::int32_t watchesEach = std::max(config->ActiveParam, 1);
        // Counts rewards, not videos, and rounds each part down by itself. With 3 videos for a
        // reward, 10 a day and 4 watched, it is 10/3 - 4/3 = 3 - 1 = 2. The lower limit of 1 on
        // watchesEach prevents a division by zero.
        remaining = std::max(config->DailyMaxWatchNum, 0) / watchesEach - std::max(data->DailyWatchNum, 0) / watchesEach;
        m_canWatchAd = remaining > 0;
    }
    m_textRemainNum->SetText(std::to_string(remaining));
    m_textRemainNum->SetColor(UICommonCfg::ParseColor(remaining > 0 ? "20FF1B" : "B81E1E"));
    UISpriteHelper::SetGray(&m_btnWatchAd->Owner(), !m_canWatchAd);
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_canWatchAd);
}

void AdAddGoldUI::OnClickWatchAd() {
    constexpr std::int32_t kTextNoAdvert = 20320011;
    m_canWatchAd ? AdDataMgr::Instance().ShowAd(net::AD_TYPE_GOLD_HAND) : UISys::Mgr().ShowTipMsg(kTextNoAdvert);
}
