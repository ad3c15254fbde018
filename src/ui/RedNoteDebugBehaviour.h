// Shows a tool what a red dot stands for.
#pragma once
#include "engine/Component.h"

struct RedNoteStateData {
    std::string m_redNoteType;
    std::uint64_t m_param = 0;
    bool m_state = false;
};

class RedNoteDebugBehaviour : public engine::Component {
public:
    std::string m_redNoteNotify;
    std::uint64_t m_idParam = 0;
    bool m_redNoteState = false;
    std::vector<RedNoteStateData> listRedNoteData;
};
