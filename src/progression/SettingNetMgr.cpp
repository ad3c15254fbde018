/*
 * Sends requests about settings, likes, gifts and feedback, and turns the answers into tips,
 * events and windows. Most requests take their own handler along through `Send`; the handlers
 * registered in `Init` take a type of message whenever it comes. A handler first tests for an
 * error or a refusal, and goes on only without one. Feedback alone goes by HTTP. Between messages
 * the code keeps just the block flag and the player whose gifts were last asked for.
 */
#include "SettingNetMgr.h"

#include "PersonRecordUI.h"
#include "PlayerMainDivideTab.h"
#include "core/DLogger.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "net/DHttpRequest.h"
#include "net/GameClient.h"
#include "net/HttpRequestUrl.h"
#include "platform/DVyxLib.h"
#include "platform/PlatformConfigMgr.h"
#include "protocol/Account.h"
#include "protocol/Bag.h"
#include "protocol/Friends.h"
#include "protocol/Likes.h"
#include "resources/ItemConfigMgr.h"
#include "social/FriendMgr.h"
#include "ui/ServerAnswer.h"

using namespace net;

namespace {

constexpr std::int32_t kTextFailed = 20050001, kTextFeedbackFailed = 20200019, kTextFeedbackSent = 20200020, kTextRenamed = 20330002, kTextLiked = 20490009,
                       kTextGiftSent = 20570001, kTextGiftReceived = 20570004;

template <class Req> void Send(Req request, CSMsgDelegate answer) { GameClient::Instance().SendCSMsg(std::move(request), std::move(answer)); }

}  // namespace

void SettingNetMgr::Init() {
    GameClient& client = GameClient::Instance();
    client.RegCmdHandle({this, &SettingNetMgr::HandleNotifySettingData});
    client.RegCmdHandle({this, &SettingNetMgr::NotifyFriendSetting});
    client.RegCmdHandle({this, &SettingNetMgr::NotifyGiftData});
    client.RegCmdHandle({this, &SettingNetMgr::NotifyGiftReceiver});
    // The same handler also goes along with the request. Either way its test of `TargetUin`
    // decides whether a list counts.
    client.RegCmdHandle({this, &SettingNetMgr::HandleGiftData});
    client.RegCmdHandle({this, &SettingNetMgr::OnExchangeGift});  // a code works once, so also a late answer counts
}

// True means that the caller has to stop. If the result itself is an error, the tip carries it and
// `msg` isn't touched; otherwise `IsRefused` judges the message.
template <class Res> bool SettingNetMgr::IsRefusedByName(CSMsgResult result, const Msg<Res>& msg) {
    if (result == CSMsgResult::NoError) return IsRefused(result, msg);
    UISys::Mgr().ShowTipMsg(kTextFailed, result);
    return true;
}

// ---- settings

void SettingNetMgr::HandleNotifySettingData(CSMsgResult, Msg<CSSettingData>) {}  // nothing of it is shown

void SettingNetMgr::NotifyFriendSetting(CSMsgResult result, Msg<CSNotifyFriendSetting> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // The flag follows the server's notice. Neither the request nor its answer changes it here.
    m_isBlockFriend = msg->SettingData.IsBlock != 0;
    GameEvent::Get<ICommUI>()->OnAllowAddFriendDataChanged();
}

void SettingNetMgr::ReqAllowAddFriendSetting(bool add) { Send(CSSetBlockFriendReq{.IsBlock = add}, {this, &SettingNetMgr::OnAllowAddFriendRes}); }
void SettingNetMgr::OnAllowAddFriendRes(CSMsgResult result, Msg<CSSetBlockFriendRes> msg) {
    // Raises the same event as the notice, but leaves `m_isBlockFriend` as it is.
    if (!IsRefused(result, msg)) GameEvent::Get<ICommUI>()->OnAllowAddFriendDataChanged();
}

void SettingNetMgr::ReqChangeLanguage(std::int32_t languageId) { Send(CSSetLangReq{.Lang = languageId}, {this, &SettingNetMgr::ChangeLanguageRes}); }
// Success needs no step here, so `IsRefused` is called just for what it does on a refusal, and its
// result is dropped.
void SettingNetMgr::ChangeLanguageRes(CSMsgResult result, Msg<CSSetLangRes> msg) { IsRefused(result, msg); }

void SettingNetMgr::SetPersonalSignReq(const std::string& sign) { Send(CSSetPersonalSignReq{.Sign = sign}, {this, &SettingNetMgr::SetPersonalSignRes}); }
void SettingNetMgr::SetPersonalSignRes(CSMsgResult result, Msg<CSSetPersonalSignRes> msg) { IsRefusedByName(result, msg); }

void SettingNetMgr::RoleRenameReq(const std::string& roleName) { Send(CSRoleRenameReq{.RoleName = roleName}, {this, &SettingNetMgr::RoleRenameRes}); }
void SettingNetMgr::RoleRenameRes(CSMsgResult result, Msg<CSRoleRenameRes> msg) {
    if (IsRefused(result, msg)) return;
    // A refusal returns before this, so the window for the name stays open for another try.
    // Listeners hear of the success before the window is closed.
    GameEvent::Get<ICommUI>()->OnChangeNameSucc();
    GameEvent::Get<ICommUI>()->CloseChangeNameUI();
    UISys::Mgr().ShowTipMsg(kTextRenamed);
}

// ---- likes and gifts

