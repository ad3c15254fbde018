// Waits until a window is on the screen and nothing moves there any more, then saves the picture.
#pragma once
#include <string>

class Snapshot {
public:
    // Without a window's name it takes the first screen that settles; without a file it only waits.
    Snapshot(std::string window, std::string file) : m_window(std::move(window)), m_file(std::move(file)) {}

    // After each frame. True when it is done, or has waited too long for the window.
    bool Frame();
    // Whether the window came and the picture is saved.
    bool Succeeded() const { return m_succeeded; }

private:
    bool IsShown() const;
    std::string m_window, m_file;
    double m_shownAt = -1, m_changedAt = 0;
    bool m_succeeded = false;
};
