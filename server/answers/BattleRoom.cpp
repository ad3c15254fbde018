// The way into a match, and out of it.
#include "engine/Random.h"
#include "protocol/Bag.h"
#include "protocol/RoomLogin.h"
#include "resources/Models.h"
#include "resources/ResBinUtil.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/PublicCard.h"
#include "server/match/Match.h"

namespace server {
namespace {

using namespace net;

// On the village's map, whichever was asked for: there is no other.
std::uint32_t TestMatch(Player& player, const CSLoginDebugParam& wishes) {
    // A copy, so the hero tried out below does not change what the player wears outside the test.
    CSRoleBaseShowData card = PublicCard(player);
    const auto heroes = ResBinUtil::ReadResBin<ResDef::HeroBaseConfig>().value();
    // Takes the wish only when the table has such a hero. Otherwise the player keeps his own
    // fashion.
    if (std::ranges::any_of(heroes, [&](const auto& hero) { return hero->HeroId == wishes.DebugHeroId; })) card.FashionID = wishes.DebugHeroId;
    return player.world.Of<Rooms>().StartTestMatch(player.world, card);
}

// Starts from a connection and not from a player, because it is this login that ties the two
// together. The Uin alone is not enough: the connection must also come from the address noted for
// that player.
Answer login([](Connection& from, const CSLoginRoomReq& request, CSLoginRoomRes& reply) {
    constexpr std::int32_t kTextMatchOver = 20020046;
    auto id = static_cast<std::uint32_t>(request.RoomID);
    Player* player = from.world.Find(request.UinInfo.Uin);
    const bool isHimself = player && !player->address.empty() && from.Address() == player->address;
    // A reconnect keeps its id. Starting a test match here would lead the player into a new match
    // instead of back to his own.
    if (isHimself && from.world.developer && request.IsDebugMode && !request.Reconnect) id = TestMatch(*player, request.DebugParam);
    Match* match = isHimself ? from.world.Of<Matches>().Open(from.world, id) : nullptr;
    Avatar* avatar = match ? match->Find(player->uin) : nullptr;
    // Whoever has left a match cannot log in to it again and gets the same answer as when it is
    // over.
    if (!avatar || avatar->hasLeft) {
        reply.Result.Ret = kTextMatchOver;
        return;
    }
    // One connection for each player's match: the earlier one is closed before the new one takes
    // its place. A repeated login over the same connection must not close itself.
    if (auto earlier = player->match.lock(); earlier && earlier.get() != &from) earlier->Close();
    Matches::LeaveAll(*player, id);
    from.player = player;
    player->match = from.weak_from_this();
    match->Lose(*avatar);
    reply.UinInfo = request.UinInfo;
    reply.MapID = match->plan.mapId;
    reply.RoomID = reply.MapObjID = static_cast<std::int32_t>(id);
    reply.SimpleEncKey = static_cast<std::uint32_t>(engine::RandomInt(1, 0x7FFFFFFF));
    reply.BattleID = id;
    // The connection gets the very key that the reply carries, so both ends work with the same
    // number.
    from.SetSimpleEncKey(reply.SimpleEncKey);
});

Answer mapLoaded([](Player& player, const CSMapSceneLoadedReq&) {
    TellTime(player);  // the login's word may have come late, and a match counts seconds
    // Entering waits for this message and does not happen at login, when the client has yet to
    // load the map.
    Matches::With(player, [](Match& match, Avatar& avatar) { match.Enter(avatar); });
});

Answer sideCard([](Player& player, const CSUseBattleSideCardReq& request, CSUseBattleSideCardRes& reply) {
    constexpr std::uint32_t kWolfCard = 1002;
    constexpr std::int32_t kTextRefused = 20901436;
    reply.Result.Ret = kTextRefused;
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        // The side is tested before the card is taken, so asking for another side costs nothing.
        if (request.BattleSide != CS_PLAYER_SIDE_WOLF || !TakeGoods(player, kWolfCard, 1)) return;
        // The card is already spent at this point. If the match does not make him a wolf, he gets
        // it back and the refusal from above stands.
        if (match.ChooseWolf(avatar)) reply.Result.Ret = 0;
        else GiveGoods(player, kWolfCard, 1);
    });
});

}  // namespace
}  // namespace server
