#include "net/ClientConnectWatcher.h"

#include "core/VyxPlatform.h"
#include "engine/Clock.h"
#include "engine/Json.h"
#include "net/DHttpRequest.h"
#include "net/GameClientBase.h"
#include "net/IConnectionHost.h"

using engine::Clock;
using enum ClientConnectWatcherStatus;

void ClientConnectWatcher::SetEnable(bool enable) {
    if (m_enable == enable) return;
    m_enable = enable;
    SetStatus(StatusInit);
    m_reconnetCnt = 0;
}

void ClientConnectWatcher::SetStatus(ClientConnectWatcherStatus status) {
    if (m_status == status) return;
    m_status = status;
    m_statusTime = Clock::UnscaledTime();
}

void ClientConnectWatcher::Update() {
    if (!m_enable) return;
    if (m_client.IsEntered()) {
        if (m_status != StatusReconnectAuto) return;
        SetStatus(StatusInit);
        m_reconnetCnt = 0;
    } else if (m_status == StatusInit) {
        Decide();
    } else if (m_status == StatusReconnectAuto) {
        const float wait = GameClientBase::MsgTimeout() * 1.2f;
        if (Clock::UnscaledTime() <= m_statusTime + wait) return;
        DLogger::Error("UpdateOnReconnectAuto timeout: {0}", wait);
        SetStatus(StatusInit);
    }
}

void ClientConnectWatcher::Decide() {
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
    if (m_status == StatusReconnectConfirm) SetStatus(StatusReconnectAuto);
}

void ClientConnectWatcher::CheckClientVersion() {
    struct Check {
        static Check& Instance() {
            static Check check;
            return check;
        }
        void OnAnswer(CSMsgResult result, std::string text) {
            if (result != CSMsgResult::NoError || text.empty()) return;
            std::optional<engine::Json> answer = engine::Json::Parse(text);
            if (!answer) return DLogger::Error("Deserialize json [{0}] failed", text);
            if (answer->Integer("update") != 0) DConnectionHost::Get().OfferUpdate();
        }
    };
    const std::string url = DConnectionHost::Get().GetCheckVersionUrl();
    if (VyxPlatform::IsUseAssetBundle() && !url.empty()) DHttpRequest::Request(url, {&Check::Instance(), &Check::OnAnswer});
}
