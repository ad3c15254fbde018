// The mini-games, as they begin and in the middle.
#include "Support.h"
#include "gallery/Sample.h"
#include "tasks/ArrowShotGameUI.h"
#include "tasks/BaoHuZhaoGameUI.h"
#include "tasks/BoilWaterUI.h"
#include "tasks/CatEventUI.h"
#include "tasks/CleanPoisonGasUI.h"
#include "tasks/CloseWayUI.h"
#include "tasks/CollectFoodGameUI.h"
#include "tasks/DrawRuneUI.h"
#include "tasks/EnemyStatusReportUI.h"
#include "tasks/FindMemoryUI.h"
#include "tasks/FirmWindowUI.h"
#include "tasks/HarvestEnergyGameUI.h"
#include "tasks/JiaoYinGameUI.h"
#include "tasks/LookMagicMirrorGameUI.h"
#include "tasks/MedicineSortGameUI.h"
#include "tasks/ModulationMedicineGameUI.h"
#include "tasks/PlaceCandlesGameUI.h"
#include "tasks/RepairHoleGamelUI.h"
#include "tasks/SelectFuWenUI.h"
#include "tasks/StartCrystalBallGameUI.h"
#include "tasks/StartFireCupGameUI.h"
#include "tasks/TakeBookGameUI.h"
#include "tasks/TakeLetterGameUI.h"
#include "tasks/UnlockDiaryGameUI.h"
#include "tasks/UnlockOwlGameUI.h"
#include "tasks/WashBodyGameUI.h"

namespace {

// As it begins; and, with a node to press, after so many seconds of it.
template <class T> gallery::Sample<T> Game(std::int32_t id, std::string press = "", double seconds = 0, const std::string& overlaps = "") {
    // The lambdas copy their captures, because they run after this function has returned and its
    // parameters are gone.
    std::vector<typename gallery::Sample<T>::State> states{{"", [=](T& game) { game.InitData(id); }}};
    if (!press.empty())
        states.push_back({"play", [=](T& game) {
                              // This state sets the game up itself and does not build on the first
                              // one.
                              game.InitData(id);
                              // The path starts with the window's class name, so callers give only
                              // the part below it, such as BG/Ball.
                              test::Press(std::string(engine::ClassName<T>()) + "/" + press);
                              // Time passes after the press, which lets the game react; the
                              // seconds decide how far it gets.
                              test::StepSeconds(seconds);
                          }});
    // Returned as a temporary, so the sample is built directly in the constant that receives it,
    // with no copy or move.
    return gallery::Sample<T>(std::move(states), {"", overlaps});
}

// The number is the id given to InitData, and each game here has its own. Without a node to press,
// only the opening state is made.
const auto harvest = Game<HarvestEnergyGameUI>(2);
const auto letter = Game<TakeLetterGameUI>(3);
const auto boil = Game<BoilWaterUI>(5);
const auto wheel = Game<SelectFuWenUI>(8);
const auto stone = Game<BaoHuZhaoGameUI>(9);
// With a node there are two states: the start, and 1.8 seconds after the press.
const auto cup = Game<StartFireCupGameUI>(14, "BG/m_tfPressBox", 1.8);
const auto ball = Game<StartCrystalBallGameUI>(20, "BG/Ball", 2.5);
const auto potion = Game<ModulationMedicineGameUI>(22);
const auto medicine = Game<MedicineSortGameUI>(23);
const auto bread = Game<CollectFoodGameUI>(25);
const auto candles = Game<PlaceCandlesGameUI>(1);
const auto bath = Game<WashBodyGameUI>(4, "BG", 1.5);
// The empty node and the zero are there only to reach the last argument; no play state comes of
// them. The text gives the reason why parts of this window may overlap.
const auto window = Game<FirmWindowUI>(6, "", 0, "the boards lie in a heap");
const auto diary = Game<UnlockDiaryGameUI>(7);
const auto lane = Game<CloseWayUI>(10, "BG/m_tfEventTrigger", 0.5);
// A tenth of a second is enough where only the immediate answer to the press matters; games that
// move on after it get up to 2.5 seconds.
const auto mirror = Game<LookMagicMirrorGameUI>(11, "BG/MaskMode/m_tfMaskNode/m_rimgMask", 0.1);
const auto cat = Game<CatEventUI>(12);
const auto prints = Game<JiaoYinGameUI>(13, "BG/Mask/m_rimgMask", 0.1);
const auto books = Game<TakeBookGameUI>(15);
const auto owl = Game<UnlockOwlGameUI>(16, "BG/Lock/m_btnLock", 0.1);
const auto memory = Game<FindMemoryUI>(17, "BG/Image/m_tfInput", 0.3);
const auto bricks = Game<RepairHoleGamelUI>(18);
const auto rune = Game<DrawRuneUI>(19, "BG", 0.5);
const auto valves = Game<CleanPoisonGasUI>(21, "BG/m_tfMovePoints/Point4", 0.1);
// Uses all four arguments: it has a play state and also a reason for overlaps, which applies to
// both states.
const auto bats = Game<ArrowShotGameUI>(26, "BG", 0.5, "bats fly past each other");
const auto spyglass = Game<EnemyStatusReportUI>(27);

}  // namespace
