// Opens the windows of invitations when somebody asks to play together, or the player wants to ask; and shows him the room
// that he has come into.
#pragma once
#include <memory>

#include "ui/IUiController.h"

namespace net {
struct CSNotifyRoomDirtyData;
}

class MatchUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowTeamInviteUI();
    void ShowInviteUI();
    void CloseInviteUI();
    void OnRoomComes(std::shared_ptr<const net::CSNotifyRoomDirtyData> room);

    std::uint64_t m_roomId = 0;  // as the server last said: a lost connection does not change it
};
