/*
 * Answers the ShowMiniGameUI event by opening the window that belongs to a mini-game. The id leads
 * to a config row, the row's GameType to a window name, and the opened window is then given the id
 * so that it can set itself up. A game type without a window name still gets the opening sound.
 */
#include "tasks/MiniGameUIController.h"

#include "core/GameEvent.h"
#include "events/ICommUI.h"
#include "tasks/MiniGameBaseUI.h"
#include "tasks/TaskConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/UISys.h"

static const RegisterController<MiniGameUIController> registered;

namespace {

// Empty: one that is over as soon as it begins.
std::string_view WindowOf(std::int32_t gameType) {
    // The position in this table is the game type, so the order must match the config: 1 gives
    // PlaceCandlesGameUI and 27 EnemyStatusReportUI. A new window goes at the index of its type.
    constexpr std::string_view kWindows[] = {"",
                                             "PlaceCandlesGameUI",
                                             "HarvestEnergyGameUI",
                                             "TakeLetterGameUI",
                                             "WashBodyGameUI",
                                             "BoilWaterUI",
                                             "FirmWindowUI",
                                             "UnlockDiaryGameUI",
                                             "SelectFuWenUI",
                                             "BaoHuZhaoGameUI",
                                             "CloseWayUI",
                                             "LookMagicMirrorGameUI",
                                             "CatEventUI",
                                             "JiaoYinGameUI",
                                             "StartFireCupGameUI",
                                             "TakeBookGameUI",
                                             "UnlockOwlGameUI",
                                             "FindMemoryUI",
                                             "RepairHoleGamelUI",
                                             "DrawRuneUI",
                                             "StartCrystalBallGameUI",
                                             "CleanPoisonGasUI",
                                             "ModulationMedicineGameUI",
                                             "MedicineSortGameUI",
                                             "",
                                             "CollectFoodGameUI",
                                             "ArrowShotGameUI",
                                             "EnemyStatusReportUI"};
    // The range is checked before the table is read, so 0, negative types and 28 or more give an
    // empty name.
    return gameType > 0 && gameType < std::ssize(kWindows) ? kWindows[gameType] : "";
}

}  // namespace

void MiniGameUIController::RegUIMessage() { GameEvent::AddListener(ICommUI_Event::ShowMiniGameUI, {this, &MiniGameUIController::ShowMiniGameUI}); }

void MiniGameUIController::ShowMiniGameUI(std::int32_t miniGameID) {
    const auto game = TaskConfigMgr::Instance().GetMiniGameBaseCfg(miniGameID);
    if (!game) return;
    if (const std::string_view name = WindowOf(game->GameType); !name.empty()) {
        if (UISys::Mgr().GetUIWindowByType(name)) return;  // "Use" was pressed twice before the server answered
        const auto window = UISys::Mgr().ShowWindow(name);
        if (!window) return;
        // The cast is unchecked, so every window named in the table has to derive from
        // MiniGameBaseUI.
        static_cast<MiniGameBaseUI&>(*window).InitData(miniGameID);
    }
    // Reached after a window was opened or when the type has none. The early returns above skip
    // it, so a repeated request makes no second sound.
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::MiniGameOpen);
}
