// Fills the label on its node with a text by its number, once, when the label is first shown.
#pragma once
#include "engine/Label.h"

class UITextIDBinder : public engine::Component {
public:
    engine::Ref<engine::Label> LabelBind();
    // 0: the text is set; 1: there is no label; 2: there is no such text; 3: no text is wanted.
    std::int32_t UpdateBindLabel();

    static void Fields(auto field) { field("m_textID", &UITextIDBinder::m_textID); }

protected:
    void Wake() override { UpdateBindLabel(); }

private:
    std::int32_t m_textID = 0;
    engine::Ref<engine::Label> m_labelBind;
};
