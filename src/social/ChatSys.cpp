/*
 * Keeps what is said in the lobby chat and tells the windows about it through IChatUI events. The
 * player's message goes to the server and waits in a queue for its answer; it is stored only when
 * it comes back through HandleChatNotifySpeak, which drops repeats and files the unread. Each
 * stored message is copied into the home page list and into its channel or its partner's
 * conversation. Channel messages hold their chatId in m_chatIdSet, and the id is released when the
 * message goes.
 */
#include "social/ChatSys.h"

#include <algorithm>
#include <tuple>

#include "core/Draft.h"
#include "core/GameEvent.h"
#include "core/MakeRoom.h"
#include "core/TextDefine.h"
#include "core/VyxUtil.h"
#include "engine/Text.h"
#include "events/IChatUI.h"
#include "events/IFriendUI.h"
#include "events/IMatchLogic.h"
#include "login/DataCenterSys.h"
#include "login/OtherPlayerData.h"
#include "match/MatchSys.h"
#include "net/GameClient.h"
#include "protocol/Account.h"
#include "social/ChatConfigMgr.h"
#include "social/ChatLinkParam.h"
#include "social/ChatVoiceMgr.h"
#include "social/FriendMgr.h"
#include "ui/RichTextCfgHelper.h"
#include "ui/ServerAnswer.h"
#include "ui/UICommonCfg.h"

namespace {

// Of a list, and what is removed when it is full.
constexpr std::size_t kLimit = 60;
constexpr std::size_t kLongTalk = 500;  // a conversation, and what is unread
constexpr std::size_t kStrangers = 50;  // whose conversations are kept

const ChatSys::Messages kNone;

// Asking for an unknown key inserts nothing and gives kNone. The reference is good only until the
// lists change, since a push or an erase can leave it dangling.
template <class Map> const ChatSys::Messages& In(const Map& lists, typename Map::key_type key) {
    const auto found = lists.find(key);
    return found == lists.end() ? kNone : found->second;
}

}  // namespace

bool ChatSys::OnInit() {
    ChatConfigMgr::Instance();
    RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<ChatLinkParamCreator>());
    GameClient::Instance().RegCmdHandle({this, &ChatSys::HandleChatNotifySpeak});
    GameClient::Instance().RegCmdHandle({this, &ChatSys::HandleChatMsgRes});
    GameClient::Instance().RegCmdHandle({this, &ChatSys::HandleRoleLogin});
    GameEvent::AddListener(IMatchLogic_Event::OnRoomInfoChange, {this, &ChatSys::OnRoomDataChange});
    GameEvent::AddListener(IChatUI_Event::OnChatTranslate, {this, &ChatSys::OnChatTranslate});
    GameEvent::AddListener(IFriendUI_Event::UpdateFriendData, {this, &ChatSys::OnFriendsChanged});
    return true;
}

void ChatSys::OnRoleLogout() {
    ClearChatMsg();
    curChatChannel = net::CS_CHAT_SYSTEM;
    ChatVoiceMgr::Instance().OnRoleLogout();
}

void ChatSys::ClearChatMsg() {
    m_chatDataDic.clear();
    m_chatIdSet.clear();
    m_realtimeChatList.clear();
    m_privateChatDic.clear();
    m_unReadChatDic.clear();
    m_privateChatNameDic.clear();
    drafts.clear();
    m_sent.clear();
}

// ---- speaking

void ChatSys::SendChatMsgReq(const ChatMsgParam& param, bool, engine::Handler<> callBack) {
    // Colour codes are taken out of typed text only. The queue keeps the parameters unchanged, so
    // GiveBack returns the words as they were written.
    const bool isTyped = param.inputType != ChatInputType::None;
    const bool isSent = GameClient::Instance().SendCSMsg(net::CSChatSpeakReq{.ChatType = static_cast<std::uint8_t>(param.chatType),
                                                                             .ToRoleID = param.toRoleId,
                                                                             .ShoutUseJin = param.useMoney,
                                                                             .TextType = static_cast<std::uint8_t>(param.textType),
                                                                             .Text = isTyped ? UICommonCfg::RemoveColorFormat(param.text) : param.text,
                                                                             .VoiceID = param.voiceId,
                                                                             .VoiceUrl = param.url,
                                                                             .VoiceTime = param.time});
    // Queued only when it really went out: answers are matched by position, so an entry that gets
    // none would hand later answers to the wrong message.
    if (isSent) m_sent.push_back({param, std::move(callBack)});
    else GiveBack(param);
}

