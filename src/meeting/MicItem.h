// An icon that moves while somebody talks: the image of its node goes through a list of sprites.
//
//     m_mic->Init(icon.sprites, icon.frameTime, true);
//     m_mic->state = true;   // somebody talks
#pragma once
#include <string>
#include <vector>

#include "core/GameTimer.h"
#include "ui/UIWindowWidget.h"

class MicItem : public UIWindowWidget {
public:
    bool state = false;          // it moves
    bool m_isUseImgSize = true;  // each sprite in its own size

    // Seconds a frame; 0 and less: as usual. Without sprites it hides.
    void Init(const std::vector<std::string>& list, float time, bool isLoop);
    void SetScale(float scale) { m_go->SetLocalScale({scale, scale, scale}); }
    void SetImage(const std::string& name);

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void SwitchSprite();

    static constexpr float kSwitchTime = 0.15f;
    float m_switchTime = kSwitchTime, m_curTime = 0;
    bool m_isLoop = true;
    std::size_t m_curIndex = 0;  // the next one
    Ref<GameTimer> m_timerTick;
    std::vector<std::string> m_spriteList;
    Ref<Image> m_itemMac;
};
