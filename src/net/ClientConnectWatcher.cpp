/*
 * Polls the client and drives reconnection as a small state machine. Update calls Decide when the
 * client is not entered and no attempt is running; Decide either reconnects or has the client ask
 * the player. An attempt that runs out of time returns to StatusInit, which leads to the next
 * decision, and entering resets the count. Each automatic attempt also checks the version, whose
 * answer goes to VersionCheck.
 */
#include "net/ClientConnectWatcher.h"

#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Clock.h"
#include "engine/Json.h"
#include "events/ICommUI.h"
#include "net/DHttpRequest.h"
#include "net/GameClientBase.h"
#include "net/IConnectionHost.h"
#include "platform/DPlatform.h"
#include "platform/DVyxLib.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"

using engine::Clock;
using enum ClientConnectWatcherStatus;

void ClientConnectWatcher::SetEnable(bool enable) {
    if (m_enable == enable) return;
    m_enable = enable;
    SetStatus(StatusInit);
    m_reconnetCnt = 0;
}

void ClientConnectWatcher::SetStatus(ClientConnectWatcherStatus status) {
    // Setting the same status again does not restart its clock.
    if (m_status == status) return;
    m_status = status;
    m_statusTime = Clock::UnscaledTime();
}

void ClientConnectWatcher::Update() {
    if (!m_enable) return;
    if (m_client.IsEntered()) {
        if (m_status == StatusInit) return;
        // The connection came back while the player was still being asked, so the question is
        // withdrawn.
        if (m_status == StatusReconnectConfirm) DConnectionHost::Get().StopAsking();
        SetStatus(StatusInit);
        m_reconnetCnt = 0;
    } else if (m_status == StatusInit) {
        Decide();
    } else if (m_status == StatusReconnectAuto) {
        const float wait = GameClientBase::MsgTimeout() * 1.2f;
        // Allows a fifth more than the message timeout: 10 seconds would give 12.
        if (Clock::UnscaledTime() <= m_statusTime + wait) return;
        DLogger::Error("UpdateOnReconnectAuto timeout: {0}", wait);
        SetStatus(StatusInit);
    }
}

void ClientConnectWatcher::Decide() {
    // With a maximum of 2, counts 0, 1 and 2 each start an attempt and 3 asks the player. The
    // count is not reset by asking, so if the attempt that follows times out, the player is asked
    // again at once.
    if (m_reconnetCnt > m_autoReconnectMaxCount) {
        SetStatus(StatusReconnectConfirm);
        ++m_reconnetCnt;
        m_client.OnShowReconnectConfirm(m_disconnectReason);
        return;
    }
    if (m_reconnetCnt == 0) m_disconnectReason = m_client.LastNetErrCode();
    SetStatus(StatusReconnectAuto);
    ++m_reconnetCnt;
    CheckClientVersion();
    m_client.Reconnect();
}

void ClientConnectWatcher::OnReConnect() {
    // Puts the player's attempt under the same timeout as an automatic one.
    if (m_status == StatusReconnectConfirm) SetStatus(StatusReconnectAuto);
}

namespace {

// Listens for the answer: the connection that asked may be gone by then.
struct VersionCheck {
    static VersionCheck& Instance() {
        static VersionCheck check;
        return check;
    }
    void OnAnswer(CSMsgResult result, std::string text) {
        // A failed or empty answer is ignored, so play does not depend on this check.
        if (result != CSMsgResult::NoError || text.empty()) return;
        std::optional<engine::Json> answer = engine::Json::Parse(text);
        if (!answer) return DLogger::Error("Deserialize json [{0}] failed", text);
        if (answer->Integer("update") != 0) OfferUpdate();
    }
    void OfferUpdate() {
        constexpr std::int32_t kTextUpdate = 20020053, kLeft = 1;
        const TextConfigMgr& texts = TextConfigMgr::Instance();
        auto dialog = std::make_shared<ButtonTipTitleConfirmUIParam>();
        dialog->m_title = texts.GetText(ID_LABEL_COMM_TIP);
        dialog->m_content = texts.GetText(kTextUpdate);
        dialog->m_pivotType = kLeft;
        dialog->m_arrBtnIcon = {"ty_btn01_orange", "button_erji_lv"};
        dialog->m_arrBtnName = {texts.GetText(ID_LABEL_COMM_CANCEL), texts.GetText(ID_LABEL_COMM_CONFIRM)};
        // Names and actions share their index: 0 is cancel and quits the game, 1 is confirm and
        // restarts it.
        dialog->m_arrBtnAction[0] = {this, &VersionCheck::Quit};
        dialog->m_arrBtnAction[1] = {this, &VersionCheck::Restart};
        GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(dialog);
    }
    void Quit() { VyxPlatform::QuitGame(); }
    void Restart() { DVyxLib::RestartApp(); }
};

}  // namespace

void ClientConnectWatcher::CheckClientVersion() {
    if (VyxPlatform::IsUseAssetBundle()) DHttpRequest::Request(DPlatform::GetCheckVersionUrl(false), {&VersionCheck::Instance(), &VersionCheck::OnAnswer});
}
