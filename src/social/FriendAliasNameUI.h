// Gives a friend another name.
#pragma once
#include "ui/UIWindow.h"

class FriendAliasNameUI : public UIWindow {
public:
    void Init(std::uint64_t /*roleId*/) {}
};
