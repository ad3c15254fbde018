// A step of the queue of windows that open by themselves in the lobby.
#pragma once
#include "engine/Life.h"

class UnlockProgress : public engine::Ending {
public:
    virtual void Init() {}  // listens to what concerns it
    virtual void OnRoleLogout() {}
    // Opens its window if there is a reason. `EndProgress` follows, at once or when the window closes.
    virtual void StartProgress() {}

protected:
    void RequestReCheck();
    void EndProgress();
};

// Asks in which language the player wants to be matched.
class ShowMatchPoolUIProgress : public UnlockProgress {
public:
    void Init() override;
    void OnRoleLogout() override { m_waitingClose = false; }
    void StartProgress() override;

private:
    void OnClose();
    bool m_waitingClose = false;
};

// Presents new medals.
class ShowGetMedalProgress : public UnlockProgress {
public:
    void Init() override;
    void OnRoleLogout() override { m_waitingClose = false; }
    void StartProgress() override;

private:
    void OnClose();
    bool m_waitingClose = false;
};
