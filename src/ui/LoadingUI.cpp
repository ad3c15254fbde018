/*
 * Plays a loading bar on unscaled timers. `Init` resets the bar, starts its ticks and puts the
 * action off for 0.2 seconds, so the screen can appear before the load begins; `FinishLoad` fills
 * the bar and closes the window 0.1 seconds later. `OnDestroy` stops whatever timer is left.
 */
#include "LoadingUI.h"

#include "ReleaseSpriteLoader.h"
#include "UIEffectHelper.h"
#include "UIEffectSortingLayer.h"
#include "core/GameTimerMgr.h"
#include "engine/Label.h"
#include "engine/Slider.h"

static const RegisterWindow<LoadingUI> registered;

void LoadingUI::ScriptGenerator() {
    Bind(m_sliderProgress, "m_sliderProgress");
    Bind(m_textProgress, "m_sliderProgress/m_textProgress");
    Bind(m_tfHandle, "m_sliderProgress/Handle Slide Area/m_tfHandle");
}

void LoadingUI::OnCreate() {
    constexpr std::uint32_t kHandleEffect = 47;
    UIReleaseTextureHelper::SetReleaseLogo(FindChildComponent<Image>("Picture"), UIReleaseTextureHelper::START_TEXTURE_NAME);
    UIReleaseTextureHelper::SetReleaseLogo(FindChildComponent<Image>("Logo"), UIReleaseTextureHelper::LOGO_TEXTURE_NAME);
    m_effectGo = UIEffectHelper::CreateUIEffectGoById(kHandleEffect, m_tfHandle, true);
    // The bar works without its effect; only the sorting is skipped.
    if (!m_effectGo) return;
    auto sorting = m_effectGo->GetOrAdd<UIEffectSortingLayer>();
    sorting->m_sortOrder = 1;
    sorting->ResetLayer();
}

void LoadingUI::Init(Handler<> action) {
    GameTimerMgr& timers = GameTimerMgr::Instance();
    timers.DestroyTimer(m_closeTimer);  // the last load has just ended, and this one begins
    m_loadAction = std::move(action);
    m_loadingTime = 0;
    ShowProgress();
    if (m_loadAction) {
        // A second call within the delay replaces the waiting timer, so the new action is not
        // started twice.
        timers.DestroyTimer(m_loadTimer);
        m_loadTimer = timers.CreateUnscaleOnceTimer("start load", 0.2f, {this, &LoadingUI::StartDoLoad});
    }
    // A bar that is still running keeps its timer. A second one would double its speed.
    if (GameTimer::IsNull(m_sliderTimer)) m_sliderTimer = timers.CreateUnscaleLoopTimer("load Slider", 0.05f, {this, &LoadingUI::loadSlider});
}

void LoadingUI::StartDoLoad() {
    GameTimerMgr::Instance().DestroyTimer(m_loadTimer);
    m_loadAction();
}

void LoadingUI::loadSlider() {
    // Four ticks take the bar through 0.25, 0.5 and 0.75 to 1, which is 0.2 seconds, as long as
    // the delay before the action.
    m_loadingTime += 0.25f;
    ShowProgress();
    if (m_loadingTime >= 1) GameTimerMgr::Instance().DestroyTimer(m_sliderTimer);
}

void LoadingUI::ShowProgress() {
    m_sliderProgress->SetValue(m_loadingTime);
    m_textProgress->SetText(engine::Format("{0}%", m_loadingTime * 100));
}

void LoadingUI::FinishLoad() {
    // Stopping the old close timer makes a repeated call count its 0.1 seconds afresh.
    for (Ref<GameTimer>* timer : {&m_closeTimer, &m_sliderTimer}) GameTimerMgr::Instance().DestroyTimer(*timer);
    m_loadingTime = 1;  // also in a window that opens only now, for the last moment of a load
    ShowProgress();
    m_closeTimer = GameTimerMgr::Instance().CreateUnscaleOnceTimer("load finish", 0.1f, {this, &LoadingUI::Close});
}

void LoadingUI::OnDestroy() {
    for (Ref<GameTimer>* timer : {&m_loadTimer, &m_closeTimer, &m_sliderTimer}) GameTimerMgr::Instance().DestroyTimer(*timer);
    UIEffectHelper::DestroyGoUiEffect(m_effectGo);
}
