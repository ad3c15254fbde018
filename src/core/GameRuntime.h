// The mode the program runs in. The skill editor exists in the editor only.
#pragma once
#include "VyxPlatform.h"

class GameRuntime {
public:
    static bool IsSkillEditor() { return m_isSkillEditor; }
    static void SetIsSkillEditor(bool on) { m_isSkillEditor = on && VyxPlatform::IsEditorPlatform(); }

private:
    static inline bool m_isSkillEditor = false;
};
