/*
 * Tells for three seconds why the match ended, then hands over to the result screen. Init sets the
 * text and the colours of the winning side and starts the timer; when it runs out, OnTimeUp sends
 * the event that opens the transfer page and closes this window. The back key is swallowed, so the
 * timer is what leads on.
 */
#include "BattleResultWinReasonUI.h"

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/TextEffects.h"
#include "events/IBattleUI.h"
#include "protocol/Battle.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<BattleResultWinReasonUI> registered;

namespace {

// 0: the text stays as it is.
std::int32_t ReasonText(std::int32_t reason) {
    switch (reason) {
        case net::BATTLE_FIN_WOLF_EXCEED_CIVIL: return 20510048;
        case net::BATTLE_FIN_ALL_WOLF_DIED: return 20510052;
        case net::BATTLE_FIN_ALL_TASK_FIN: return 20510054;
        case net::BATTLE_FIN_TIMEOUT: return 20510049;
        case net::BATTLE_FIN_URGENT_EVENT_FAIL: return 20510053;
        default: return 0;
    }
}

}  // namespace

void BattleResultWinReasonUI::ScriptGenerator() {
    Bind(m_imgWinTipBg, "m_tfWin/m_imgWinTipBg");
    Bind(m_imgWinTip, "m_tfWin/m_imgWinTip");
    Bind(m_textWinTip, "m_tfWin/m_textWinTip");
}
// The outline sits on the label's own node, so the label must be bound first.
void BattleResultWinReasonUI::BindMemberProperty() { m_winTipOutline = m_textWinTip->Owner().Get<engine::Outline>(); }
void BattleResultWinReasonUI::OnCreate() { ChangeModalAlpha(0.5f, {}); }
// If the window goes early, OnTimeUp no longer runs and the event is not sent.
void BattleResultWinReasonUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameChangeTimer); }

// The notify must not be null; BattleResultUI::Init has checked it before.
void BattleResultWinReasonUI::Init(std::shared_ptr<const net::CSBattleEndNotify> notify) {
    ShowWinReason(*notify);
    ShowTimer();
}

void BattleResultWinReasonUI::ShowWinReason(const net::CSBattleEndNotify& notify) {
    const bool civilianWin = notify.WinSide == net::CS_PLAYER_SIDE_CIVILIAN;
    if (const std::int32_t text = ReasonText(notify.WinReason)) m_textWinTip->SetText(TextConfigMgr::Instance().GetText(text));
    DSpriteHelper::SetSprite(m_imgWinTipBg, civilianWin ? "js_pic_swsl" : "js_pic_lrsl");
    DSpriteHelper::SetSprite(m_imgWinTip, civilianWin ? "js_frame_blue" : "js_frame_red");
    m_winTipOutline->SetColor(UICommonCfg::ParseColor(civilianWin ? "1ea2c4" : "c90f0f"));
    // Only after the sprite is set, because the native size is that of the sprite.
    m_imgWinTipBg->SetNativeSize();
}

void BattleResultWinReasonUI::ShowTimer() {
    constexpr float kSeconds = 3;
    // A second Init starts the three seconds anew instead of leaving two timers.
    GameTimerMgr::Instance().DestroyTimer(m_gameChangeTimer);
    m_gameChangeTimer = GameTimerMgr::Instance().CreateOnceTimer("BattleResultWinReasonUI", kSeconds, {this, &BattleResultWinReasonUI::OnTimeUp});
}
void BattleResultWinReasonUI::OnTimeUp() {
    // Sent before closing, so the page below is already up when this window goes.
    GameEvent::Get<IBattleUI>()->OnShowBattleTransferPage();
    Close();
}
