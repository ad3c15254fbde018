/*
 * Sends the player's credentials to the account service over HTTP and turns the answer into an
 * AuthAccountObject. Both forms of RequestAuth build a URL and end in Send; the answer comes back
 * to HandleAuthRes, which stores the parsed result in m_currObj and tells the login listeners and
 * the platform layer how it went. For a logout, OnPlatformLogout informs the game server and
 * starts a timer, and OnLogoutSuccess clears the battle, the client's data and the account before
 * it closes the connection. Whether m_currObj holds a result of 0 decides if the player counts as
 * authenticated.
 */
#include "AccountAuthMgr.h"

#include "DataCenterSys.h"
#include "battle/BattleSys.h"
#include "core/DLogger.h"
#include "core/GameRuntime.h"
#include "core/GameTimerMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Json.h"
#include "engine/Number.h"
#include "events/ICommUI.h"
#include "events/ILoginUI.h"
#include "net/DHttpRequest.h"
#include "net/GameClient.h"
#include "net/HttpRequestUrl.h"
#include "platform/DEventLogReport.h"
#include "platform/DVyxLib.h"
#include "platform/PlatformConfigMgr.h"
#include "ui/UISys.h"

using engine::Json;

namespace {

// Send and HandleAuthRes must use the same id, so that the answer ends the wait which the request
// began.
constexpr std::uint32_t kWait = 1000002;
constexpr std::int32_t kMessageSuccess = 20, kMessageFailure = 23;  // to the account layer

// Gives text without its JSON quotes, a missing value as an empty string, and anything else as
// written JSON, so the number 7 and the text "7" come out alike.
std::string TextOf(const Json& value) {
    if (value.Is(Json::Kind::Text)) return value.AsText();
    return value.Is(Json::Kind::None) ? "" : value.Write();
}

}  // namespace

void AccountAuthMgr::RequestAuth(const std::string& user, const std::string& password) {
    HttpRequestUrl url(PlatformConfigMgr::Instance().AuthUrl());
    url.AddParam("uuid", user);
    url.AddParam("passwd", password);
    Send(url);
}

void AccountAuthMgr::RequestAuth(const DJsonData& sdkLogin) {
    HttpRequestUrl url(PlatformConfigMgr::Instance().AuthUrl());
    // The account layer's keys are passed on under their own names, so none of them has to be
    // known here.
    for (const std::string& key : sdkLogin.GetDictKeyList()) url.AddParam(key, TextOf(sdkLogin.GetJsonDataObject()[key]));
    url.AddParam("device_id", DVyxLib::GetDeviceID());
    url.AddParam("channel_type", DVyxLib::GetChannelName());
    url.AddParam("statistics_name", DVyxLib::GetStatisticsName());
    if (VyxPlatform::IsAndroidPlatform()) url.AddParam("device_id_type", "imei");
    if (VyxPlatform::IsIosPlatform()) url.AddParam("device_id_type", "idfa");
    Send(url);
}

void AccountAuthMgr::Send(const HttpRequestUrl& url) {
    // Comes before the request, so that the wait is already there when the answer ends it.
    GameEvent::Get<ICommUI>()->ShowWaitUI(kWait);
    DHttpRequest::Request(url.UrlFullPath(), {this, &AccountAuthMgr::HandleAuthRes});
}

// The answer's text holds the login key: no log may show it.
std::shared_ptr<AuthAccountObject> AccountAuthMgr::ParseAuthResult(const std::string& text) {
    const std::optional<Json> answer = Json::Parse(text);
    // The comma expression logs the length and returns null. This is the only case without an
    // object; other failures come back as one with a ret other than 0.
    if (!answer || !answer->Is(Json::Kind::Object)) return DLogger::Error("parse json failed: {0} bytes", text.size()), nullptr;

    auto result = std::make_shared<AuthAccountObject>();
    const auto has = [&](auto... keys) { return (answer->Has(keys) && ...); };
    // The first test that fails decides. A refusal needs only ret and info: ret 7 passes with 0
    // here and is handled below. With ret 0 the account's fields are required too, so a uin of 0
    // gives -3, and an answer that lacks only channeltype gives -5.
    const std::int32_t missing = !has("ret", "info")                                                  ? -2
                                 : answer->Integer("ret") != 0                                        ? 0
                                 : !has("uin", "authtime", "loginkey") || answer->Integer("uin") == 0 ? -3
                                 : !has("channelname")                                                ? -4
                                 : !has("channeltype")                                                ? -5
                                                                                                      : 0;
    if (missing != 0) {
        DLogger::Error("the answer of the account service is incomplete: {0}", missing);
        result->ret = missing;
        return result;
    }
    result->ret = static_cast<std::int32_t>(answer->Integer("ret"));
    if (result->ret != 0) {
        DLogger::Error("auth server failed, Ret[{0}] Info[{1}]", result->ret, answer->Text("info"));
        return result;
    }
    result->uin = static_cast<std::uint32_t>(answer->Integer("uin"));
    result->authtime = static_cast<std::uint32_t>(answer->Integer("authtime"));
    result->loginkey = answer->Text("loginkey");
    result->channelname = answer->Text("channelname");
    result->channeltype = static_cast<std::int32_t>(answer->Integer("channeltype"));
    // Neither createtime nor is_bind_guest nor regionid is among the keys checked above, so an
    // answer without them still counts. TextOf lets createtime arrive as a number or as text.
    result->createtime = engine::NumberOrZero<std::uint32_t>(TextOf((*answer)["createtime"]));
    result->isbind = answer->Integer("is_bind_guest") == 1;
    result->regionid = static_cast<std::int32_t>(answer->Integer("regionid"));
    engine::LogPlain("uin is " + std::to_string(result->uin));
    return result;
}

