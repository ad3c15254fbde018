// The tab of a channel, with the number of its unread messages.
#pragma once
#include "ui/UIEventItem.h"

class ChatUITypeTab : public UIEventItem<ChatUITypeTab> {
public:
    void SetSelectState(bool isOn);
    void UpdateText(const std::string& text);
    void SetRed(std::int32_t count);
    static std::string CountText(std::int32_t count) { return count < 100 ? std::to_string(count) : "99+"; }

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goSelectNode, m_goNoSelectNode, m_goCntTips;
    Ref<Label> m_textCnt, m_selectText, m_noSelectText;
};
