// One long text.
#pragma once
#include "UIWindow.h"

class LogUI : public UIWindow {
public:
    // A later call replaces the text of an earlier one.
    void Init(std::string_view text);
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
};
