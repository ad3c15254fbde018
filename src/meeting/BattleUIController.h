// Opens and closes the windows of a match when its events ask for them.
#pragma once
#include <memory>
#include <string>

#include "MiniMapType.h"
#include "ui/IUiController.h"

class GameActor;
namespace net {
struct CSBattleEndNotify;
struct CSNotifyBattleMeeting;
}  // namespace net

class BattleUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    using Actor = engine::Ref<GameActor>;

    void CloseAllBattleUI();
    void ShowBattleMainUI();
    void ShowMiniMap(MiniMapType type, bool centerSelf);
    void ShowBattleResultUI(std::shared_ptr<const net::CSBattleEndNotify> notify);
    void ShowRoleDistributionUI();
    void ShowKillUI(Actor killActor, Actor dieActor);
    void ShowKickUI();
    void OnTaskComplete(std::string text);

    // ---- the meeting
    void ShowUrgencyMeetingUI();
    void ShowMeetingEveUI(std::int32_t type, std::int32_t diedUin);
    void ShowMeetingMainUI();
    void CloseMeetingMainUI();
    void ShowMeetingResultUI(std::shared_ptr<const net::CSNotifyBattleMeeting> res);
    // Whatever a player may be busy with on the map.
    static void CloseUIForMeeting();

    void ShowBattleRedMask();
    void CloseBattleRedMask();
    void CheckBattleRedMask();

    std::int32_t m_redMaskCnt = 0;  // how many want it
};
