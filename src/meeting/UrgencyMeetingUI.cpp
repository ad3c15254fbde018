/*
 * Turns the last answer about emergency meetings into one of two looks: ShowWait hides the start
 * button and gives a reason, RefreshMeetingBtn shows it with the calls left. Init chooses between
 * them and, during a cooldown, starts the timer with which TimeUpdate counts down to the second
 * look. RefreshUrgencyMeetingUI runs Init too, so a new answer replaces the old countdown.
 */
#include "UrgencyMeetingUI.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"

static const RegisterWindow<UrgencyMeetingUI> registered;

namespace {

constexpr std::int32_t kTextNoneLeft = 20530020, kTextSabotage = 20530021, kTextWait = 20530022, kTextLeft = 20530023;

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

}  // namespace

void UrgencyMeetingUI::ScriptGenerator() {
    // Shares its handler with m_btnStart, so either one requests the meeting and closes the
    // window.
    BindClick("m_btnMeeting", &UrgencyMeetingUI::OnClickMeetingBtn);
    Bind(m_imgMask, "m_btnMeeting/m_imgMask");
    Bind(m_textTip, "m_textTip");
    BindClick(m_btnStart, "m_btnStart", &UrgencyMeetingUI::OnClickMeetingBtn);
    BindClick("m_btnClose", &UrgencyMeetingUI::Close);
}
void UrgencyMeetingUI::RegisterEvent() { AddUIEvent(IBattleUI_Event::RefreshUrgencyMeetingUI, {this, &UrgencyMeetingUI::Init}); }
void UrgencyMeetingUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void UrgencyMeetingUI::Init() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);  // of the last answer
    const auto battle = BattleContext::CurBattle();
    if (!battle) return Close();
    const auto answer = battle->MeetingSys().GetUrgentMeetingRes();
    // Without an answer the button stays hidden, and there is no reason to show.
    if (!answer) return ShowWait("");
    // The order decides which reason is shown: sabotage comes before having no calls left, and
    // that before the cooldown.
    if (answer->IsUrgent == 1) return ShowWait(Text(kTextSabotage));
    m_leftMeetingCount = answer->SponsoredNum;
    if (m_leftMeetingCount == 0) return ShowWait(Text(kTextNoneLeft));
    m_leftTIme = static_cast<std::int32_t>(answer->CDEndTime);
    if (m_leftTIme <= 0) return RefreshMeetingBtn();
    ShowWait(Text(kTextWait, m_leftTIme));
    // Unscaled, so it keeps pace when game time is slowed. From 3, the ticks bring the count to 2,
    // 1 and 0, and the third one shows the button.
    m_gameTimer = GameTimerMgr::Instance().CreateUnscaleLoopTimer("UrgencyMeetingUI", 1, {this, &UrgencyMeetingUI::TimeUpdate});
}

void UrgencyMeetingUI::ShowWait(const std::string& tip) {
    m_btnStart->Owner().SetActive(false);
    m_imgMask->SetActive(true);
    m_textTip->SetText(tip);
}
void UrgencyMeetingUI::RefreshMeetingBtn() {
    m_btnStart->Owner().SetActive(true);
    m_imgMask->SetActive(false);
    m_textTip->SetText(Text(kTextLeft, m_leftMeetingCount));
}

void UrgencyMeetingUI::TimeUpdate() {
    m_textTip->SetText(Text(kTextWait, --m_leftTIme));
    if (m_leftTIme > 0) return;
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    RefreshMeetingBtn();
}

void UrgencyMeetingUI::OnClickMeetingBtn() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    battle->MeetingSys().BattleMeetingReq(net::CS_BATTLE_MEETING_TYPE_URGENT, 0);
    Close();
}
