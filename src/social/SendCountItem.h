// A button for how many to give.
#pragma once
#include "ui/UIEventItem.h"

class SendCountItem : public UIEventItem<SendCountItem> {
public:
    void Init(std::uint32_t count);
    std::uint32_t Count() const { return m_count; }
    // Takes the chosen amount and not a flag, so two buttons with equal amounts would both appear
    // chosen.
    void SelectState(std::uint32_t chosenCount);

protected:
    void ScriptGenerator() override;

private:
    std::uint32_t m_count = 0;
    Ref<Image> m_imgState;
    Ref<Label> m_textCount;
};
