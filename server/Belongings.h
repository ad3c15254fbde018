// What a player owns: money, goods, outfits with pets, and decorations. The client is told of each change at once.
#pragma once
#include "protocol/Heads.h"
#include "server/Refusal.h"
#include "server/World.h"

namespace server {

// Currencies as in `ResDef::CurrencyType`. False, and nothing is paid, when the player has less.
bool Pay(Player& player, std::int32_t currency, std::int64_t price);

// What unlocking costs, as the client's tables have it: how (`ResDef::ActiveType`), which money or goods, and how much.
Refusal PayToUnlock(Player& player, std::int32_t how, std::int32_t what, std::int32_t number);

// Goods that are an outfit, a pet or a decoration become one.
void GiveGoods(Player& player, std::uint32_t item, std::uint32_t count);
std::uint32_t CountGoods(Player& player, std::uint32_t item);
bool TakeGoods(Player& player, std::uint32_t item, std::uint32_t count);  // false: there are fewer
bool IsOwnedOnce(std::uint32_t item);                                     // nobody needs two: outfits, pets, decorations
bool Owns(Player& player, std::uint32_t item);                            // such a one
// For good: what is lent can still be bought.
bool OwnsFashion(Player& player, std::int32_t fashion);
bool OwnsDecoration(Player& player, std::uint32_t decoration);
bool HasDecoration(Player& player, std::uint32_t decoration);  // lent, too

// With an end (seconds since 1970) it is lent, unless the player owns it.
void GiveFashion(Player& player, std::int32_t fashion, std::uint32_t end = 0);
// Takes off what is worn of the same kind. False: the player has no such outfit.
bool WearFashion(Player& player, std::int32_t fashion, bool wears);

void GiveDecoration(Player& player, std::uint32_t decoration);  // marked as new until it was looked at
void LookAtDecoration(Player& player, std::uint32_t decoration);
// All there are, of all kinds: into a message that lists them.
void ListDecorations(Player& player, std::uint32_t& kinds, std::span<net::CSDecorationTypeEntry> list);
std::int32_t& WornDecoration(Player& player, std::uint32_t kind);
void TellDecorations(Player& player);

}  // namespace server
