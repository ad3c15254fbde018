/*
 * Decides after each frame whether the screen is ready to be saved. Frame waits up to 60 s for the
 * window, then until the picture has not changed for 0.4 s or 3 s have passed, and writes the PNG.
 */
#include "Snapshot.h"

#include "engine/Cameras.h"
#include "engine/Canvas.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Picture.h"

namespace {

constexpr double kLongestWait = 60, kStill = 0.4, kLongestMovement = 3;  // seconds

}  // namespace

bool Snapshot::IsShown() const {
    if (m_window.empty()) return true;
    engine::Ref<engine::Node> node = engine::Node::FindInScenes(m_window);
    return node && node->ActiveInHierarchy() && node->GetInParent<engine::Canvas>();
}

bool Snapshot::Frame() {
    const double now = engine::Clock::RealtimeSinceStartup();
    // A negative m_shownAt means not yet seen; once set, it stays.
    if (m_shownAt < 0 && IsShown()) m_shownAt = m_changedAt = now;
    const bool isLate = m_shownAt < 0 && now > kLongestWait;
    if (m_shownAt < 0 && !isLate) return false;
    if (engine::Cameras::Instance().Refresh()) m_changedAt = now;
    // Some screens never rest.
    if (!isLate && now - m_changedAt < kStill && now - m_shownAt < kLongestMovement) return false;

    m_succeeded = !isLate;
    if (isLate) engine::LogError("The window " + m_window + " did not open within a minute");
    // The screen is saved even when the window is late, but Succeeded stays false.
    if (!m_file.empty() && !engine::WriteFile(m_file, engine::EncodePng(engine::Cameras::Instance().ReadScreen()))) {
        engine::LogError("The picture cannot be saved: " + m_file);
        m_succeeded = false;
    }
    return true;
}
