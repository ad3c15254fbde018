/*
 * Shows the season, a change of division and newly won medals. The season is started before its
 * window opens; changes and medals are handed over once theirs is open.
 */
#include "progression/DivisionMainUI.h"

#include "Support.h"
#include "gallery/Sample.h"
#include "progression/DivisionChangeParam.h"
#include "progression/DivisionChangeUI.h"
#include "progression/GetMedalUI.h"
#include "progression/MedalDataMgr.h"
#include "progression/SampleSeason.h"

namespace {

const gallery::Sample<DivisionMainUI> season({{"", [](DivisionMainUI&) {}, [] { sample::StartSeason(); }}});

void Show(DivisionChangeUI& window, const DivisionChangeParam& change) { window.RefreshDivision(std::make_shared<DivisionChangeParam>(change)); }
// The first state rises from division 10 to 11, with 4 stars before and 1 after. In "lost" the
// division stays 16 and a star goes, from 27 to 26.
const gallery::Sample<DivisionChangeUI> change({
    {"", [](DivisionChangeUI& window) { Show(window, {.DivisionID = 11, .DivisionIdOld = 10, .Star = 1, .StarOld = 4, .IsWin = true}); },
     [] { sample::StartSeason(); }},
    {"lost", [](DivisionChangeUI& window) { Show(window, {.DivisionID = 16, .DivisionIdOld = 16, .Star = 26, .StarOld = 27}); }},
});

// Sends medals numbered from 1 as a server's answer, each with the same number of stars.
void Win(std::int32_t medals, std::uint32_t stars = 1) {
    auto won = std::make_shared<net::CSMedalDataRes>();
    for (std::uint32_t i = 0; i < static_cast<std::uint32_t>(medals); ++i)
        won->MedalList[static_cast<std::size_t>(won->MedalNum++)] = {.MedalID = i + 1, .Star = stars, .ActiveNum = 1};
    MedalDataMgr::Instance().CheckSvrMedalData(won);
}
const gallery::Sample<GetMedalUI> medals({
    {"",
     [](GetMedalUI& window) {
         // The medals reach MedalDataMgr before Init, then half a second of the game passes before
         // the checks.
         Win(2);
         window.Init();
         test::StepSeconds(0.5);
     }},
    {"star",
     [](GetMedalUI& window) {
         // The states run one after another in the same game, so medal 1, sent with one star
         // before, now comes with two.
         Win(1, 2);
         window.Init();
         test::StepSeconds(0.5);
     }},
    {"many",
     [](GetMedalUI& window) {
         // Medals 3 to 6 have not been sent by the states before.
         Win(6);
         window.Init();
         test::StepSeconds(0.5);
     }},
});

}  // namespace
