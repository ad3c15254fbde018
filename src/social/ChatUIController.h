// Opens private conversations, and the pages of players.
#pragma once
#include <memory>

#include "ui/IUiController.h"

class OtherPlayerData;
struct ChatBaseData;

class ChatUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    // The partner is passed by value although ChatBaseData is only declared here, so whoever
    // defines or calls this needs its full definition.
    void CreatePrivateChatChannal(ChatBaseData partner);
    void ShowChatVoiceUI();
    void CloseChatVoiceUI();
    void ShowPlayerDetail(std::uint64_t roleID, std::string roleName);
    void OnOtherPlayer(std::shared_ptr<OtherPlayerData> player);
};
