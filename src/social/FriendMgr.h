// Friends, applications, and whom the player does not want to hear.
#pragma once
#include "core/ILogicSys.h"

class FriendMgr : public BaseLogicSys<FriendMgr> {
public:
    // Asks for all lists of the role that has just logged in.
    void OnLoginData() {}
};
