// What is said in the chats of the lobby. Of the words only what was said counts: text and voice. Who logs in hears the
// last private messages and the last lines of the world again, also after a restart of the server.
#pragma once
#include "protocol/Chat.h"
#include "server/Rooms.h"
#include "server/Words.h"

namespace server {

void SayToWorld(World& world, const net::CSRoleBaseShowData& who, const net::CSChatItemData& words);
bool IsWorldSilent(World& world);  // nobody has ever said a word
void SayToRoom(World& world, const Room& room, const net::CSRoleBaseShowData& who, const net::CSChatItemData& words);
// Both sides see the other one's card; villagers answer.
void SayTo(World& world, const net::CSRoleBaseShowData& who, std::uint32_t partner, const net::CSChatItemData& words);
bool HasJustTalked(World& world, std::uint32_t villager);  // with a player, in private

// A villager's words, to each in the language of his client.
void SayToWorld(World& world, const net::CSRoleBaseShowData& villager, const Words& text, std::uint8_t textType = 0);
void SayToRoom(World& world, const Room& room, const net::CSRoleBaseShowData& villager, const Words& text);

// The private conversation of a player with somebody.
void MarkRead(Player& player, std::uint32_t partner);
void ForgetTalk(Player& player, std::uint32_t partner);

}  // namespace server
