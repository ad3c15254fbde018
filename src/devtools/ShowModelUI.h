// Shows a figure in a colour and lets it move, for those who draw figures.
#pragma once
#include "battle/UIActorWidget.h"
#include "ui/UISys.h"

class ShowModelUI : public UIWindowTpl<ShowModelUI> {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    // Begins anew with a fresh figure. One that cannot be read leaves the last.
    void UpdateModel();

    Ref<InputField> m_inputName, m_inputColor;
    Ref<Node> m_rectModelNode;
    Ref<UIActorWidget> m_playerModelWidget;
};