void SettingNetMgr::GiveLikeReq(std::uint32_t uin) { Send(CSGiveLikeReq{.TargetUin = uin}, {this, &SettingNetMgr::GiveLikeRes}); }
void SettingNetMgr::GiveLikeRes(CSMsgResult result, Msg<CSGiveLikeRes> msg) {
    if (!IsRefused(result, msg)) UISys::Mgr().ShowTipMsg(kTextLiked);
}

void SettingNetMgr::GetLikeRecordReq() { Send(CSGetLikeRecordReq{}, {this, &SettingNetMgr::GetLikeRecordRes}); }
void SettingNetMgr::GetLikeRecordRes(CSMsgResult result, Msg<CSGetLikeRecordRes> msg) {
    // The window opens only once the record is there, so a refused request opens nothing.
    if (!IsRefused(result, msg)) UISys::Mgr().ShowWindow<PersonRecordUI>()->Init(PersonRecordType::ThumbUpRecordType, msg);
}

void SettingNetMgr::GetReceiveGiftRecordReq(std::uint32_t uin, bool) {
    // A `uin` of 0 stands for the player. The request carries the 0 as it is, but an answer names
    // a real player, so the own id is kept for the comparison: for role 7, asking with 0 waits for
    // `TargetUin` 7. The `bool` has no effect.
    m_searchGiftRoleId = uin ? uin : static_cast<std::uint32_t>(DataCenterSys::Instance().CurPlayerData()->roleid);
    Send(CSGetReceiveGiftRecordReq{.Uin = uin}, {this, &SettingNetMgr::HandleGiftData});
}
void SettingNetMgr::HandleGiftData(CSMsgResult result, Msg<CSGetReceiveGiftRecordRes> msg) {
    // Drops a late answer about a player asked for earlier, whose gifts would otherwise appear in
    // the profile now open.
    if (IsRefused(result, msg) || msg->TargetUin != m_searchGiftRoleId) return;
    // The jump comes first, so the gift page is in front when the record is announced.
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::GiftPage);
    GameEvent::Get<IChatUI>()->OnGiftRecordDataChanged(msg);
}

void SettingNetMgr::GiveGiftReq(std::uint32_t uin, std::uint32_t giftId, std::uint32_t giftCnt) {
    Send(CSGiveGiftReq{.TargetUin = uin, .GiftID = giftId, .GiftCnt = giftCnt}, {this, &SettingNetMgr::GiveGiftRes});
}
void SettingNetMgr::GiveGiftRes(CSMsgResult result, Msg<CSGiveGiftRes> msg) {
    if (!IsRefused(result, msg)) UISys::Mgr().ShowTipMsg(kTextGiftSent);
}

// Takes no handler along: gift data reach `FriendMgr` through `NotifyGiftData`, whenever that
// message comes.
void SettingNetMgr::GetPlayerGiftDataReq(std::uint32_t uin) { GameClient::Instance().SendCSMsg(CSGetPlayerGiftData{.TargetUin = uin}); }
void SettingNetMgr::NotifyGiftData(CSMsgResult result, Msg<CSNotifyGiftData> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) FriendMgr::Instance().UpdateGiftData(msg);
}
void SettingNetMgr::NotifyGiftReceiver(CSMsgResult result, Msg<CSNotifyGiftReceiver> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    const auto gift = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(msg->ItemID));
    // An item without a config leaves its name empty; sender and count are still told.
    UISys::Mgr().ShowTipMsg(kTextGiftReceived, msg->SenderName, gift ? gift->Name : "", msg->ItemCnt);
}

// ---- gift codes and feedback

void SettingNetMgr::ExchangeGiftReq(const std::string& code) { Send(CSGetChannelGiftReq{.Seq = code}, {this, &SettingNetMgr::OnExchangeAnswered}); }
void SettingNetMgr::OnExchangeAnswered(CSMsgResult result, Msg<CSGetChannelGiftRes> msg) {
    // Handles just the failure of the request. An answer that did arrive is left to
    // `OnExchangeGift`, which `Init` registered, so the reward is shown from one place.
    if (result != CSMsgResult::NoError) IsRefusedByName(result, msg);
}
void SettingNetMgr::OnExchangeGift(CSMsgResult result, Msg<CSGetChannelGiftRes> msg) {
    // The list of rewards lies inside `msg`, so `msg` is handed over together with it.
    if (!IsRefusedByName(result, msg)) GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyAwardList}, false);
}

void SettingNetMgr::SendReflectionReq(const std::string& content) {
    const std::string service = PlatformConfigMgr::Instance().FeedBackUrl();
    // Without an address nothing is sent, and the player gets no tip, just the log an error.
    if (service.empty()) return DLogger::Error("FeedBack url is null");
    DataCenterSys& data = DataCenterSys::Instance();
    HttpRequestUrl url(service);
    const auto& account = data.AuthMgr().CurrAuthAccount();
    // Feedback also goes out without an account, then with 0 as its `Uin`.
    url.AddParam("Uin", std::to_string(account ? account->uin : 0));
    url.AddParam("RoleName", data.CurPlayerData()->roleName);
    url.AddParam("ChannelName", DVyxLib::GetChannelName());
    url.AddParam("Content", content);
    DHttpRequest::Request(url.UrlFullPath(), {this, &SettingNetMgr::OnReflection});
}
void SettingNetMgr::OnReflection(CSMsgResult result, std::string) {
    // The result alone decides; the text of the response is ignored.
    if (result != CSMsgResult::NoError) return UISys::Mgr().ShowTipMsg(kTextFeedbackFailed, result);
    UISys::Mgr().ShowTipMsg(kTextFeedbackSent);
    // The time is set after a success only, so a failed try doesn't count as feedback given.
    TimeUtil::SetFeedBackTime();
}
