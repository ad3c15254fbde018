// What is said in the chats of the lobby. Of the words only what was said counts: text and voice.
#pragma once
#include "protocol/Chat.h"
#include "server/Rooms.h"

namespace server {

void SayToWorld(World& world, const net::CSRoleBaseShowData& who, const net::CSChatItemData& words);
void SayToRoom(World& world, const Room& room, const net::CSRoleBaseShowData& who, const net::CSChatItemData& words);
// Both sides see the other one's card; villagers answer.
void SayTo(World& world, const net::CSRoleBaseShowData& who, std::uint32_t partner, const net::CSChatItemData& words);

}  // namespace server