void AccountAuthMgr::HandleAuthRes(CSMsgResult result, std::string text) {
    GameEvent::Get<ICommUI>()->FinWaitUI(kWait);
    const auto events = GameEvent::Get<ILoginUI>();
    // A failed request leaves m_currObj as it was, so an earlier answer stays the current one.
    if (result != CSMsgResult::NoError) {
        DLogger::Error("auth request failed, Url:{0}, error: {1}", PlatformConfigMgr::Instance().AuthUrl(), result);
        events->OnAuthResult(result, nullptr);
        events->OnAuthFailed();
        DVyxLib::DealMessage(kMessageFailure, "");
        return UISys::Mgr().ShowTipMsg(ID_TIPS_AUTH_OUT_OF_REACH);
    }
    // Stored before anyone is told, as IsAuthSuccess and ReportUin read it. A refusal is kept as
    // well, and an unreadable answer stores null.
    m_currObj = ParseAuthResult(text);
    ReportUin();
    if (IsAuthSuccess()) {
        events->OnAuthResult(CSMsgResult::NoError, m_currObj);
        events->OnAuthSuccess();
        // On success the platform layer receives the service's answer unchanged; after a failure
        // it gets an empty text.
        return DVyxLib::DealMessage(kMessageSuccess, text);
    }
    ShowAuthResultError(m_currObj);
    DLogger::Error("auth login failed, Ret:{0}", m_currObj ? m_currObj->ret : -2);
    // Listeners get no object for a refusal; its code can still be read through CurrAuthAccount.
    events->OnAuthResult(CSMsgResult::InternalError, nullptr);
    events->OnAuthFailed();
    DVyxLib::DealMessage(kMessageFailure, "");
}

void AccountAuthMgr::ShowAuthResultError(const std::shared_ptr<AuthAccountObject>& result) {
    UIManager& windows = UISys::Mgr();
    if (!result) return windows.ShowTipMsg("auth login failed, Ret:-2");
    // The codes 6 to 10 have texts of their own. The rest share a general one that shows the
    // number, including the negative codes of ParseAuthResult, such as -3.
    switch (result->ret) {
        case 0: return;
        case 6: return windows.ShowTipMsg(ID_ERR_ACC_FORBIDDEN);
        case 7: return windows.ShowTipMsg(ID_ERR_ACC_BIND_FAILED_ALREADYHAVE);
        case 8: return windows.ShowTipMsg(ID_ERR_ACC_GUEST_NOT_FOUND);
        case 9: return windows.ShowTipMsg(ID_ERR_ACC_WX_TOKEN_EXPIRE);
        case 10: return windows.ShowTipMsg(ID_ERR_ACC_CREATE_BLOCKED);
        default: return windows.ShowTipMsg(ID_ERR_ACC_NOT_DEFINE, result->ret);
    }
}

void AccountAuthMgr::ReportUin() const {
    // Without an account both values are reported as 0, and the directory is not asked for a
    // world.
    const std::int32_t world = m_currObj ? DataCenterSys::Instance().DirMgr().LoginWorldId() : 0;
    DEventLogReport::SetExtraParam({{"uin", std::to_string(m_currObj ? m_currObj->uin : 0)}, {"worldid", std::to_string(world)}});
}

void AccountAuthMgr::OnPlatformLogout() {
    // Once OnLogoutSuccess has cleared m_currObj, a further call ends here.
    if (!IsAuthSuccess() || GameRuntime::IsSkillEditor()) return;
    constexpr float kPatience = 0.5f;
    if (GameClient::Instance().IsEntered()) GameClient::Instance().SendCSMsg(net::CSActLogoutReq{});
    // Started even when no request could be sent, so the logout does not hang on the server's
    // answer. The timer is unscaled, so slowed or stopped game time does not delay it.
    m_autoTimer = GameTimerMgr::Instance().CreateUnscaleOnceTimer("Auth auto logout", kPatience, {this, &AccountAuthMgr::OnLogoutSuccess});
}

void AccountAuthMgr::OnLogoutSuccess() {
    GameClient& client = GameClient::Instance();
    // Switched off first, so that the shutdown below is not treated as a lost connection.
    client.SetWatchReconnect(false);
    // The server's answer can lead here before the timer has fired; without this the logout would
    // run a second time.
    GameTimerMgr::Instance().DestroyTimer(m_autoTimer);
    // The room is left while the client's data and the connection still exist.
    if (BattleSys::Instance().CurrBattleRoom()) BattleSys::Instance().LeaveRoom();
    // Before the connection ends: the login window that opens here would log in by itself without one.
    DataCenterSys::Instance().CleanClientData();
    DataCenterSys::Instance().CurrAccount().Reset();
    m_currObj = nullptr;
    client.Shutdown(false);
    // Sent last, so that listeners find the account gone and the connection shut down.
    GameEvent::Get<ILoginUI>()->OnAuthLogout();
}
