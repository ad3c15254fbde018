// The screen between two scenes. Its bar runs by itself and says nothing about the real loading.
#pragma once
#include "UISys.h"
#include "core/GameTimer.h"

class LoadingUI : public UIWindowTpl<LoadingUI> {
public:
    // Starts the bar anew, and runs the action a moment later.
    void Init(Handler<> action);
    // Closes a moment later.
    void FinishLoad();

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    bool IsFixedUI() const override { return true; }
    bool OnBackKey() override { return true; }  // it goes by itself
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void StartDoLoad();
    void loadSlider();
    void ShowProgress();

    Ref<Slider> m_sliderProgress;
    Ref<Label> m_textProgress;
    Ref<Node> m_tfHandle;
    Handler<> m_loadAction;
    Ref<GameTimer> m_loadTimer, m_closeTimer, m_sliderTimer;
    float m_loadingTime = 0;  // of the bar, from 0 to 1
    Ref<Node> m_effectGo;
};
