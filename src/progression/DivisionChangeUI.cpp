/*
 * Shows what a ranked match did to the player's division. RefreshDivision is the way in: it stores
 * the change, then fills the card, the line about the difference and the text for a win or a loss.
 * The share button is refreshed there and again on two share events, and a click on it hands the
 * stored division to the share window.
 */
#include "progression/DivisionChangeUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "progression/DivisionCard.h"
#include "progression/DivisionChangeParam.h"
#include "social/ShareDataMgr.h"
#include "social/ShareTip.h"
#include "social/ShareUI.h"

static const RegisterWindow<DivisionChangeUI> registered;

namespace {

constexpr std::int32_t kShareDivision = 1;

// Counts stars within one division and otherwise the difference of the ids. From 2 to 3 stars in
// the same division gives +1 after the text for stars; from division 5 to 4 gives -1 after the
// text for divisions, whatever the stars did.
std::string ChangeLine(const DivisionChangeParam& change) {
    constexpr std::int32_t kTextStars = 20510080, kTextNothing = 20510083, kTextDivisions = 20510072;
    const bool isSame = change.DivisionID == change.DivisionIdOld;
    const std::int32_t by = isSame ? change.Star - change.StarOld : change.DivisionID - change.DivisionIdOld;
    if (by == 0) return TextConfigMgr::Instance().GetText(kTextNothing);
    // Only a rise needs its sign added, as a negative number brings its own.
    return TextConfigMgr::Instance().GetText(isSame ? kTextStars : kTextDivisions) + (by > 0 ? "+" : "") + std::to_string(by);
}

}  // namespace

void DivisionChangeUI::ScriptGenerator() {
    Bind(m_textWin, "node/m_textWin");
    Bind(m_textFail, "node/m_textFail");
    Bind(m_textDivisionChange, "node/m_textDivisionChange");
    BindClick("node/btnNode/m_btnContinue", &DivisionChangeUI::Close);
    BindClick(m_btnShare, "node/btnNode/m_btnShare", &DivisionChangeUI::OnClickShareBtn);
    m_division = CreateWidget<DivisionCard>("node/Division");
    m_shareTip = CreateWidgetByType<ShareTip>("node/btnNode/m_btnShare/m_tfShareTip");
}

void DivisionChangeUI::RegisterEvent() {
    AddUIEvent(ICommUI_Event::RefreshShareData, {this, &DivisionChangeUI::RefreshShareBtn});
    AddUIEvent(ICommUI_Event::OnShareUIClose, {this, &DivisionChangeUI::RefreshShareBtn});
}

void DivisionChangeUI::RefreshDivision(std::shared_ptr<const DivisionChangeParam> param) {
    // Stored before the test for player data, so OnClickShareBtn has the division even when
    // nothing is drawn.
    m_curChangeParam = param;
    if (!DataCenterSys::Instance().CurPlayerData()) return;
    m_division->Show(param->DivisionID, param->Star);
    m_textDivisionChange->SetText(ChangeLine(*param));
    // Goes by the result of the match and not by the change, so a win that moved nothing still
    // shows as a win.
    m_textWin->Owner().SetActive(param->IsWin);
    m_textFail->Owner().SetActive(!param->IsWin);
    RefreshShareBtn();
}

void DivisionChangeUI::RefreshShareBtn() {
    // Needs no stored change, so the share events may come before RefreshDivision has run.
    m_btnShare->Owner().SetActive(ShareDataMgr::Instance().isShareOpen(kShareDivision));
    m_shareTip->SetValue(kShareDivision);
}

void DivisionChangeUI::OnClickShareBtn() {
    // Before RefreshDivision has stored a change there is no division to share, and the click does
    // nothing.
    if (m_curChangeParam) UISys::Mgr().ShowWindow<ShareUI>()->Init(kShareDivision, m_curChangeParam->DivisionID);
}
