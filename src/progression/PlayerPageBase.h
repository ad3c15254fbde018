// A page of a player's profile.
#pragma once
#include "login/OtherPlayerData.h"
#include "ui/ChildPageBase.h"

class PlayerPageBase : public ChildPageBase {
protected:
    // None: it is one's own profile.
    std::shared_ptr<OtherPlayerData> OtherPlayer() const {
        const auto* player = std::any_cast<std::shared_ptr<OtherPlayerData>>(&ShareData1());
        return player ? *player : nullptr;
    }
};
