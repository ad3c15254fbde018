/*
 * Shows one friend in a list and carries out what its buttons offer: chat, gift, coins and
 * parting. Init supplies the friend and must run before a click, since the handlers read m_data.
 * Coins are checked against two daily limits, which come from FriendCfgMgr, while FriendMgr counts
 * what has been sent.
 */
#include "social/MyFriendItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "events/ICommUI.h"
#include "social/ChatSys.h"
#include "social/ChatUI.h"
#include "social/FriendCfgMgr.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/SendGiftUI.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RTIParam.h"
#include "ui/UISys.h"

void MyFriendItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    BindClick("m_btnChat", &MyFriendItem::OnClickChatBtn);
    BindClick("m_btnGift", &MyFriendItem::OnClickGiftBtn);
    BindClick("m_btnCoin", &MyFriendItem::OnClickCoinBtn);
    Bind(m_imgBtnCoin, "m_btnCoin/m_imgBtnCoin");
    BindClick("m_btnDelect", &MyFriendItem::OnClickDelectBtn);
}

// True once this friend has had today's share: with a limit of 1, a count of 0 gives false and 1
// gives true.
static bool HasAllCoins(const ContactsData& contact) {
    return static_cast<std::uint32_t>(FriendMgr::Instance().GetFriendSendCoinCnt(contact.uin)) >= FriendCfgMgr::Instance().GetDailySendCoinOneFriendCnt();
}

void MyFriendItem::Init(std::shared_ptr<const ContactsData> data) {
    m_data = std::move(data);
    m_baseIno->InitCommData(*m_data);
    // The colour is worked out only here, so it changes with the next Init. It is a hint, and
    // OnClickCoinBtn checks the limits itself.
    DSpriteHelper::SetGray(m_imgBtnCoin, HasAllCoins(*m_data));
}

void MyFriendItem::OnClickChatBtn() {
    UISys::Mgr().ShowWindow<ChatUI>()->Init(m_data->roleId, m_data->roleName, net::CS_CHAT_PRIATE, m_data->baseData.VIPLevel != 0);
}
void MyFriendItem::OnClickGiftBtn() { UISys::Mgr().ShowWindow<SendGiftUI>()->Init(m_data->baseData); }

void MyFriendItem::OnClickCoinBtn() {
    constexpr std::int32_t kTextAllSent = 20190040, kTextHasSome = 20190035;
    // The limit over all friends is tested first, so its tip wins when both are reached. A request
    // goes out only if both leave room.
    if (FriendMgr::Instance().TodaySendCoinCount() >= FriendCfgMgr::Instance().GetMaxDailySendCoinCnt()) UISys::Mgr().ShowTipMsg(kTextAllSent);
    else if (HasAllCoins(*m_data)) UISys::Mgr().ShowTipMsg(kTextHasSome);
    else FriendNetMsgMgr::Instance().FriendSendCoinReq(m_data->uin, false, true);
}

void MyFriendItem::OnClickDelectBtn() {
    constexpr std::int32_t kTextSure = 20190036;
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    param->m_content = TextConfigMgr::Instance().GetText(kTextSure);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    // The roleId is copied, because the row can be given another friend by Init while the question
    // is still open.
    param->m_arrBtnAction[1] = {this, [roleId = m_data->roleId] {
                                    FriendNetMsgMgr::Instance().FriendDelReq(roleId);
                                    // The chat channel goes in the same step, without a look at
                                    // how the request turned out.
                                    ChatSys::Instance().DeleteFriendChannal(roleId);
                                }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}
