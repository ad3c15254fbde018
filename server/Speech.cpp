#include "server/Speech.h"

#include "server/PublicCard.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

void Tell(const Player& player, CS_CHAT_TYPE channel, const CSRoleBaseShowData& card, const std::string& text, std::uint8_t textType, bool isSender) {
    CSChatNotifySpeak words{.SendFinish = 1, .ChatItmeCnt = 1};
    words.ChatItemData[0] = {.ChatType = static_cast<std::uint8_t>(channel),
                             .Time = World::Now(),
                             .SenderRoleNO = card.RoleNO,
                             .IsSender = isSender,
                             .RoleBaseData = card,
                             .Text = text,
                             .TextType = textType};
    player.Send(words);
}

}  // namespace

void SayToWorld(World& world, const CSRoleBaseShowData& who, const std::string& text, std::uint8_t textType) {
    for (const auto& player : world.Players()) Tell(*player, CS_CHAT_WORLD, who, text, textType, player->uin == who.Uin);
}

void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& who, const std::string& text, std::uint8_t textType) {
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin)) Tell(*player, CS_CHAT_MATCH_ROOM, who, text, textType, player->uin == who.Uin);
}

void SayTo(World& world, const CSRoleBaseShowData& who, std::uint32_t partner, const std::string& text, std::uint8_t textType) {
    constexpr double kThinks = 1.5;
    Player* speaker = world.Find(who.Uin);
    const CSRoleBaseShowData* villager = FindVillager(partner);
    Player* listener = world.Find(partner);
    if (speaker && (villager || listener)) Tell(*speaker, CS_CHAT_PRIATE, villager ? *villager : PublicCard(*listener), text, textType, true);
    if (listener) Tell(*listener, CS_CHAT_PRIATE, who, text, textType, false);
    if (villager && speaker)
        world.After(kThinks, [&world, villager, uin = who.Uin] { SayTo(world, *villager, uin, "I am at the mill. Shall we play? [happy]"); });
}

}  // namespace server
