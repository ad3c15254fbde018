/*
 * Shows the chosen head in detail and lets the player wear or unlock it. HeadSettingPage lists the
 * heads within this window and announces the choice as a SelectHeadItem event; the handler here
 * stores it in m_curHeadIconParam, from which the display and both buttons read. The buttons
 * change nothing on the spot: they send requests through HeadNetMgr, and the window is drawn anew
 * when the page answers UpdateHeadInfo with another SelectHeadItem.
 */
#include "HeadSettingUI.h"

#include "HeadDataMgr.h"
#include "HeadNetMgr.h"
#include "HeadSettingPage.h"
#include "PlayerHeadItem.h"
#include "battle/ActorHelper.h"
#include "battle/BattleContext.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "protocol/Account.h"
#include "resources/Items.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

static const RegisterWindow<HeadSettingUI> registered;

namespace {

// What a head costs, read from its first two condition parameters: 2 and 60 give currency 2 and
// amount 60. The values are used just for heads of ACTIVE_TYPE_MONEY.
struct Price {
    std::int32_t currency;
    std::uint32_t amount;
    explicit Price(const ResDef::HeadConfig& head)
        : currency(head.ActiveCondition.ArrConditionParam[0]), amount(static_cast<std::uint32_t>(head.ActiveCondition.ArrConditionParam[1])) {}
};

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

}  // namespace

void HeadSettingUI::ScriptGenerator() {
    Bind(m_tfHeadNode, "Chosen/m_tfHeadNode");
    Bind(m_textHeadName, "Chosen/m_textHeadName");
    Bind(m_textTimeLimit, "Chosen/m_textTimeLimit");
    Bind(m_tfOtherDesc, "Chosen/m_tfOtherDesc");
    Bind(m_textOtherDesc, "Chosen/m_tfOtherDesc/m_textOtherDesc");
    Bind(m_goCost, "Chosen/m_goCost");
    Bind(m_imgCostTYpe, "Chosen/m_goCost/m_imgCostTYpe");
    Bind(m_textCostValue, "Chosen/m_goCost/m_textCostValue");
    BindClick(m_btnChange, "Chosen/m_btnChange", &HeadSettingUI::OnClickChangeBtn);
    BindClick(m_btnUnLock, "Chosen/m_btnUnLock", &HeadSettingUI::OnClickUnLockBtn);
    Bind(m_tfPanelNode, "m_tfPanelNode");
    BindClick("m_btnHome", &HeadSettingUI::OnClickHomeBtn);
    BindClick("m_btnClose", &HeadSettingUI::Close);
}

void HeadSettingUI::BindMemberProperty() {
    // Sent while the window is still being built; until the answer is in, page and window work
    // with what HeadDataMgr already holds.
    HeadNetMgr::Instance().SendHeadInfoReq();
    m_headSettingPage = CreateWidgetByType<HeadSettingPage>(m_tfPanelNode);
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHeadNode);
    m_playerHeadItem->SetIconBtnCanClick(false);
    m_playerHeadItem->ActiveSex(false);
    m_playerHeadItem->SetSelfValue();
}

void HeadSettingUI::RegisterEvent() {
    AddUIEvent(IHeadSettingUI_Event::SelectHeadItem, {this, &HeadSettingUI::SelectHeadItem});
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &HeadSettingUI::InitDefaultInfo});
}

void HeadSettingUI::InitDefaultInfo() {
    // Fills a gap and no more: a head that is already chosen survives the refresh. If there was no
    // head in use on creation, the next UpdateHeadInfo tries again.
    if (!m_curHeadIconParam) SelectHeadItem(HeadDataMgr::Instance().GetCurUseHeadParam(), 0);
}

void HeadSettingUI::SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t) {
    m_curHeadIconParam = param;
    // The button handlers dereference the param, so without one both buttons are hidden. Picture
    // and texts stay as they were.
    if (!param) {
        m_btnUnLock->Owner().SetActive(false);
        m_btnChange->Owner().SetActive(false);
        return;
    }
    SetIcon();
    InitButton();
}

