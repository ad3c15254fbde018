// What developers see over the game: how many frames it makes, and what it holds in memory.
#pragma once
#include "FPSBehaviour.h"
#include "core/ILogicSys.h"

class DebugSys : public BaseLogicSys<DebugSys> {
public:
    bool OnInit() override;  // opens the panel when the package says so

    // It stays for the rest of the run.
    void OpenFpsPannel();
    bool IsFpsPannelShow() const { return static_cast<bool>(m_behaviour); }
    // Texts before and behind the numbers. Lost while there is no panel.
    void SetHeadText(std::string text) { if (m_behaviour) m_behaviour->m_headText = std::move(text); }
    void SetCustomText(std::string text) { if (m_behaviour) m_behaviour->m_customText = std::move(text); }

private:
    engine::Ref<FPSBehaviour> m_behaviour;
};
