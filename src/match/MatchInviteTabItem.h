// A phrase with which an invitation or a request to join can be declined.
#pragma once
#include "ui/SwitchTabItem.h"

class MatchInviteTabItem : public SwitchTabItem {};
