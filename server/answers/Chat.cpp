// The chats of the lobby. Whoever says something to the world hears from a villager.
#include "protocol/Chat.h"

#include "protocol/Bag.h"
#include "server/Answer.h"
#include "server/Blocked.h"
#include "server/PublicCard.h"
#include "server/Speech.h"
#include "server/Villagers.h"
#include "server/Visitors.h"

namespace server {
namespace {

using namespace net;

// Carries what players say in the lobby to the world, to their room or to one other person, and
// lets villagers answer the world. The chat type picks the way in speak, and what fits none of
// them ends in this refusal. Answers to the world come after a short delay from AnswerTheWorld,
// which goes round the villagers and the kinds of answer with one counter. Villagers may show
// items, and itemDetail describes these when a client asks.
constexpr std::int32_t kTextRefused = 20901436;
// The text type of a line that looks for players. It is recognised in what players say and given
// to what villagers say.
constexpr std::uint8_t kRecruit = 2;

// Kept by the world and not by a player, so the round goes on whoever speaks next.
struct Talk {
    std::size_t answers = 0;
};

// The first says hello, the second shows something, the third looks for players; and so on.
void AnswerTheWorld(World& world) {
    constexpr std::uint32_t kHoneyJar = 2004, kComeAndPlay = 20510064;
    // Counts from 0 and picks both the speaker and the kind of answer. Number 4 belongs to the
    // fifth villager, if there are that many, and 4 % 3 = 1 makes him show the honey jar.
    const std::size_t number = world.Of<Talk>().answers++;
    const CSRoleBaseShowData& villager = Villagers()[number % Villagers().size()];
    const std::string uin = std::to_string(villager.Uin);
    switch (number % 3) {
        case 0: return SayToWorld(world, villager, Words{"Good evening! [happy]"});
        case 1: return SayToWorld(world, villager, Words{"I found a [1|{0}|{1}|4|0|{2}] in the barn", {"Honey jar", std::to_string(kHoneyJar), uin}});
        default: break;
    }
    Rooms& rooms = world.Of<Rooms>();
    const Room* known = rooms.Of(villager.Uin);
    // A villager who is already in a room advertises that one. Opening another would leave him
    // with two.
    const Room& room = known ? *known : rooms.Open(villager, MatchTypeMatch);
    const std::string link = "[2|empty|" + std::to_string(room.RoomNo) + "|" + std::to_string(kComeAndPlay) + "|" + std::to_string(room.MatchType) + "|" +
                             std::to_string(room.PlayerCount) + "]";
    SayToWorld(world, villager, Words{"{0} is looking for players: Normal match{1}", {villager.RoleName, link}}, kRecruit);
}

Answer speak([](Player& player, const CSChatSpeakReq& request, CSChatSpeakRes& reply) {
    constexpr double kThinks = 1.5;
    constexpr std::int32_t kTextBlocked = 20070016;
    World& world = player.world;
    const CSRoleBaseShowData card = PublicCard(player);
    const Room* room = world.Of<Rooms>().Of(player.uin);
    CSChatItemData words;
    CopyEqualFields(CSChatSpeakReq::kRecord, &request, CSChatItemData::kRecord, &words);
    if (request.ChatType == CS_CHAT_WORLD) {
        SayToWorld(world, card, words);
        // A call for players brings visitors to the room instead of an answer. Without a room it
        // is answered like other talk. The delayed call holds on to the world and not to the
        // player.
        if (request.TextType == kRecruit && room) CallVisitors(world, room->RoomID);
        else world.After(kThinks, [&world] { AnswerTheWorld(world); });
    } else if (request.ChatType == CS_CHAT_MATCH_ROOM && room) {
        SayToRoom(world, *room, card, words);
    } else if (request.ChatType == CS_CHAT_PRIATE && HasBlocked(player, static_cast<std::uint32_t>(request.ToRoleID))) {
        // Comes before the look at the receiver's card, so the speaker learns that he has blocked
        // this person himself.
        reply.Result.Ret = kTextBlocked;
    } else if (request.ChatType == CS_CHAT_PRIATE && CardOf(world, static_cast<std::uint32_t>(request.ToRoleID)).Uin != 0) {
        // Reached when the card has a Uin. A card with Uin 0 stands for nobody, and the message is
        // refused below.
        SayTo(world, card, static_cast<std::uint32_t>(request.ToRoleID), words);
    } else {
        // Also the answer to room talk from somebody who is in no room.
        reply.Result.Ret = kTextRefused;
    }
});

Answer markRead([](Player& player, const CSChatIsRead& request) { MarkRead(player, static_cast<std::uint32_t>(request.RoleID)); });
Answer deletion([](Player& player, const CSChatDelReq& request, CSChatDelRes&) { ForgetTalk(player, static_cast<std::uint32_t>(request.RoleID)); });

// What villagers show is numbered like its kind.
Answer itemDetail([](Player&, const CSItemDetailReq& request, CSItemDetailRes& reply) {
    // An item shown with number 2004 is described as one piece of item 2004. Things shown by
    // players are refused, since their numbers do not tell the kind.
    if (FindVillager(static_cast<std::uint32_t>(request.RoleID))) reply.ItemDetail = {.ItemGID = request.ItemGID, .ItemID = request.ItemGID, .StackCnt = 1};
    else reply.Result.Ret = kTextRefused;
});

}  // namespace
}  // namespace server
