// A reason to report a player, to be ticked.
#pragma once
#include "ui/UIWindowWidget.h"

namespace ResDef {
struct ReportConfig;
}

class ReportPlayerUIItem : public UIWindowWidget {
public:
    void Init(Ref<const ResDef::ReportConfig> config);

protected:
    void ScriptGenerator() override;

private:
    void OnClickSelectBtn();

    Ref<const ResDef::ReportConfig> m_curReportConfig;
    Ref<Node> m_goCheck;
    Ref<Label> m_textTitle, m_textContent;
};
