/*
 * Fills the rankings by stars and by charm, each for two periods, and shows them tab by tab.
 * FillRankings sends PlayerRankDataMgr a list and the player's own row for each pairing. The
 * samples then reach a page by clicking tabs through Press. Only the first sample names
 * FillRankings as its preparation.
 */
#include "progression/PlayerRankUI.h"

#include "engine/Button.h"
#include "gallery/Sample.h"
#include "match/SampleRoom.h"
#include "progression/PlayerRankDataMgr.h"
#include "progression/SampleSeason.h"
#include "protocol/Ranking.h"

namespace {

// A template because rows of the list and the player's own row both go through it. The place
// counts from 0.
template <class Entry> void Fill(Entry& entry, std::uint32_t place, bool isCharm) {
    static constexpr const char* kNames[] = {"Wilhelmina the Elder", "Old Tom", "Mira", "Jakub"};
    entry.BaseDataCnt = entry.SpecParamCnt = 1;
    entry.BaseDataList[0] = sample::Card(sample::kMe + place, kNames[place % 4], place % 2 ? 1 : 2);
    entry.BaseDataList[0].DivisionID = static_cast<std::int32_t>(16 - place);
    entry.BaseDataList[0].Star = place ? 3 : 27;
    // Charm falls with the place: 250000, 125000, 83333 and so on. For stars the value cycles
    // through -1, 0 and 1; the cast comes before the subtraction, because unsigned 0 minus 1 would
    // wrap around.
    entry.SpecParam[0] = isCharm ? 250000 / static_cast<std::int32_t>(place + 1) : static_cast<std::int32_t>(place % 3) - 1;
    entry.RankInfoData = {.RankStats = static_cast<std::uint8_t>(place % 3), .StatsVal = 2, .AgoRanking = static_cast<std::uint16_t>(place + 3)};
}

void FillRankings() {
    sample::StartSeason();
    for (std::int32_t type : {net::RANKID_PLAYER_STAR, net::RANKID_PLAYER_CHARM})
        for (std::int32_t period : {net::RANK_SUBTYPE_TODAY, net::RANK_SUBTYPE_TOP}) {
            auto list = std::make_shared<net::CSGetPlayerRankRes>();
            list->RankTypeID = type;
            list->RankSubType = period;
            // Places 0 to 11 give divisions 16 down to 5, and RankCnt ends at 12.
            for (std::uint32_t i = 0; i < 12; ++i) Fill(list->RankList[list->RankCnt++], i, type == net::RANKID_PLAYER_CHARM);
            PlayerRankDataMgr::Instance().UpdateRankInfo(list);
            auto self = std::make_shared<net::CSGetPlayerSelfRankRes>();
            self->RankTypeID = type;
            self->RankSubType = period;
            Fill(self->SelfData, 7, type == net::RANKID_PLAYER_CHARM);
            // Place 7 counted from one is rank 8. A period with a nonzero value gets rank 0
            // instead, so both cases of the own row appear.
            self->SelfData.Ranking = period ? 0 : 8;
            PlayerRankDataMgr::Instance().UpdateSelfInfo(self);
        }
}

// Shifts the tab by one child: tab 3 clicks Child(4).
void Press(PlayerRankUI& window, const std::string& tabs, int tab) { window.FindChild(tabs)->Child(tab + 1)->Get<engine::Button>()->OnClick().Send(); }
constexpr const char *kRankings = "TabNode/m_tftabroot", *kStars = "m_rectPageNode/DivisionRankPage/m_tftabroot",
                     *kCharm = "m_rectPageNode/CharmRankPage/m_tftabroot";

const gallery::Sample<PlayerRankUI> rankings({
    {"", [](PlayerRankUI&) {}, FillRankings},
    {"charm-all", [](PlayerRankUI& window) { Press(window, kCharm, 3); }},
    {"stars", [](PlayerRankUI& window) { Press(window, kRankings, 1); }},
    {"stars-all",
     [](PlayerRankUI& window) {
         // The outer tab comes first, since the second click is meant for the page that it opens.
         Press(window, kRankings, 1);
         Press(window, kStars, 3);
     }},
});

}  // namespace
