// A tab of the server selection: a few servers in a row.
#pragma once
#include "ui/UIEventItem.h"

class SvrSelectTab : public UIEventItem<SvrSelectTab> {
public:
    std::int32_t AreaIdx = -1;

    void UpdateUI(std::int32_t first, std::int32_t last);
    void SetState(bool selected);
    void SetText(std::string_view text);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goSelectNode, m_goNoSelectNode;
    Ref<Label> m_selectText, m_noSelectText;
};
