/*
 * Shows one friend whose coins wait and collects them at a click. Init keeps the contact, whose
 * uin the click puts into the request; when the coins have been taken, the callback passes that
 * uin to GetCoinPageUI::SendBack.
 */
#include "social/GetCoinItem.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "social/FriendCfgMgr.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendNetMsgMgr.h"
#include "social/GetCoinPageUI.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void GetCoinItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    BindClick("m_btnGet", &GetCoinItem::OnClickGetBtn);
    Bind(m_textCost, "m_btnGet/m_textCost");
    Bind(m_dimgCost, "m_btnGet/m_dimgCost");
}

void GetCoinItem::Init(std::shared_ptr<const ContactsData> data) {
    FriendCfgMgr& gifts = FriendCfgMgr::Instance();
    m_data = std::move(data);
    m_baseIno->InitCommData(*m_data);
    // Amount and currency come from the configuration, not from the contact.
    m_textCost->SetText(std::to_string(gifts.GetSendCoinValEachTime()));
    const auto currency = static_cast<std::int32_t>(gifts.GetSendCoinCurrencyType());
    DSpriteHelper::SetSprite(m_dimgCost, UICommonCfg::GetCurrencyIconName(currency, false));
}

void GetCoinItem::OnClickGetBtn() {
    // Before Init there is no contact and the click does nothing.
    if (m_data) FriendNetMsgMgr::Instance().FriendGetCoinReq(m_data->uin, false, {this, &GetCoinItem::GetCoinSuccCb});
}
void GetCoinItem::GetCoinSuccCb(std::uint32_t uin) { GetCoinPageUI::SendBack(uin, true); }
