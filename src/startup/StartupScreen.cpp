/*
 * Keeps the start's texts, progress bar and dialogs up to date while others do the work.
 * BeginDownload starts the clock for the speed, ShowDownInfo feeds the byte counters, and a tick
 * driven by Update redraws the line between reports. Separate routines move the dots behind a
 * title and count down to a restart. They share the title and the confirm dialog, so whatever
 * writes there periodically has to be stopped before another text can stay.
 */
#include "StartupScreen.h"

#include "AssetVersionMgr.h"
#include "StartupTextConfigMgr.h"
#include "engine/Loop.h"
#include "engine/Number.h"
#include "engine/Phone.h"
#include "platform/EventLogReport.h"
#include "platform/VyxLib.h"

using engine::Clock;

namespace {

constexpr double kMega = 1 << 20, kKilo = 1 << 10;

}  // namespace

void StartupScreen::SetProgress(std::uint32_t curValue, std::uint32_t maxValue) {
    if (!m_process) return;
    m_process->SetMinValue(0);
    m_process->SetMaxValue(static_cast<float>(maxValue));
    m_process->SetValue(static_cast<float>(curValue));
}

void StartupScreen::ShowProgressBar(bool show) {
    if (m_process) m_process->Owner().SetActive(show);
}

void StartupScreen::ShowDownInfo(std::int64_t downSize, std::int64_t totalSize, bool show, std::int64_t arrived, bool init) {
    if (!show) {
        m_downTick.reset();
        m_totaldownSize = m_curspeeddownSize = m_curdownSize = 0;
        m_downBeginTime = 0;
        return;
    }
    // The total is taken over only with init. downSize is the full amount so far, while arrived is
    // just the new piece: an init with 0 followed by 300 and 200 leaves 500 for the speed.
    if (init) m_totaldownSize = totalSize;
    m_curspeeddownSize = init ? arrived : m_curspeeddownSize + arrived;
    m_curdownSize = downSize;
    SetDonwInfo();
}

void StartupScreen::BeginDownload() {
    // A repeated call during a running download keeps the first start time, so the average speed
    // does not jump.
    if (m_downBeginTime > 0 && m_downTick) return;
    m_downBeginTime = Clock::RealtimeSinceStartup();
    SetDonwInfo();
    // Redraws at intervals, so the speed sinks visibly even when no data arrives.
    m_downTick.emplace(1.0f, BTimerTick::OnTick(this, &StartupScreen::SetDonwInfo));
}

void StartupScreen::Update() {
    if (m_downTick) m_downTick->OnUpdate();
}

void StartupScreen::SetDonwInfo() {
    const double seconds = m_downBeginTime > 0 ? Clock::RealtimeSinceStartup() - m_downBeginTime : 0;
    const bool measures = seconds > 0 && engine::Phone::Instance().network != engine::NetworkKind::None;
    // An average since BeginDownload and not the speed of the moment: 5 megabytes after 10 seconds
    // give 524288 bytes a second, shown as "512.00KB". Without a network or elapsed time it is 0.
    const double speed = measures ? static_cast<double>(m_curspeeddownSize) / seconds : 0;
    // Multiplied before dividing, since whole numbers would otherwise give 0 until the end. 1.5 of
    // 4 megabytes shows 37, and an unknown total shows 0.
    const std::int64_t percent = m_totaldownSize > 0 ? m_curdownSize * 100 / m_totaldownSize : 0;
    ShowText(StartupTextConfigMgr::Instance().GetText(ID_STARTUP_TXT_DOWNINFO, GetDataSize(m_curdownSize), GetDataSize(m_totaldownSize), percent,
                                                      GetDownDataSize(static_cast<std::int64_t>(speed))));
}

std::string StartupScreen::GetDataSize(std::int64_t size) { return engine::FixedText(static_cast<double>(size) / kMega, 3) + "M"; }

std::string StartupScreen::GetDownDataSize(std::int64_t size) {
    const auto bytes = static_cast<double>(size);
    // The limits themselves belong to the smaller unit: 1024 bytes show as "1024B".
    if (bytes > kMega) return engine::FixedText(bytes / kMega, 2) + "M";
    if (bytes > kKilo) return engine::FixedText(bytes / kKilo, 2) + "KB";
    return std::to_string(size) + "B";
}

void StartupScreen::StartTickTitle(const std::string& titlePrefix) {
    // Two routines would write different titles in turn, so the earlier one ends first.
    StopTickTitle();
    m_tickRefreshCort = engine::StartRoutine(
        this, "moving dots", [this](std::string prefix) { return TickRefreshTitle(std::move(prefix)); }, titlePrefix);
}

void StartupScreen::StopTickTitle() {
    // The handle is emptied as it is stopped, so further calls do nothing.
    if (m_tickRefreshCort) std::exchange(m_tickRefreshCort, nullptr)->Stop();
}

engine::Routine StartupScreen::TickRefreshTitle(std::string titlePrefix) {
    constexpr std::size_t kMostDots = 3;
    co_await engine::NextFrame();
    for (std::string dots;;) {
        co_await engine::Seconds(0.5f);
        // Each half second adds a dot; after three it returns to none.
        dots = dots.size() < kMostDots ? dots + "." : "";
        // Ends by itself on an error, so the dots do not cover what is shown about it.
        if (AssetVersionMgr::Instance().haveErr()) co_return;
        ShowText(titlePrefix + dots);
    }
}

void StartupScreen::StartRestartCountDown(std::int32_t seconds) {
    m_countDownStartTime = seconds;
    // Called at once so that the full number appears without delay. From 5, the calls show 5, 4,
    // 3, 2 and 1, and the sixth restarts the program.
    CountDown();
    InvokeRepeating(1, {this, &StartupScreen::CountDown});
}

void StartupScreen::CountDown() {
    constexpr std::int32_t kTextRestart = 2004, kTextNow = 2005;
    if (m_countDownStartTime <= 0) return DoRestartApp();
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    std::string text = texts.GetText(kTextRestart, m_countDownStartTime), now = texts.GetText(kTextNow);
    if (text.empty()) text = engine::Format("更新完毕，{0}秒后重启游戏", m_countDownStartTime);
    m_confirmUI->ShowConfirm(text, now.empty() ? "立刻重启" : now, false, {this, &StartupScreen::DoRestartApp}, {});
    --m_countDownStartTime;
}

void StartupScreen::DoRestartApp() {
    VyxLib::RestartApp();
    EventLogReport::Instance().ReportEvent("event_restart_app");
}
