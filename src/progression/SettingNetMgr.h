// Requests of settings and the profile: friend requests, language, signature, name, likes, gifts, gift codes, feedback.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSGetChannelGiftRes;
struct CSGetLikeRecordRes;
struct CSGetReceiveGiftRecordRes;
struct CSGiveGiftRes;
struct CSGiveLikeRes;
struct CSNotifyFriendSetting;
struct CSNotifyGiftData;
struct CSNotifyGiftReceiver;
struct CSRoleRenameRes;
struct CSSetBlockFriendRes;
struct CSSetLangRes;
struct CSSettingData;
struct CSSetPersonalSignRes;
}  // namespace net

class SettingNetMgr : public DataCenterModule<SettingNetMgr> {
public:
    void Init() override;
    void OnRoleLogout() override { m_isBlockFriend = false; }

    // As the server last told it.
    bool IsBlockFriend() const { return m_isBlockFriend; }
    void ReqAllowAddFriendSetting(bool add);
    void ReqChangeLanguage(std::int32_t languageId);  // of matches
    void SetPersonalSignReq(const std::string& sign);
    void RoleRenameReq(const std::string& roleName);

    void GiveLikeReq(std::uint32_t uin);
    void GetLikeRecordReq();
    // 0: one's own. Only the answer about the player asked for last is heard.
    void GetReceiveGiftRecordReq(std::uint32_t uin, bool other = false);
    void GiveGiftReq(std::uint32_t uin, std::uint32_t giftId, std::uint32_t giftCnt);
    void GetPlayerGiftDataReq(std::uint32_t uin);

    void ExchangeGiftReq(const std::string& code);
    void SendReflectionReq(const std::string& content);  // feedback, by web

private:
    template <class Res> using Msg = std::shared_ptr<const Res>;
    // As `IsRefused`, but a lost answer is told by the name of what went wrong.
    template <class Res> static bool IsRefusedByName(CSMsgResult result, const Msg<Res>& msg);

    void HandleNotifySettingData(CSMsgResult result, Msg<net::CSSettingData> msg);
    void NotifyFriendSetting(CSMsgResult result, Msg<net::CSNotifyFriendSetting> msg);
    void OnAllowAddFriendRes(CSMsgResult result, Msg<net::CSSetBlockFriendRes> msg);
    void ChangeLanguageRes(CSMsgResult result, Msg<net::CSSetLangRes> msg);
    void SetPersonalSignRes(CSMsgResult result, Msg<net::CSSetPersonalSignRes> msg);
    void RoleRenameRes(CSMsgResult result, Msg<net::CSRoleRenameRes> msg);
    void GiveLikeRes(CSMsgResult result, Msg<net::CSGiveLikeRes> msg);
    void GetLikeRecordRes(CSMsgResult result, Msg<net::CSGetLikeRecordRes> msg);
    void HandleGiftData(CSMsgResult result, Msg<net::CSGetReceiveGiftRecordRes> msg);
    void GiveGiftRes(CSMsgResult result, Msg<net::CSGiveGiftRes> msg);
    void NotifyGiftData(CSMsgResult result, Msg<net::CSNotifyGiftData> msg);
    void NotifyGiftReceiver(CSMsgResult result, Msg<net::CSNotifyGiftReceiver> msg);
    void OnExchangeGift(CSMsgResult result, Msg<net::CSGetChannelGiftRes> msg);
    void OnExchangeAnswered(CSMsgResult result, Msg<net::CSGetChannelGiftRes> msg);
    void OnReflection(CSMsgResult result, std::string answer);

    bool m_isBlockFriend = false;
    std::uint32_t m_searchGiftRoleId = 0;
};
