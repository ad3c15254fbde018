// A bath. The player only has to stay.
#pragma once
#include "tasks/MiniGameBaseUI.h"

class WashBodyGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void OnInitDataAction() override;
    void OnDestroy() override { StopSound(); }  // the server is not told

private:
    void WaitingFinish();
    void OnWashBodyFinish();
    void OnTaskComplete() { TaskComplete(true, 0, true); }
    void StopSound();

    Ref<Node> m_tfEffectNode;
    std::uint32_t m_audioGid = 0;
};
