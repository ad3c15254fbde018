// Opens the profile of a player when an event asks for it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "ui/IUiController.h"

class OtherPlayerData;

class ChatUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowPlayerDetail(std::uint64_t roleID, std::string roleName);
    void ShowOtherPlayer(std::shared_ptr<OtherPlayerData> player);
};
