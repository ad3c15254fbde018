// One villager's part of the progress bar, with the line that ends it.
#pragma once
#include "ui/UIWindowWidget.h"

class BattleTaskPlayerNumItem : public UIWindowWidget {
public:
    void ShowLine(bool show) { m_goLine->SetActive(show); }

protected:
    void ScriptGenerator() override { Bind(m_goLine, "m_goLine"); }

private:
    Ref<Node> m_goLine;
};
