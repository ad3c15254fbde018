/*
 * Fills one entry in the record of received gifts and offers to give something in return.
 * InitRecordItem copies the giver into m_sender, draws the head and name from it, and the return
 * button later hands the same data to SendGiftUI.
 */
#include "social/GiftRecordItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "progression/PersonRecordItem.h"
#include "progression/PlayerHeadItem.h"
#include "protocol/Likes.h"
#include "resources/ItemConfigMgr.h"
#include "social/SendGiftUI.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

void GiftRecordItem::ScriptGenerator() {
    Bind(m_textPlayerName, "m_textPlayerName");
    Bind(m_textGiftName, "m_textGiftName");
    Bind(m_textGiftTime, "m_textGiftTime");
    Bind(m_textCharmValue, "m_tfLayoutNode/m_textCharmValue");
    Bind(m_imgGift, "m_imgGift");
    BindClick(m_btnReturn, "m_btnReturn", &GiftRecordItem::OnClickReturnBtn);
    m_headItem = CreateWidgetByType<PlayerHeadItem>("m_tfHeadNode");
}

void GiftRecordItem::InitRecordItem(const net::CSReceiveGiftRecordEntry& entry, bool isSelf) {
    // A copy, because the click comes long after this call and the entry itself is not kept.
    m_sender = entry.RoleBaseData;
    m_btnReturn->Owner().SetActive(isSelf);
    m_headItem->SetValue(m_sender);
    m_textPlayerName->SetText(m_sender.RoleName);
    if (const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(entry.ItemID))) {
        m_textGiftName->SetText(engine::Format("{0} × {1}", goods->Name, entry.ItemCnt));
        DSpriteHelper::SetSprite(m_imgGift, goods->IconName);
    }
    m_textGiftTime->SetText(PersonRecordItem::GetTimeString(entry.ReceiveTime));
    m_textCharmValue->SetText(TextConfigMgr::Instance().GetText(ID_LABEL_CHARM_ADD_VALUE, entry.AddCharm));
}

void GiftRecordItem::OnClickReturnBtn() {
    // Opening by name yields a general window pointer, and static_cast does not check it: the name
    // must stay that of SendGiftUI. Null skips Init.
    if (const auto window = static_cast<SendGiftUI*>(UISys::Mgr().ShowWindow("SendGiftUI").Get())) window->Init(m_sender);
}