// A photo has no config, so it gets a common name and neither time limit nor description. For
// other heads the usual texts come first, and ShowOffer then overrides some of them while the head
// is not active.
void HeadSettingUI::SetIcon() {
    constexpr std::int32_t kTextPhoto = 20080013, kTextHours = 20080014, kTextForGood = 20080015, kHour = 3600;
    const auto config = m_curHeadIconParam->m_headConfig;
    m_playerHeadItem->SetHeadImg(m_curHeadIconParam);
    m_textHeadName->SetText(config ? config->Name : Text(kTextPhoto));
    m_textTimeLimit->Owner().SetActive(static_cast<bool>(config));
    // Hidden on each pass, as only ShowOffer turns it on; otherwise the price of the head chosen
    // before would remain.
    m_goCost->SetActive(false);
    m_tfOtherDesc->SetActive(static_cast<bool>(config));
    if (!config) return;
    // ValidTime is in seconds and is cut to whole hours: 86400 gives 24, and 5400 gives 1. A value
    // not above 0 means that the head has no limit.
    m_textTimeLimit->SetText(config->ValidTime > 0 ? Text(kTextHours, config->ValidTime / kHour) : Text(kTextForGood));
    m_textOtherDesc->SetText(config->Desc);
    if (!m_curHeadIconParam->IsActive()) ShowOffer();
}

// Heads unlocked by an item keep the description row but tell how to get them, and those for money
// swap that row for the price. Other types keep the description that SetIcon has set.
void HeadSettingUI::ShowOffer() {
    const ResDef::HeadConfig& config = *m_curHeadIconParam->m_headConfig;
    if (config.ActiveType == ResDef::ACTIVE_TYPE_ITEM) m_textOtherDesc->SetText(config.ActiveDesc);
    if (config.ActiveType != ResDef::ACTIVE_TYPE_MONEY) return;
    const Price price(config);
    DSpriteHelper::SetSprite(m_imgCostTYpe, UICommonCfg::GetCurrencyIconName(price.currency, false));
    m_textCostValue->SetText(std::to_string(price.amount));
    m_goCost->SetActive(true);
    m_tfOtherDesc->SetActive(false);
}

// At most one button shows, since one needs isLocked and the other its opposite. A photo is never
// locked, so while its IsVerified is 0 it gets neither button, and at 1 it can be worn unless it
// already is.
void HeadSettingUI::InitButton() {
    const PlayerHeadItemParam& head = *m_curHeadIconParam;
    const bool isLocked = !head.m_isCustom && !head.IsActive();
    const bool isUsable = head.m_isCustom ? head.m_photoEntry && head.m_photoEntry->IsVerified == 1 : !head.OutTime();
    m_btnUnLock->Owner().SetActive(isLocked);
    m_btnChange->Owner().SetActive(!isLocked && isUsable && !HeadDataMgr::Instance().IsCurUseHeadIcon(head));
}

void HeadSettingUI::OnClickHomeBtn() {
    Close();
    if (BattleContext::CurBattle()) UISys::Mgr().CloseWindow("PlayerMainUI");  // it leads to the match's result
    else GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

void HeadSettingUI::OnClickChangeBtn() {
    const PlayerHeadItemParam& head = *m_curHeadIconParam;
    // For a photo m_id is the photo's own id, which is why it goes into the last argument.
    if (head.m_isCustom) HeadNetMgr::Instance().SendSetHeadReq(0, 0, head.m_id);
    else HeadNetMgr::Instance().SendSetHeadReq(head.HeadID(), head.Sex(), 0);
}

void HeadSettingUI::OnClickUnLockBtn() {
    constexpr std::int32_t kTextAsk = 20080009;
    // Takes the config as given: InitButton offers this button just for locked heads, and those
    // are never photos.
    const ResDef::HeadConfig& config = *m_curHeadIconParam->m_headConfig;
    // Copies id and sex instead of reading the member later: by the time the question is answered,
    // another head may be the chosen one.
    const auto unlock = [id = m_curHeadIconParam->HeadID(), sex = m_curHeadIconParam->Sex()] { HeadNetMgr::Instance().SendUnlockHeadReq(id, sex); };
    // Sent at once, without a question and without counting the items here.
    if (config.ActiveType == ResDef::ACTIVE_TYPE_ITEM) return unlock();
    const Price price(config);
    // The type is tested first, so the currency check runs only where the parameters are a price.
    if (config.ActiveType != ResDef::ACTIVE_TYPE_MONEY || !ActorHelper::CheckCurrencyEnough(price.currency, price.amount, true)) return;
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = Text(ID_LABEL_COMM_TIP);
    param->m_content = Text(kTextAsk, price.amount, UICommonCfg::GetCurrencyName(price.currency), config.Name);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    // Index 1 is that of the blue sprite above. The red one at 0 is given no action here.
    param->m_arrBtnAction[1] = {this, unlock};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}
