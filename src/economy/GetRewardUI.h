// What the player was given.
#pragma once
#include "ui/UIWindow.h"

namespace net { struct CSBootyAwardList; }

class GetRewardUI : public UIWindow {
public:
    void Init(std::shared_ptr<const net::CSBootyAwardList> /*awardList*/, bool /*showExp*/) {}
};
