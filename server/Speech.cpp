#include "server/Speech.h"

#include "server/PublicCard.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

void Tell(const Player& player, CS_CHAT_TYPE channel, const CSRoleBaseShowData& card, const CSChatItemData& words, bool isSender) {
    CSChatNotifySpeak notify{.SendFinish = 1, .ChatItmeCnt = 1};
    CSChatItemData& item = notify.ChatItemData[0] = words;
    item.ChatType = static_cast<std::uint8_t>(channel);
    item.Time = World::Now();
    item.SenderRoleNO = card.RoleNO;
    item.IsSender = isSender;
    item.RoleBaseData = card;
    player.Send(notify);
}

}  // namespace

void SayToWorld(World& world, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    for (const auto& player : world.Players()) Tell(*player, CS_CHAT_WORLD, who, words, player->uin == who.Uin);
}

void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin)) Tell(*player, CS_CHAT_MATCH_ROOM, who, words, player->uin == who.Uin);
}

void SayTo(World& world, const CSRoleBaseShowData& who, std::uint32_t partner, const CSChatItemData& words) {
    constexpr double kThinks = 1.5;
    Player* speaker = world.Find(who.Uin);
    const CSRoleBaseShowData* villager = FindVillager(partner);
    Player* listener = world.Find(partner);
    if (speaker && (villager || listener)) Tell(*speaker, CS_CHAT_PRIATE, villager ? *villager : PublicCard(*listener), words, true);
    if (listener) Tell(*listener, CS_CHAT_PRIATE, who, words, false);
    if (villager && speaker)
        world.After(kThinks, [&world, villager, uin = who.Uin] { SayTo(world, *villager, uin, {.Text = "I am at the mill. Shall we play? [happy]"}); });
}

}  // namespace server
