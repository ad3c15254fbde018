// The start's own screen: a title, a version, a progress bar and two dialogs. The game's windows do not exist yet.
#pragma once
#include <optional>

#include "ReleaseConfirmBehaviour.h"
#include "StartupUI.h"
#include "core/BTimerTick.h"
#include "engine/Routine.h"
#include "engine/Slider.h"

class StartupScreen : public engine::Component, public StartupUI {
public:
    void ShowText(const std::string& title) override { m_title->SetText(title); }
    void SetProgress(std::uint32_t curValue, std::uint32_t maxValue) override;
    void ShowProgressBar(bool show) override;
    void ShowDownInfo(std::int64_t downSize, std::int64_t totalSize, bool show, std::int64_t arrived, bool init) override;
    void BeginDownload() override;

    static std::string GetDataSize(std::int64_t size);      // "1.500M"
    static std::string GetDownDataSize(std::int64_t size);  // "512B", "1.50KB", "2.25M"

    static void Fields(auto field) {
        field("m_title", &StartupScreen::m_title);
        field("m_labelVersion", &StartupScreen::m_labelVersion);
        field("m_process", &StartupScreen::m_process);
        field("m_confirmUI", &StartupScreen::m_confirmUI);
        field("m_confirmUIIos", &StartupScreen::m_confirmUIIos);
    }

protected:
    void Update() override;

    // The prefix, followed by moving dots.
    void StartTickTitle(const std::string& titlePrefix);
    void StopTickTitle();
    void ShowConfirm(const std::string& detail, bool showCancel, engine::Handler<> confirmAction, engine::Handler<> cancelAction = {},
                     const std::string& confirmText = "") {
        m_confirmUI->ShowConfirm(detail, confirmText, showCancel, std::move(confirmAction), std::move(cancelAction));
    }
    // With a help button in place of the cancel button.
    void ShowConfirmIos(const std::string& detail, engine::Handler<> confirmAction, engine::Handler<> helpAction) {
        if (m_confirmUIIos) m_confirmUIIos->ShowConfirm(detail, std::move(confirmAction), std::move(helpAction));
    }
    // Counts down in the dialog, then starts the program anew.
    void StartRestartCountDown(std::int32_t seconds);

    engine::Ref<engine::Label> m_title, m_labelVersion;

private:
    engine::Routine TickRefreshTitle(std::string titlePrefix);
    void SetDonwInfo();
    void CountDown();
    void DoRestartApp();

    engine::Ref<engine::Slider> m_process;
    engine::Ref<ReleaseConfirmBehaviour> m_confirmUI;
    engine::Ref<ReleaseConfirmBehaviourIos> m_confirmUIIos;
    engine::RoutineHandle m_tickRefreshCort;
    std::int64_t m_totaldownSize = 0, m_curspeeddownSize = 0, m_curdownSize = 0;
    double m_downBeginTime = 0;
    std::optional<BTimerTick> m_downTick;
    std::int32_t m_countDownStartTime = 0;
};
