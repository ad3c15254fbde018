/*
 * Moves a card between two states: face up with the info panel, or turned over with the question
 * whether to use it. ToggleIdentityCard hides the current panel and starts the flip, and the
 * flip's completion handler shows the other panel, so neither is up while the card turns. Both
 * ways of using the card send a request through MatchNetMgr; the window hides when
 * OnSideCardUseSuccess arrives, not on the click.
 */
#include "UniversalIndentityCardUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "events/IBattleUI.h"
#include "events/IMatchUI.h"
#include "match/MatchNetMgr.h"
#include "protocol/Battle.h"

void UniversalIndentityCardUI::ScriptGenerator() {
    BindClick(m_btnWolfSide, "m_btnWolfSide", &UniversalIndentityCardUI::OnClickWolfSideBtn);
    BindClick("m_btnClose", &UniversalIndentityCardUI::Hide);
    Bind(m_tfConfirmUse, "m_tfConfirmUse");
    Bind(m_textConfirmUse, "m_tfConfirmUse/m_textConfirmUse");
    BindClick("m_tfConfirmUse/m_btnConfirmUse", &UniversalIndentityCardUI::OnClickConfirmUseBtn);
    BindClick("m_tfConfirmUse/m_btnCancelUse", &UniversalIndentityCardUI::OnClickCancelUseBtn);
    Bind(m_tfInfoPanel, "m_tfInfoPanel");
    BindClick(m_btnUse, "m_tfInfoPanel/m_btnUse", &UniversalIndentityCardUI::OnClickUseBtn);
    Bind(m_textWolfNum, "m_tfInfoPanel/m_textWolfNum");
    // Taken once, before a flip can move the card, as the place OnVisible returns it to.
    m_faceUpPos = m_btnWolfSide->Owner().AnchoredPosition();
}

void UniversalIndentityCardUI::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::OnSideCardUseSuccess, {this, &UniversalIndentityCardUI::Hide});
    AddUIEvent(IMatchUI_Event::OnBattleSideCardNumChanged, {this, &UniversalIndentityCardUI::OnBattleSideCardNumChanged});
}

void UniversalIndentityCardUI::OnVisible() {
    // Hiding can cancel a flip halfway, so position and angle are both set back here.
    m_btnWolfSide->Owner().SetAnchoredPosition(m_faceUpPos);
    m_btnWolfSide->Owner().SetLocalEuler({});
    m_tfConfirmUse->SetActive(false);
    m_clickSelect = true;
    ShowInfo();
    // There are but seconds to decide: the button catches the eye.
    constexpr engine::Vec3 kLarge{1.05f, 1.05f, 1};
    // The last pulse may have been cut off anywhere between 1 and 1.05, so the scale starts again
    // from 1.
    m_btnUse->Owner().SetLocalScale({1, 1, 1});
    m_callTweenId = engine::Tween::Scale(&m_btnUse->Owner(), kLarge, 0.4f).PingPong().Id();
}

void UniversalIndentityCardUI::OnBattleSideCardNumChanged(std::shared_ptr<const net::CSNotifyUseBattleSideCard> data) {
    // A maximum of 0 hides the window; otherwise one card of three reads 1/3.
    if (data->WolfCardMaxCnt == 0) return Hide();
    m_textWolfNum->SetText(engine::Format("{0}/{1}", data->WolfCardCnt, data->WolfCardMaxCnt));
}

// ---- the flip

void UniversalIndentityCardUI::ToggleIdentityCard(std::int32_t side) {
    StopFlip();
    m_clickSide = side;
    // Presses on the card are ignored from here until ShowInfo; from the question, the cancel
    // button leads back.
    m_lies = false;
    if (m_clickSelect) {
        m_tfInfoPanel->SetActive(false);
        // 540 degrees are one and a half turns, which leaves the other side showing. The way back
        // turns by the opposite amount.
        Flip(-m_rotateAngle, {this, &UniversalIndentityCardUI::ShowConfirm});
    } else {
        m_tfConfirmUse->SetActive(false);
        Flip(m_rotateAngle, {this, &UniversalIndentityCardUI::ShowInfo});
    }
    m_clickSelect = !m_clickSelect;
}

void UniversalIndentityCardUI::Flip(float degrees, Handler<> done) {
    m_tweenId = engine::Tween::RotateAroundUp(&m_btnWolfSide->Owner(), m_cardRotatePoint * -1, degrees, m_rotateTime).OnComplete(done).Id();
}
// The id is zeroed as it is handed over, so a second call does not cancel the same tween again.
void UniversalIndentityCardUI::StopFlip() { engine::Tween::Cancel(std::exchange(m_tweenId, 0)); }
void UniversalIndentityCardUI::StopMoving() {
    StopFlip();
    engine::Tween::Cancel(std::exchange(m_callTweenId, 0));
}

void UniversalIndentityCardUI::ShowConfirm() {
    constexpr std::int32_t kTextUseCard = 20510055;
    m_tfConfirmUse->SetActive(true);
    m_textConfirmUse->SetText(TextConfigMgr::Instance().GetText(kTextUseCard));
    // The flip is over, so a later StopFlip must not use its id.
    m_tweenId = 0;
}
void UniversalIndentityCardUI::ShowInfo() {
    m_lies = true;
    m_tfInfoPanel->SetActive(true);
    m_tweenId = 0;
}

void UniversalIndentityCardUI::OnClickWolfSideBtn() {
    if (m_lies) ToggleIdentityCard(net::CS_PLAYER_SIDE_WOLF);
}
void UniversalIndentityCardUI::OnClickUseBtn() { MatchNetMgr::Instance().RequestUseBattleSideCard(net::CS_PLAYER_SIDE_WOLF); }
void UniversalIndentityCardUI::OnClickConfirmUseBtn() { MatchNetMgr::Instance().RequestUseBattleSideCard(m_clickSide); }
