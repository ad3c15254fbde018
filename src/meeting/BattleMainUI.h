// The screen of a running match: the joystick, what the player can do where he stands, and what he should know.
#pragma once
#include "AlphaPulse.h"
#include "MiniMapType.h"
#include "battle/GameActor.h"
#include "battle/TargetType.h"
#include "core/GameTimer.h"
#include "ui/UISys.h"

// These types appear here only as arguments of Ref or shared_ptr, so a declaration is enough. A
// file that uses their members has to include their headers itself.
class BattleMainSabotageBtn;
class BattleMainUIPipelineArrowPage;
class BattlePlayerQuitUI;
class BattleTaskUI;
class BattleWaitPlayerUI;
struct EventData;
class MiniMapUIWidget;
class TouchMove;
class UniversalIndentityCardUI;

class BattleMainUI : public UIWindowTpl<BattleMainUI> {
public:
    ModalType GetModalType() const override { return ModalType::TransparentType; }
    bool IsFixedUI() const override { return true; }  // nothing would open it again

    // Asks to leave the match: a living player has no other way out.
    bool OnBackKey() override;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnVisible() override;
    void OnHidden() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // A round button: its picture on a ground that shows while it can be used.
    struct ActionButton {
        Ref<Button> button;
        Ref<Image> icon, background;
    };
    // The record comes by non-const reference, so what is bound can stay in m_use, m_report or
    // m_kill. The handler has to be a member of this window without parameters, as OnClickUseBtn
    // and OnClickKillBtn are.
    void BindAction(ActionButton& action, std::string_view name, void (BattleMainUI::*clicked)());

    void OnIntractTargetChg(Ref<GameActor> actor, TargetType type);
    void RefreshUseBtn(Ref<GameActor> target);
    void RefreshReportBtn(bool haveTarget);
    void RefreshKillBtn(bool haveTarget);
    void RefreshKillBtnState();
    void RefreshSabotageBtnState();
    void RefreshQuitBtnState();
    void RefreshWaitPlayerUI();
    void RefreshMinimapType();
    void UpdateAreaName();
    void RefreshHint();
    std::int32_t HintOfSabotage() const;
    // The list has the type that BattleMainUIForceArrowPage::SetKeepClear takes. That page
    // measures the rectangle of each node itself and skips inactive ones, so a group has to be
    // given by its parts.
    std::vector<Ref<Node>> PartsToKeepClear() const;
    // The event's data is dropped: it only tells that something changed, and RefreshHint takes no
    // argument from it.
    void OnEventDataChange(std::shared_ptr<EventData>) { RefreshHint(); }
    bool IsCurrentActorTaskFinish() const;

    // Opening and closing run through one function with opposite flags, so what is hidden for the
    // map and what comes back afterwards are decided in one place.
    void OnMiniMapShow() { HideForMiniMap(true); }
    void OnMiniMapClose() { HideForMiniMap(false); }
    void HideForMiniMap(bool hide);
    void OnMeetingEve(std::int32_t type, std::int32_t diedUin);
    void OnUsePipeline(bool isEnter, std::int32_t npcID);
    void OnCtrlActorChanged();
    void ShowVentArrows(bool show);
    void OnBattlePlayerDataChg();
    // A cooldown change says nothing about a target, so the last known answer in m_haveKillTarget
    // is handed on again.
    void OnKillCDChange() { RefreshKillBtn(m_haveKillTarget); }
    void OnCtrlActorDie();
    void OnAdWatched(std::int32_t adType);
    void OnPlayerLeave(std::string roleName);
    void StartKickCountDown();
    void UpdateKickCountDown();
    void ShowKickCountDown();
    void StopKickCountDown();

    void OnClickMiniMapBtn();
    void OnClickQuitBtn();
    void OnClickUseBtn();
    void OnClickReportBtn();
    void OnClickKillBtn();
    void OnClickGMBtn();

    ActionButton m_use, m_report, m_kill;
    Ref<GameActor> m_useTarget;
    Ref<Button> m_btnMiniMap, m_btnQuit, m_btnGM;
    Ref<Node> m_goKillCD, m_tfMap, m_tfTask, m_tfWait, m_tfIdentityCard, m_tfQuitTips, m_tfSabotage;
    Ref<Label> m_textKillCD, m_textHint, m_textArea, m_textKickCountDown;

    Ref<TouchMove> m_touchMove;
    Ref<BattleTaskUI> m_taskUI;
    Ref<BattleWaitPlayerUI> m_waitPlayer;
    Ref<UniversalIndentityCardUI> m_identityCard;
    Ref<BattlePlayerQuitUI> m_playerQuit;
    Ref<BattleMainSabotageBtn> m_sabotageBtn;
    Ref<BattleMainUIPipelineArrowPage> m_pipelineArrowPage;
    Ref<MiniMapUIWidget> m_miniMap;

    // It starts as true, so a cooldown change that comes before this field was ever set refreshes
    // the button as if a target were there.
    bool m_haveKillTarget = true;
    bool m_isInKillCD = false;
    // Kept apart from m_haveKillTarget and m_isInKillCD, so the map can come and go without losing
    // what is known about target and cooldown.
    bool m_needHideKillBtn = false, m_needHideSabotageBtn = false, m_needHideQuitBtn = false;  // the whole map is open
    std::int32_t m_curMapID = 0;
    // Each timer has its own handle, so one can be ended while the other runs on.
    Ref<GameTimer> m_areaNameTimer, m_kickTimer;
    std::int32_t m_countDownKickTime = 0;
    bool m_showHits = false;
    AlphaPulse m_pulse;
};
