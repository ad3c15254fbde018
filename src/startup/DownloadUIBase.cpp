/*
 * Fills the controls that the download scenes share and runs their status routine. The derived
 * class supplies CortShowDownloadStatus, which StartShowStatus starts and which calls the Show
 * methods as the download moves on.
 */
#include "DownloadUIBase.h"

#include "StartupScreen.h"
#include "StartupTextConfigMgr.h"
#include "engine/Loop.h"
#include "ui/ReleaseSpriteLoader.h"

std::string DownloadUIBase::GetDataSizeDisp(std::int64_t bytes) { return StartupScreen::GetDataSize(bytes); }

void DownloadUIBase::Wake() { m_title->SetText(""); }

void DownloadUIBase::Start() {
    UIReleaseTextureHelper::SetReleaseLogo(Owner().Get<engine::Image>("Logo"), UIReleaseTextureHelper::LOGO_TEXTURE_NAME);
    UIReleaseTextureHelper::SetReleaseLogo(Owner().Get<engine::Image>("Background1"), UIReleaseTextureHelper::START_TEXTURE_NAME);
}

void DownloadUIBase::StartShowStatus() {
    // Without this a retry could leave two routines writing to the same controls.
    if (m_status) m_status->Stop();
    m_status = engine::StartRoutine(this, "download status", [this] { return CortShowDownloadStatus(); });
}

void DownloadUIBase::ShowCtrlBtn(std::int32_t textId, engine::Handler<> action) {
    m_btnText->SetText(StartupTextConfigMgr::Instance().GetText(textId));
    m_btn->SetClick(std::move(action));
    m_btn->Owner().SetActive(true);
}

void DownloadUIBase::ShowText(const std::string& text, engine::Handler<> confirmAction) {
    // The whole confirm object is hidden, and the next text that is not empty goes through
    // ShowConfirm.
    if (text.empty()) m_confirmUI->Owner().SetActive(false);
    else m_confirmUI->ShowConfirm(text, "", false, std::move(confirmAction), {});
}

float DownloadUIBase::ShowProgress(std::int64_t done, std::int64_t total) {
    // 25 of 100 gives 0.25. An unknown total gives 0 instead of a division by zero.
    const float part = total > 0 ? static_cast<float>(done) / static_cast<float>(total) : 0;
    m_process->Owner().SetActive(true);
    m_process->SetValue(part);
    return part;
}