void ChatSys::HandleChatMsgRes(CSMsgResult result, Msg<net::CSChatSpeakRes> msg) {
    std::optional<Sent> sent;
    // Taken out before the result is checked, since a refused message uses up its answer too. With
    // A and B sent, the first answer belongs to A and the second to B.
    if (!m_sent.empty()) {
        sent = std::move(m_sent.front());
        m_sent.pop_front();
    }
    if (IsRefused(result, msg)) return sent ? GiveBack(sent->message) : void();
    GameEvent::Get<IChatUI>()->ChatSendSuc();
    if (sent) sent->onAccepted();
}

// A lost connection brings no answers any more.
void ChatSys::OnUpdate() {
    while (!m_sent.empty() && !GameClient::Instance().IsEntered()) {
        const ChatMsgParam message = std::move(m_sent.back().message);
        m_sent.pop_back();
        GiveBack(message);
    }
}

void ChatSys::GiveBack(const ChatMsgParam& message) {
    // The key is the channel and partner the message was meant for, not those shown now, so the
    // words return to their own draft.
    if (!message.isTyped) return;
    Draft::PutBack(drafts[{message.chatType, message.toRoleId}], message.text);
    GameEvent::Get<IChatUI>()->DraftCameBack();
}

// Takes words out of the draft they were given back to, for instance when the connection broke
// after the server had accepted them. Channel drafts are looked up under 0, private ones under the
// partner.
void ChatSys::ForgetDraft(const ChatData& said) {
    const auto draft = drafts.find({said.chatType, said.chatType == net::CS_CHAT_PRIATE ? said.roleID : 0});
    if (draft != drafts.end() && Draft::TakeAway(draft->second, said.chatText)) GameEvent::Get<IChatUI>()->DraftCameBack();
}

// ---- hearing

ChatSys::Messages* ChatSys::ListOf(const ChatData& message) {
    const auto in = [](auto& lists, auto key) {
        const auto found = lists.find(key);
        return found == lists.end() ? nullptr : &found->second;
    };
    return message.chatType == net::CS_CHAT_PRIATE ? in(m_privateChatDic, message.roleID) : in(m_chatDataDic, message.chatType);
}

// After each login the server tells what was said last: some of it is known when only the connection was lost.
void ChatSys::HandleRoleLogin(CSMsgResult, Msg<net::CSRoleLoginRes>) {
    for (auto& [type, channel] : m_chatDataDic)
        for (ChatData& message : channel) message.mayComeAgain = true;
    for (auto& [partner, conversation] : m_privateChatDic)
        for (ChatData& message : conversation) message.mayComeAgain = true;
}
bool ChatSys::IsAgain(const ChatData& message) {
    Messages* list = ListOf(message);
    if (!list) return false;
    // The mark from the login is good for one repeat, which exchange uses up. If two equal
    // messages were kept, two repeats are dropped and a third is taken as new. Unmarked messages
    // are not compared at all.
    const auto known = std::ranges::find_if(*list, [&](const ChatData& other) { return other.mayComeAgain && other.IsSameAs(message); });
    return known != list->end() && std::exchange(known->mayComeAgain, false);
}

