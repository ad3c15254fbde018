// The chat of the lobby: all messages since the login, by channel and by partner, and which of them are unread. What the
// player says appears when the server has sent it back.
#pragma once
#include <deque>
#include <map>
#include <memory>
#include <set>
#include <vector>

#include "core/ILogicSys.h"
#include "engine/Handler.h"
#include "net/CSMsgDelegate.h"
#include "social/ChatData.h"

class OtherPlayerData;
namespace net {
struct CSRoleLoginRes;
}

class ChatSys : public BaseLogicSys<ChatSys> {
public:
    using Messages = std::vector<ChatData>;  // the oldest first

    bool FirstInGame = true;  // the lobby has not shown the chat yet
    // What the chat window shows: a CS_CHAT_TYPE, and the partner of a private chat.
    std::int32_t curChatChannel = net::CS_CHAT_WORLD;
    std::uint64_t curChatRoleId = 0;
    static constexpr std::uint64_t kNobody = 1;  // of a private chat without a partner
    bool CanSpeak() const { return curChatChannel != net::CS_CHAT_PRIATE || curChatRoleId > kNobody; }

    bool OnInit() override;
    void OnUpdate() override;
    void OnRoleLogout() override;

    // The callback runs when the server has accepted this message.
    void SendChatMsgReq(const ChatMsgParam& param, bool checkOpenLv, engine::Handler<> callBack);

    const Messages& GetHomePageChatData() const { return m_realtimeChatList; }  // the latest of all channels
    const Messages& GetChatData(std::int32_t type) const;                       // all channels but private
    const Messages& GetPrivateChatData(std::uint64_t roleId) const;
    void DropBlocked();  // what blocked players said

    // ---- unread messages. Those of all channels but private are filed under 0, the others under the partner.
    // Message 0: all; under 0 those of the channel, of all channels without one. The server hears when the last of a
    // partner's messages was seen.
    void RemoveUnRead(std::uint64_t roleID, std::uint32_t chatID, std::int32_t type = 0);
    // Under 0 only those of the channel count.
    std::int32_t UnReadCount(std::uint64_t roleID, std::int32_t type) const;
    std::int32_t GetPrivigeUnread() const;

    // ---- private conversations
    // The last message of each friend's conversation, who is online first.
    Messages GetChannalListData() const;
    // By the partner's name or its beginning, in any case; one without `roleID` when there is none.
    ChatData GetChannalListDataByName(const std::string& name) const;
    void CreatePrivateChatChannal(const ChatBaseData& partner);
    void RefreshFriendsList();                            // every friend has one
    void DeleteFriendChannal(std::uint64_t roleID);       // with the friend
    void RemovePrivateChatChannal(std::uint64_t roleID);  // only what was said
    void RequestSetReadChat(std::uint64_t roleID);

    void RequestRoleDetail(std::uint64_t roleID, engine::Handler<std::shared_ptr<OtherPlayerData>> callBack);

    // ---- what was typed and not sent
    void AddUnSendText(ChatInputType inputType, std::string text) { m_unSendTextBuffer[inputType] = std::move(text); }
    std::string GetUnSendText(ChatInputType inputType) { return m_unSendTextBuffer[inputType]; }

    // What stands in the lines, by channel and partner, until the logout. `IChatUI::DraftCameBack` tells of a change that is
    // not the player's.
    std::map<std::pair<std::int32_t, std::uint64_t>, std::string> drafts;

    // The server's messages.
    void HandleChatNotifySpeak(CSMsgResult result, std::shared_ptr<const net::CSChatNotifySpeak> msg);
    void HandleRoleLogin(CSMsgResult result, std::shared_ptr<const net::CSRoleLoginRes> msg);

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void HandleChatMsgRes(CSMsgResult result, Msg<net::CSChatSpeakRes> msg);
    void HandleChatDeleteRes(CSMsgResult result, Msg<net::CSChatDelRes> msg);
    void OnRoomDataChange();
    void OnFriendsChanged();
    void ClearChatMsg();
    void ClearRoomMsg();
    void RequestDeleteChat(std::uint64_t roleID);
    void OnChatTranslate(ChatData translated);

    void GiveBack(const ChatMsgParam& message);
    void ForgetDraft(const ChatData& said);
    Messages* ListOf(const ChatData& message);  // none: nothing was said there
    bool IsAgain(const ChatData& message);
    void ForgetHomePageChat(std::uint64_t roleID);

    std::uint32_t GetChatId(std::uint32_t time) const;
    void AddUnRead(std::uint64_t roleID, const ChatData& message);
    void AddChatData(const ChatData& message);
    void MakeRoomFor(std::uint64_t roleID);

    std::map<std::int32_t, Messages> m_chatDataDic;
    Messages m_realtimeChatList;
    std::map<ChatInputType, std::string> m_unSendTextBuffer;
    std::set<std::uint32_t> m_chatIdSet;  // in use by the channels
    std::map<std::uint64_t, Messages> m_privateChatDic, m_unReadChatDic;
    std::map<std::uint64_t, std::string> m_privateChatNameDic;
    struct Sent {
        ChatMsgParam message;
        engine::Handler<> onAccepted;
    };
    std::deque<Sent> m_sent;  // in this order the server answers
};
