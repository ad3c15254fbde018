// Windows that open by themselves in the lobby come one after the other: each waits until the one before is closed.
#pragma once
#include <vector>

#include "core/ILogicSys.h"
#include "login/UnlockProgress.h"

class UnlockUIController : public BaseLogicSys<UnlockUIController> {
public:
    UnlockUIController();
    bool OnInit() override;
    void OnUpdate() override;
    void OnRoleLogout() override;

    bool IsInProgress() const { return m_isInProgress; }
    // Goes through the queue; again when that is asked for meanwhile.
    void Check();
    // In a moment; many requests are one.
    void MakeDrity() { m_drity = true; }
    // The step is over.
    void MoveNext(const UnlockProgress& progress);

private:
    static bool IsInLobby();
    std::size_t m_idx = 0;
    std::vector<engine::Own<UnlockProgress>> m_unlockProgresses;
    bool m_isInProgress = false, m_bNeedReCheck = false, m_drity = false, m_isChcek = false;
};
