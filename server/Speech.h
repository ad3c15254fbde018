// What is said in the chats of the lobby.
#pragma once
#include "protocol/Chat.h"
#include "server/Rooms.h"

namespace server {

void SayToWorld(World& world, const net::CSRoleBaseShowData& who, const std::string& text, std::uint8_t textType = 0);
void SayToRoom(World& world, const Room& room, const net::CSRoleBaseShowData& who, const std::string& text, std::uint8_t textType = 0);
// Both sides see the other one's card; villagers answer.
void SayTo(World& world, const net::CSRoleBaseShowData& who, std::uint32_t partner, const std::string& text, std::uint8_t textType = 0);

}  // namespace server
