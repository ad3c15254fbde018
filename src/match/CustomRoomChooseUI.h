// Asks whether to make a custom room or to look for a friend's.
#pragma once
#include "ui/UISys.h"

class CustomRoomChooseUI : public UIWindowTpl<CustomRoomChooseUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;

private:
    void OnClickDesc();
    void OnClickCreateRoom();
    void OnClickSearchRoom();
    Ref<Node> m_goSelect;
};