void ChatSys::HandleChatNotifySpeak(CSMsgResult result, Msg<net::CSChatNotifySpeak> msg) {
    if (VyxUtil::CheckHaveError(result, msg) || !DataCenterSys::Instance().CurPlayerData()) return;
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
    bool isNew = false;
    for (const net::CSChatItemData& item : msg->UsedChatItemData()) {
        // Dropped here, before the item can get an unread entry, a conversation or a place in the
        // lists. The rest of the batch goes on.
        if ((item.Text.empty() && item.VoiceUrl.empty()) || FriendMgr::Instance().IsInBlackList(item.RoleBaseData.Uin)) continue;
        if (item.ChatType < net::CS_CHAT_SYSTEM || item.ChatType >= net::CS_CHAT_TYPE_MAX) continue;
        // GetChatId only proposes an id; AddChatData reserves it. A repeat that IsAgain drops
        // therefore uses none up.
        const ChatData message = ChatData::Of(item, GetChatId(item.Time));
        if (IsAgain(message)) continue;
        if (message.isSelfSend && message.isPrivateRead) ForgetDraft(message);
        const bool isPrivate = message.chatType == net::CS_CHAT_PRIATE;
        // Has to run before AddChatData, which creates the conversation: once it exists
        // MakeRoomFor returns at once, and the number of strangers would have no limit.
        if (isPrivate) MakeRoomFor(message.roleID);
        AddUnRead(isPrivate ? message.roleID : 0, message);
        AddChatData(message);
        if (isPrivate) m_privateChatNameDic[message.roleID] = item.RoleBaseData.RoleName;
        if (message.chatType == net::CS_CHAT_MATCH_ROOM) GameEvent::Get<IChatUI>()->AddTeamNewChat(message);
        isNew = true;
    }
    if (isNew && !FirstInGame) GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

// The time since the server opened, moved up past ids in use. Three channel messages at opening
// time plus 100 get 100, 101 and 102. Private messages are checked against the set but not entered
// in it, so two of them can share an id.
std::uint32_t ChatSys::GetChatId(std::uint32_t time) const {
    std::uint32_t id = time - DataCenterSys::Instance().SvrOpenTime;
    while (m_chatIdSet.contains(id)) ++id;
    return id;
}

void ChatSys::AddChatData(const ChatData& message) {
    const auto dropOldest = [](Messages& list) { list.erase(list.begin()); };
    if (m_realtimeChatList.size() > kLimit) dropOldest(m_realtimeChatList);
    m_realtimeChatList.push_back(message);
    if (message.chatType == net::CS_CHAT_PRIATE) {
        Messages& conversation = m_privateChatDic[message.roleID];
        conversation.push_back(message);
        return KeepLatest(conversation, kLongTalk);
    }

    Messages& channel = m_chatDataDic[message.chatType];
    if (channel.size() > kLimit) {
        // The id is read while the oldest message still exists. If it stayed in the set, GetChatId
        // would go on stepping over an id that no message has.
        m_chatIdSet.erase(channel.front().chatId);
        dropOldest(channel);
    }
    channel.push_back(message);
    m_chatIdSet.insert(message.chatId);
}

// Anybody can write to the player: of those who are no friends the one silent for longest goes.
void ChatSys::MakeRoomFor(std::uint64_t roleID) {
    if (m_privateChatDic.contains(roleID)) return;
    std::size_t strangers = 0;
    auto oldest = m_privateChatDic.end();
    const auto lastTime = [](const Messages& conversation) { return conversation.empty() ? 0 : conversation.back().time; };
    for (auto talk = m_privateChatDic.begin(); talk != m_privateChatDic.end(); ++talk) {
        // The open conversation and those of friends are neither counted nor removed. With 49
        // others nobody goes; with 50 the quietest does, and a new stranger makes 50 again. An
        // empty conversation counts as time 0.
        if (talk->first == curChatRoleId || FriendMgr::Instance().IsFriend(talk->first)) continue;
        ++strangers;
        if (oldest == m_privateChatDic.end() || lastTime(talk->second) < lastTime(oldest->second)) oldest = talk;
    }
    // Past this line at least one stranger was counted, so oldest is valid. Its key is still
    // needed for the other two maps, so the conversation itself is erased last.
    if (strangers < kStrangers) return;
    m_unReadChatDic.erase(oldest->first);
    m_privateChatNameDic.erase(oldest->first);
    m_privateChatDic.erase(oldest);
}

const ChatSys::Messages& ChatSys::GetChatData(std::int32_t type) const { return In(m_chatDataDic, type); }
const ChatSys::Messages& ChatSys::GetPrivateChatData(std::uint64_t roleId) const { return In(m_privateChatDic, roleId); }

void ChatSys::OnRoomDataChange() {
    const MatchSys& match = MatchSys::Instance();
    if (match.RoomDirtyData().RoomID == match.LastRoomId()) return;
    ClearRoomMsg();
    GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::ClearRoomMsg() {
    const auto isOfRoom = [](const ChatData& message) { return message.chatType == net::CS_CHAT_MATCH_ROOM; };
    // The ids are released while the messages that carry them still exist.
    for (const ChatData& message : GetChatData(net::CS_CHAT_MATCH_ROOM)) m_chatIdSet.erase(message.chatId);
    m_chatDataDic.erase(net::CS_CHAT_MATCH_ROOM);
    std::erase_if(m_realtimeChatList, isOfRoom);
    // List 0 holds the unread messages of all channels, so it is filtered and not erased.
    if (const auto unread = m_unReadChatDic.find(0); unread != m_unReadChatDic.end()) std::erase_if(unread->second, isOfRoom);
}

void ChatSys::OnFriendsChanged() {
    bool isChange = false;
    for (ChatData& message : m_realtimeChatList)
        if (ChatBaseData now = message.senderData.Now(); now != message.senderData) isChange = true, message.senderData = std::move(now);
    if (isChange) GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::DropBlocked() {
    // The player's own messages stay. Private conversations are left alone too, although private
    // messages of blocked players do go from the home page list.
    const auto isBlocked = [](const ChatData& message) { return !message.isSelfSend && FriendMgr::Instance().IsInBlackList(message.senderData.roleId); };
    bool isChange = std::erase_if(m_realtimeChatList, isBlocked) > 0;
    for (auto& [type, channel] : m_chatDataDic) {
        for (const ChatData& message : channel)
            if (isBlocked(message)) m_chatIdSet.erase(message.chatId);
        // The erase must run for each channel: with a short-circuiting || the first change would
        // keep the later channels from being filtered.
        isChange |= std::erase_if(channel, isBlocked) > 0;
    }
    if (const auto unread = m_unReadChatDic.find(0); unread != m_unReadChatDic.end()) std::erase_if(unread->second, isBlocked);
    if (isChange) GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::OnChatTranslate(ChatData translated) {
    Messages* list = ListOf(translated);
    if (!list) return;
    for (ChatData& message : *list) {
        // The id alone is not enough, because two private messages of the same time can share one.
        if (message.chatId != translated.chatId || !message.IsSameAs(translated)) continue;
        message.translateText = translated.translateText;
        message.IsTranslated = translated.IsTranslated;
    }
}

// ---- unread messages

void ChatSys::AddUnRead(std::uint64_t roleID, const ChatData& message) {
    if (message.isPrivateRead) return;
    // The player's own words are not filed as unread; the event takes the place of an entry. When
    // it is raised, HandleChatNotifySpeak has not stored the message yet.
    if (message.isSelfSend) return GameEvent::Get<IChatUI>()->SendChatInfo();
    Messages& unread = m_unReadChatDic[roleID];
    unread.push_back(message);
    KeepLatest(unread, kLongTalk);
}

void ChatSys::RemoveUnRead(std::uint64_t roleID, std::uint32_t chatID, std::int32_t type) {
    if (const auto unread = m_unReadChatDic.find(roleID); unread != m_unReadChatDic.end()) {
        std::erase_if(unread->second,
                      [=](const ChatData& message) { return (chatID == 0 || message.chatId == chatID) && (type == 0 || message.chatType == type); });
        // The empty list is erased, so a second call finds nothing and does not tell the server
        // again. List 0 belongs to no partner and is not reported.
        if (unread->second.empty()) {
            m_unReadChatDic.erase(unread);
            if (roleID != 0) RequestSetReadChat(roleID);
        }
    }
    GameEvent::Get<IChatUI>()->FreshUnRrad();
}

std::int32_t ChatSys::UnReadCount(std::uint64_t roleID, std::int32_t type) const {
    const Messages& unread = In(m_unReadChatDic, roleID);
    return static_cast<std::int32_t>(std::ranges::count_if(unread, [=](const ChatData& message) { return roleID != 0 || message.chatType == type; }));
}

std::int32_t ChatSys::GetPrivigeUnread() const {
    std::int32_t count = 0;
    // Goes through the friends' conversations only, so unread messages of strangers do not add to
    // the sum.
    for (const ChatData& last : GetChannalListData()) count += UnReadCount(last.roleID, net::CS_CHAT_PRIATE);
    return count;
}

// ---- private conversations

ChatSys::Messages ChatSys::GetChannalListData() const {
    using Rank = std::tuple<bool, bool, bool, std::uint32_t>;
    // Ranks are compared from the left, the greater first: a friend online whose last message is
    // from 100 stands before one offline with 900. Time decides only between equal states. The
    // pointers stay valid because the map does not change meanwhile.
    std::vector<std::pair<Rank, const ChatData*>> ranked;
    for (const auto& [roleId, conversation] : m_privateChatDic) {
        const std::shared_ptr<ContactsData> partner = FriendMgr::Instance().GetFriendByRoleId(roleId);
        if (!partner || conversation.empty()) continue;
        const ChatData& last = conversation.back();
        ranked.push_back({{partner->isOnline, partner->IsInBattling(), partner->IsInRoom(), last.time}, &last});
    }
    std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });
    Messages list;
    for (const auto& [rank, last] : ranked) list.push_back(*last);
    return list;
}

ChatData ChatSys::GetChannalListDataByName(const std::string& name) const {
    const std::string wanted = engine::FoldCase(engine::Trim(name));
    ChatData found;
    for (const auto& [roleId, known] : m_privateChatNameDic) {
        const Messages& conversation = GetPrivateChatData(roleId);
        const std::string folded = engine::FoldCase(known);
        if (conversation.empty() || wanted.empty() || !folded.starts_with(wanted)) continue;
        // An exact name ends the search; a mere beginning is remembered and the search goes on.
        // Looking for "an" among Anna and An yields An, whichever comes first.
        if (folded == wanted) return conversation.back();
        found = conversation.back();
    }
    return found;
}

void ChatSys::CreatePrivateChatChannal(const ChatBaseData& partner) {
    if (FriendMgr::Instance().IsInBlackList(partner.roleId)) return UISys::Mgr().ShowTipMsg(ID_LABEL_CHAT_ISBLACK_NOW);
    // An existing conversation keeps its messages. A new one gets an entry at once, because
    // GetChannalListData and the search by name skip empty conversations.
    if (!m_privateChatDic.contains(partner.roleId)) {
        MakeRoomFor(partner.roleId);
        // Without text: no list shows it.
        m_privateChatDic[partner.roleId] = {{.chatType = net::CS_CHAT_PRIATE, .senderData = partner, .roleID = partner.roleId}};
    }
    m_privateChatNameDic[partner.roleId] = partner.roleName;
}

void ChatSys::RefreshFriendsList() {
    m_privateChatNameDic.clear();
    for (const auto& contact : FriendMgr::Instance().GetFriendData(FriendUITabType::MyFriend)) CreatePrivateChatChannal(ChatBaseData::Of(contact->baseData));
    GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::DeleteFriendChannal(std::uint64_t roleID) {
    RequestDeleteChat(roleID);
    RemoveUnRead(roleID, 0);
    m_privateChatDic.erase(roleID);
    m_privateChatNameDic.erase(roleID);
    ForgetHomePageChat(roleID);
    // An open chat window goes through Init again, on the private tab with nobody chosen; CanSpeak
    // is then false and the line to write in is hidden.
    GameEvent::Get<IChatUI>()->ChangeChatChannel(kNobody, "", net::CS_CHAT_PRIATE, false);
    GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::RemovePrivateChatChannal(std::uint64_t roleID) {
    RequestDeleteChat(roleID);
    RemoveUnRead(roleID, 0);
    if (const auto found = m_privateChatDic.find(roleID); found != m_privateChatDic.end() && !found->second.empty()) {
        // It keeps its place in the list of conversations.
        ChatData last = found->second.back();
        last.chatText.clear();
        last.translateText.clear();
        last.IsTranslated = false;
        // The message kept is a copy, because this assignment destroys the list it came from. Its
        // time and sender still serve GetChannalListData.
        found->second = {last};
    }
    ForgetHomePageChat(roleID);
    GameEvent::Get<IChatUI>()->AddChatDetailMsg();
}

void ChatSys::ForgetHomePageChat(std::uint64_t roleID) {
    std::erase_if(m_realtimeChatList, [=](const ChatData& message) { return message.chatType == net::CS_CHAT_PRIATE && message.roleID == roleID; });
}

void ChatSys::RequestSetReadChat(std::uint64_t roleID) { GameClient::Instance().SendCSMsg(net::CSChatIsRead{.RoleID = roleID}); }

void ChatSys::RequestDeleteChat(std::uint64_t roleID) {
    GameClient::Instance().SendCSMsg(net::CSChatDelReq{.RoleID = roleID}, {this, &ChatSys::HandleChatDeleteRes});
}
// The callers have already changed the lists without waiting, so a refusal undoes nothing here.
void ChatSys::HandleChatDeleteRes(CSMsgResult result, Msg<net::CSChatDelRes> msg) { IsRefused(result, msg); }

void ChatSys::RequestRoleDetail(std::uint64_t roleID, engine::Handler<std::shared_ptr<OtherPlayerData>> callBack) {
    // The handler outlives this call and so holds its own copy of callBack. A refused request ends
    // without calling it.
    const MsgHandler<net::CSRoleDetailRes> onAnswer(this, [callBack](CSMsgResult result, Msg<net::CSRoleDetailRes> msg) {
        if (IsRefused(result, msg)) return;
        const auto role = std::make_shared<OtherPlayerData>();
        role->ProcessRoleData(msg->RoleData);
        callBack(role);
    });
    GameClient::Instance().SendCSMsg(net::CSRoleDetailReq{.RoleID = roleID}, onAnswer);
}
