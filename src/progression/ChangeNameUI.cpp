/*
 * Lets the player type a name and sends it to the server after a row of local checks. What the
 * button shows and what the click checks rest on the same two tests, in the same order: a free
 * change first, then a card, then money. Nothing is paid here, and the window does not close
 * itself after the request is sent.
 */
#include "ChangeNameUI.h"

#include "SettingNetMgr.h"
#include "battle/ActorHelper.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "login/DataCenterSys.h"
#include "login/InputRoleNameUI.h"
#include "resources/ParamConfigMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<ChangeNameUI> registered;

namespace {

std::int32_t Param(std::int32_t id) { return ParamConfigMgr::Instance().GetIntParam(id); }

// The first time is free.
bool IsFree() {
    // Without player data the change counts as free, so no price is shown or checked.
    const auto player = DataCenterSys::Instance().CurPlayerData();
    return !player || player->RoleRenameCount == 0;
}
bool HasCard() { return ActorHelper::CheckItemEnough(static_cast<std::uint32_t>(Param(FuncIdDef::RenameItemID)), 1, false); }

}  // namespace

void ChangeNameUI::ScriptGenerator() {
    Bind(m_inputName, "m_rectBg/m_inputName");
    BindClick("m_rectBg/m_btnClose", &ChangeNameUI::Close);
    BindClick("m_rectBg/m_btnOk", &ChangeNameUI::OnClickOkBtn);
    Bind(m_textOk, "m_rectBg/m_btnOk/Words/m_textOk");
    Bind(m_goCost, "m_rectBg/m_btnOk/Words/m_goCost");
    Bind(m_imgCost, "m_rectBg/m_btnOk/Words/m_goCost/m_imgCost");
    Bind(m_textCost, "m_rectBg/m_btnOk/Words/m_goCost/m_textCost");
    Bind(m_textDisplay, "m_rectBg/m_btnOk/Words/m_textDisplay");
}

void ChangeNameUI::OnCreate() {
    ShowCost();
    m_inputName->Activate();
}

void ChangeNameUI::ShowCost() {
    constexpr std::int32_t kTextFree = 20330003, kTextUseCard = 20330004;
    // Money is the last resort. A RoleRenameCount of 0 is free; a count of 1 with a card in hand
    // uses the card; a count of 1 without a card shows the price.
    const bool costsMoney = !IsFree() && !HasCard();
    // Set in every case, but when money is due the label is hidden below and the price takes its
    // place.
    m_textDisplay->SetText(TextConfigMgr::Instance().GetText(IsFree() ? kTextFree : kTextUseCard));
    m_textCost->SetText(std::to_string(Param(FuncIdDef::RenameMoney)));
    DSpriteHelper::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(Param(FuncIdDef::RenameMoneyType), false));
    m_textDisplay->Owner().SetActive(!costsMoney);
    m_goCost->SetActive(costsMoney);
    m_textOk->Owner().SetActive(costsMoney);
}

void ChangeNameUI::OnClickOkBtn() {
    const std::string& name = m_inputName->Text();
    // The first check that fails ends the click, and no request goes out.
    if (!InputRoleNameUI::CheckRoleName(name, true)) return;
    if (const auto player = DataCenterSys::Instance().CurPlayerData(); player && player->roleName == name) return Close();  // nothing to pay for
    if (!ActorHelper::CheckCanChangeName(true)) return;
    const auto price = static_cast<std::uint32_t>(Param(FuncIdDef::RenameMoney));
    // The balance matters only to a player who has neither a free change nor a card.
    if (!IsFree() && !HasCard() && !ActorHelper::CheckCurrencyEnough(Param(FuncIdDef::RenameMoneyType), price, true)) return;
    SettingNetMgr::Instance().RoleRenameReq(name);
}
