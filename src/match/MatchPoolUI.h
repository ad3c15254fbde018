// Asks, once, in which of two languages the player wants to be matched.
#pragma once
#include "ui/UISys.h"

class MatchPoolUI : public UIWindowTpl<MatchPoolUI> {
protected:
    void ScriptGenerator() override;
    void OnDestroy() override;

private:
    void OnClickMatchLangOne() { Choose(1); }
    void OnClickMatchLangTwo() { Choose(2); }
    void Choose(std::int32_t language);
};
