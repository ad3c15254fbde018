// Something hidden under a cover that a finger rubs away.
#pragma once
#include "core/GameTimer.h"
#include "tasks/Finger.h"
#include "tasks/MiniGameBaseUI.h"
#include "ui/SysEffectSoundID.h"

class UIEraseMask;

class EraseGameUI : public MiniGameBaseUI {
protected:
    struct Cover {
        Ref<Node> image;
        std::vector<Ref<Node>> toClear;
        float checkSeconds;  // between two looks whether it is done
        SysEffectSoundID rubbing;
    };
    virtual Cover GetCover() const = 0;
    virtual void GameComplete() = 0;

    void OnInitDataAction() override;
    void OnDestroy() override;  // the server is not told

private:
    void OnPointerDown(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data) {
        if (m_hold.Release(data)) StopSound();
    }
    void CheckEraseMaskProgress();
    void OnClear();
    void StopSound();

    Ref<UIEraseMask> m_eraseMask;
    Ref<GameTimer> m_gameTimer;
    std::uint32_t m_soundId = 0;
    Hold m_hold;
};
