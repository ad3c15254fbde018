// Gives another player something.
#pragma once
#include "ui/UIWindow.h"

class OtherPlayerData;
namespace net { struct CSRoleBaseShowData; }

class SendGiftUI : public UIWindow {
public:
    void Init(const net::CSRoleBaseShowData& /*target*/) {}
    void Init(const OtherPlayerData& /*target*/) {}
};
