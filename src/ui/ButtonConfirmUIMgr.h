// Remembers which dialogs a player does not want to see again: until the program ends, or for the rest of the day.
#pragma once
#include <string>
#include <vector>

#include "core/Singleton.h"

struct ButtonTipTitleConfirmUIParam;

class ButtonConfirmUIMgr : public Singleton<ButtonConfirmUIMgr> {
public:
    // True: do not show it. What its last button does is then done, unless it is skipped for the day.
    bool CheckSkip(const ButtonTipTitleConfirmUIParam& param) const;
    void AddSkip(const ButtonTipTitleConfirmUIParam& param);
    void TakeBack(const std::string& tag) { std::erase(m_skipList, tag); }
    void DeInit() { m_skipList.clear(); }

private:
    std::vector<std::string> m_skipList;
};
