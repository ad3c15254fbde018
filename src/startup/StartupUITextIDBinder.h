// Fills a label of the start's scenes with a text by its number, once, when it wakes.
#pragma once
#include "engine/Label.h"

class StartupUITextIDBinder : public engine::Component {
public:
    // 0: the text is set; 1: there is no label; 2: there is no such text, and the label is empty.
    std::int32_t UpdateBindLabel();
    void SetLabel(std::int32_t id) {
        m_textID = id;
        UpdateBindLabel();
    }

    static void Fields(auto field) {
        field("m_textID", &StartupUITextIDBinder::m_textID);
        field("m_needNewline", &StartupUITextIDBinder::m_needNewline);
    }

protected:
    void Wake() override { UpdateBindLabel(); }

private:
    std::int32_t m_textID = 0;
    bool m_needNewline = false;
};
