// An icon that moves while somebody talks.
#pragma once
#include <string>
#include <vector>

#include "ui/UIWindowWidget.h"

class MicItem : public UIWindowWidget {
public:
    bool state = false;  // it moves
    void Init(const std::vector<std::string>& /*spriteNames*/, float /*frameTime*/, bool /*loop*/) {}
    void SetScale(float /*scale*/) {}
};
