// A picture to share, and the reward for it.
#pragma once
#include "ui/UIWindow.h"

class ShareUI : public UIWindow {
public:
    void Init(std::int32_t /*shareType*/, std::int32_t /*shareParam*/) {}
};
