/*
 * Shows the announcement of a meeting for three seconds and then hands over to the meeting itself.
 * OnCreate starts the timer that closes the window, and Init chooses the layout, the sound and,
 * unless the call is urgent, the figure of the dead player. The hand-over sits in OnDestroy, so it
 * also happens when something other than the timer takes the window away.
 */
#include "MeetingEveUI.h"

#include "battle/ActorAnimator.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "battle/UIActorWidget.h"
#include "core/GameTimerMgr.h"
#include "events/IBattleUI.h"
#include "ui/AudioSys.h"
#include "ui/UIEffectHelper.h"
#include "ui/XUISpriteSwitchLoop.h"

static const RegisterWindow<MeetingEveUI> registered;

void MeetingEveUI::ScriptGenerator() {
    Bind(m_goEmergency, "m_goEmergency");
    Bind(m_goNormal, "m_goNormal");
    Bind(m_tfModel, "m_tfModel");
    Bind(m_tfEffect, "m_tfEffect");
}
void MeetingEveUI::BindMemberProperty() {
    m_ItemLineLoop = CreateWidget<XUISpriteSwitchLoop>("m_goEmergency/m_itemLine");
    m_ItemEmergencyLoop = CreateWidget<XUISpriteSwitchLoop>("m_goEmergency/m_itemEmergency");
    m_ItemNormalLoop = CreateWidget<XUISpriteSwitchLoop>("m_goNormal/m_itemNormal");
}

void MeetingEveUI::OnCreate() {
    constexpr float kSeconds = 3;
    m_gameTimer = GameTimerMgr::Instance().CreateUnscaleOnceTimer("MeetingEveUI", kSeconds, {this, &MeetingEveUI::Close});
}

void MeetingEveUI::OnDestroy() {
    // The timer's callback points to this window, so it must not outlive it.
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    // Cleared before the status is looked at, so the flag goes even when no meeting window
    // follows.
    battle->MeetingSys().SetIsMeetingEve(false);
    const MeetingStatu status = battle->MeetingSys().CurMeetingStatu();
    const bool isOver = status == MeetingStatu::eNone || status == MeetingStatu::eEnd;  // the client slept through it
    if (!isOver && battle->GetSvrRoomStatus() != net::CS_ROOM_STATUS_FINISH) GameEvent::Get<IBattleUI>()->ShowMeetingMainUI();
}

void MeetingEveUI::Init(std::int32_t type, std::uint32_t diedUin) {
    const bool isUrgent = type == net::CS_BATTLE_MEETING_TYPE_URGENT;
    m_goNormal->SetActive(type == net::CS_BATTLE_MEETING_TYPE_NORMAL);
    m_goEmergency->SetActive(isUrgent);
    m_ItemLineLoop->state = m_ItemEmergencyLoop->state = isUrgent;
    m_ItemNormalLoop->state = !isUrgent;
    if (!isUrgent) CreteModel(diedUin);
    AudioSys::GameMgr().PlayUISoundEffect(type == net::CS_BATTLE_MEETING_TYPE_NORMAL ? SysEffectSoundID::ReportSoundID : SysEffectSoundID::EmergencySoundID);
}

void MeetingEveUI::CreteModel(std::uint32_t diedUin) {
    constexpr std::uint32_t kAroundTheBody = 50;
    // The widget also marks that the scene is built: a second Init keeps the first figure and does
    // not start the effect twice.
    if (m_playerModelWidget) return;
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_tfModel);
    const auto battle = BattleContext::CurBattle();
    // An unknown uin leaves the figure undressed, but the effect below still plays.
    if (const auto died = battle ? battle->GetRoomPlayerInfoByUin(diedUin) : nullptr) {
        m_playerModelWidget->UpdatePlayerModel(died->m_resID, died->m_baseShowData.Sex, died->m_color);
        m_playerModelWidget->CurActorModel()->Animator()->SetInteger(AnimatorParamDefine::UIShow, static_cast<std::int32_t>(ActorUIShow::MeetingCalled));
    }
    UIEffectHelper::CreateUIEffectGoById(kAroundTheBody, m_tfEffect);
    m_tfEffect->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
}
