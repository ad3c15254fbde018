// The sound of a click on its node.
#pragma once
#include <vector>

#include "engine/PointerEvents.h"

enum class UIButtonSoundType : std::int32_t { SOUND_TYPE_NONE, SOUND_TYPE_CLICK, SOUND_TYPE_CLICK_BTN, SOUND_TYPE_CLICK_GOHOME };

class UIButtonSound : public engine::Component, public engine::PointerClickHandler {
public:
    // Called with the type at every click, for the rest of the run.
    static void AddPlaySoundAction(engine::Handler<std::int32_t> onClick) { s_playSoundAction.push_back(std::move(onClick)); }
    void OnPointerClick(engine::PointerData&) override;

    static void Fields(auto field) { field("m_clickSound", &UIButtonSound::m_clickSound); }

private:
    static inline std::vector<engine::Handler<std::int32_t>> s_playSoundAction;
    std::int32_t m_clickSound = static_cast<std::int32_t>(UIButtonSoundType::SOUND_TYPE_CLICK_BTN);
};
