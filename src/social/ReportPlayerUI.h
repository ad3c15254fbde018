// Reports a player to the game's guardians.
#pragma once
#include "ui/UIWindow.h"

class ReportPlayerUIItem;
struct ReportPlayerParam;

class ReportPlayerUI : public UIWindow {
public:
    void Init(std::shared_ptr<const ReportPlayerParam> data, bool isInBattle);

protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickReportBtn();

    // Set by Init and kept until the report is sent, since OnClickReportBtn takes the id from it.
    std::shared_ptr<const ReportPlayerParam> m_baseData;
    // One row for each reason, in the order that GetReportList gave.
    std::vector<Ref<ReportPlayerUIItem>> m_items;
    Ref<Node> m_tfReportNode, m_itemReport;
    Ref<Label> m_textName, m_textID;
    Ref<InputField> m_inputFieldContent;
};
