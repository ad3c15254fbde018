// Says what sharing earns.
#pragma once
#include "ui/UIWindowWidget.h"

class ShareTip : public UIWindowWidget {
public:
    void SetValue(std::int32_t /*shareType*/) { Show(false); }
};
