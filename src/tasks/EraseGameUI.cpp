/*
 * Lays a mask over the cover that the derived game names, and looks on a loop timer how far the
 * rubbing has come. When the mask calls OnClear, timer and sound stop before the derived game ends
 * in its own way. The rubbing sound lasts from the first finger's press until the last one has
 * left.
 */
#include "tasks/EraseGameUI.h"

#include "core/GameTimerMgr.h"
#include "ui/AudioSys.h"
#include "ui/UIEraseMask.h"

void EraseGameUI::OnInitDataAction() {
    const auto config = Config();
    // Nothing is set up yet at this point, so neither the timer nor a finger can reach the empty
    // m_eraseMask.
    if (!config) return Close();
    const Cover cover = GetCover();
    const auto whole = [](float value) { return engine::ToInteger<std::int32_t>(value); };
    m_eraseMask = cover.image->GetOrAdd<UIEraseMask>();
    m_eraseMask->InitMaskParam(node(), whole(cover.image->Width()), whole(cover.image->Height()), node()->ToLocal(cover.image->Position()),
                               whole(config->Param[0]), whole(config->Param[1]), {this, &EraseGameUI::OnClear});
    m_eraseMask->SetCleanRect(cover.toClear);
    const auto fingers = cover.image->GetOrAdd<engine::EventTrigger>();
    fingers->Add(engine::PointerEvent::Down, {this, &EraseGameUI::OnPointerDown});
    fingers->Add(engine::PointerEvent::Up, {this, &EraseGameUI::OnPointerUp});
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, std::string(ClassName()), cover.checkSeconds, {this, &EraseGameUI::CheckEraseMaskProgress});
}

void EraseGameUI::OnDestroy() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    StopSound();
}

void EraseGameUI::OnPointerDown(engine::PointerData& data) {
    if (!m_hold.Press(data)) return;
    // A finger can vanish without its Up event, and Hold then counts the next press as a first one
    // while the old sound still plays.
    StopSound();
    m_soundId = AudioSys::GameMgr().PlayUISoundEffect(GetCover().rubbing);
}

void EraseGameUI::CheckEraseMaskProgress() { m_eraseMask->CheckEraseProgress(); }

void EraseGameUI::OnClear() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    StopSound();
    GameComplete();
}

// The id is cleared as it is handed over, so a second call does not name the old sound again.
void EraseGameUI::StopSound() { AudioSys::GameMgr().StopAudioClip(std::exchange(m_soundId, 0)); }
