#include "server/Speech.h"

#include "server/AccountFile.h"
#include "server/Blocked.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

struct Unheard {
    std::vector<CSChatItemData> messages;  // private ones to a player who was away, the oldest first
};

const Lasting unheard(
    "unheard", [](Player& player) { return SaveList(player.Of<Unheard>().messages); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Unheard>().messages); });

void Deliver(const Player& player, const CSChatItemData& message) {
    CSChatNotifySpeak notify{.SendFinish = 1, .ChatItmeCnt = 1};
    notify.ChatItemData[0] = message;
    player.Send(notify);
}

const Greeting news([](Player& player) {
    for (const CSChatItemData& message : std::exchange(player.Of<Unheard>().messages, {})) Deliver(player, message);
});

CSChatItemData Message(CS_CHAT_TYPE channel, const CSRoleBaseShowData& card, const CSChatItemData& words, bool isSender) {
    CSChatItemData message = words;
    message.ChatType = static_cast<std::uint8_t>(channel);
    message.Time = World::Now();
    message.SenderRoleNO = card.RoleNO;
    message.IsSender = isSender;
    message.RoleBaseData = card;
    return message;
}

void Tell(const Player& player, CS_CHAT_TYPE channel, const CSRoleBaseShowData& card, const CSChatItemData& words, bool isSender) {
    Deliver(player, Message(channel, card, words, isSender));
}

void Whisper(Player& listener, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    constexpr std::size_t kMost = 100;
    if (!listener.lobby.expired()) return Tell(listener, CS_CHAT_PRIATE, who, words, false);
    std::vector<CSChatItemData>& waiting = listener.Of<Unheard>().messages;
    if (!HasBlocked(listener, who.Uin) && waiting.size() < kMost) waiting.push_back(Message(CS_CHAT_PRIATE, who, words, false));
}

}  // namespace

void SayToWorld(World& world, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    for (const auto& player : world.Players()) Tell(*player, CS_CHAT_WORLD, who, words, player->uin == who.Uin);
}
void SayToWorld(World& world, const CSRoleBaseShowData& villager, const Words& text, std::uint8_t textType) {
    for (const auto& player : world.Players()) Tell(*player, CS_CHAT_WORLD, villager, {.Text = text.In(player->language), .TextType = textType}, false);
}

void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin)) Tell(*player, CS_CHAT_MATCH_ROOM, who, words, player->uin == who.Uin);
}
void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& villager, const Words& text) {
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin))
            Tell(*player, CS_CHAT_MATCH_ROOM, villager, {.Text = text.In(player->language)}, false);
}

void SayTo(World& world, const CSRoleBaseShowData& who, std::uint32_t partner, const CSChatItemData& words) {
    constexpr double kThinks = 1.5;
    Player* speaker = world.Find(who.Uin);
    const CSRoleBaseShowData* villager = FindVillager(partner);
    Player* listener = world.Find(partner);
    if (speaker && (villager || listener)) Tell(*speaker, CS_CHAT_PRIATE, villager ? *villager : PublicCard(*listener), words, true);
    if (listener) Whisper(*listener, who, words);
    if (villager && speaker)
        world.After(kThinks, [&world, villager, speaker] {
            SayTo(world, *villager, speaker->uin, {.Text = Words{"I am at the mill. Shall we play? [happy]"}.In(speaker->language)});
        });
}

}  // namespace server
