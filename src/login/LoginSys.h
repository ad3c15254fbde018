// Leads the player from the first window into the lobby.
#pragma once
#include "core/Singleton.h"

class LoginSys : public Singleton<LoginSys> {};
