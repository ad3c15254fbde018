/*
 * Turns server messages and role cards into the chat's own data, and asks for translations.
 * ChatData::Of builds a message with both its sides, Self reads the player's present card, and Now
 * replaces a stored card with a fresher one where there is any. A translation runs as a global
 * routine and comes back through the OnChatTranslate event, not as a result.
 */
#include "social/ChatData.h"

#include <tuple>

#include "core/GameEvent.h"
#include "core/RoutineMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "economy/VipDataMgr.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "resources/ResBinUtil.h"
#include "social/ChatSys.h"
#include "social/FriendMgr.h"
#include "ui/LocalizationManager.h"
#include "ui/UISys.h"

ChatBaseData ChatBaseData::Of(const net::CSRoleBaseShowData& card) {
    // A Head of 0 stands for a custom picture, and any VIPLevel other than 0 counts as VIP. HeadID
    // is a key made of Head and HeadSex together.
    return {.roleId = card.Uin,
            .roleName = card.RoleName,
            .sexType = card.Sex,
            .level = card.Level,
            .HeadID = ResBinUtil::Make64Key(card.Head, card.HeadSex),
            .HeadFrameiD = card.HeadFrame,
            .IsCustom = card.Head == 0,
            .IconUrl = card.HeadURL,
            .UploadType = card.PhotoUploadType,
            .ChatBubble = card.ChatFrame,
            .Mic = card.MicIcon,
            .Division = card.DivisionID,
            .IsVip = card.VIPLevel != 0};
}

ChatBaseData ChatBaseData::Self() {
    // Needs the data of a current player, which is used at once; Now tests for it before coming
    // here.
    const engine::Ref<PlayerData> me = DataCenterSys::Instance().CurPlayerData();
    const PlayerDecorationData& worn = me->DecorationData();
    return {.roleId = me->roleid,
            .roleName = me->roleName,
            .sexType = me->Sex,
            .level = me->Level(),
            .HeadID = worn.PlayerHead.HeadID,
            .HeadFrameiD = worn.HeadFrame,
            .IsCustom = worn.PlayerHead.IsCustom,
            .IconUrl = worn.PlayerHead.IconUrl,
            .UploadType = worn.PlayerHead.UploadType,
            .ChatBubble = worn.ChatBubble,
            .Mic = worn.Mic,
            .Division = me->DivisionID,
            .IsVip = VipDataMgr::Instance().HaveActiveVip()};
}

ChatBaseData ChatBaseData::Now() const {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    const std::shared_ptr<ContactsData> contact = FriendMgr::Instance().GetFriendByRoleId(roleId);
    // The player's own card goes first, then that of a contact. For a stranger the stored card is
    // returned, which may be out of date.
    return me && me->roleid == roleId ? Self() : contact ? Of(contact->baseData) : *this;
}

ChatData ChatData::Of(const net::CSChatItemData& item, std::uint32_t chatId) {
    // Filled at first as if received: the card in the item is the sender and the player the
    // receiver. roleID is taken from that card and is not changed afterwards.
    ChatData message{.chatType = item.ChatType,
                     .time = item.Time,
                     .chatText = item.Text,
                     .chatTextType = static_cast<ChatTextType>(item.TextType),
                     .voiceId = item.VoiceID,
                     .voiceUrl = item.VoiceUrl,
                     .voiceTime = item.VoiceTime,
                     .chatId = chatId,
                     .senderData = ChatBaseData::Of(item.RoleBaseData),
                     .receiverData = ChatBaseData::Self(),
                     .isPrivateRead = item.IsRead == 1,
                     .roleID = item.RoleBaseData.Uin};
    message.isSelfSend = item.IsSender == 1 || message.roleID == message.receiverData.roleId;
    // For an own message to partner 7 the item carries the partner's card, so player 5 starts as
    // receiver and 7 as sender. The swap makes 5 the sender, while roleID stays 7 and still names
    // the conversation.
    if (message.isSelfSend) std::swap(message.senderData, message.receiverData);
    // What was recognised may be in a language that the reader does not know.
    if (!message.voiceUrl.empty() && LocalizationManager::Instance().IsMulitLanguage())
        message.chatText = TextConfigMgr::Instance().GetText(ID_LABLE_VOICE_INFO);
    return message;
}

// Compares what was said, by whom and when. chatId, the read mark and the translation are left
// out, so two copies that differ only in these are the same message.
bool ChatData::IsSameAs(const ChatData& other) const {
    const auto identity = [](const ChatData& message) {
        return std::tie(message.chatType, message.roleID, message.isSelfSend, message.time, message.chatText, message.voiceId);
    };
    return identity(*this) == identity(other);
}

void ChatData::RequestTranslate() const {
    // The handler carries its own copy of the message, because the answer comes later, when this
    // object may be gone. It is mutable so that the translation can be written into that copy.
    const engine::Handler<std::string> onTranslate(&ChatSys::Instance(), [message = *this](std::string translated) mutable {
        message.translateText = std::move(translated);
        message.IsTranslated = true;
        constexpr std::int32_t kTextNone = 20901256;
        // Compared without colour marks, since that is the text sent to be translated. If nothing
        // has changed a tip appears, but the event is raised all the same.
        if (message.translateText == VyxUtil::StripColorGrammar(message.chatText)) UISys::Mgr().ShowTipMsg(kTextNone);
        GameEvent::Get<IChatUI>()->OnChatTranslate(message);
    });
    RoutineMgr::Instance().StartGlobalRoutine("translate chat", LocalizationManager::Translate, VyxUtil::StripColorGrammar(chatText), onTranslate);
}
