/*
 * Reacts to the account layer, the login events and the back key, and moves the player on from
 * there. After authentication it loads the terms or the notice, then the server list, and starts a
 * timer that reloads the list until the account login is through, fails or is logged out. A player
 * with a role goes on to the role's login, one without to role creation. Web answers arrive later
 * through callbacks, so m_needCloseNotify holds back a notice that is no longer wanted. Quitting
 * logs out first if the client has entered.
 */
#include "LoginSys.h"

#include "DataCenterSys.h"
#include "LoginSaveData.h"
#include "LoginShareData.h"
#include "QuickAuthSaveData.h"
#include "core/BaseConfigInfo.h"
#include "core/ClientSaveData.h"
#include "core/DJson.h"
#include "core/DLogger.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "core/VyxUtil.h"
#include "engine/Number.h"
#include "engine/Preferences.h"
#include "events/ICommUI.h"
#include "events/ILoginUI.h"
#include "net/DHttpRequest.h"
#include "net/GameClient.h"
#include "net/HttpRequestUrl.h"
#include "platform/DCrashReport.h"
#include "platform/DPlatform.h"
#include "platform/DVyxLib.h"
#include "platform/DWebView.h"
#include "platform/PlatformConfigMgr.h"
#include "platform/SDKCallback.h"
#include "startup/PexaStartParamData.h"
#include "ui/ConfirmParam.h"
#include "ui/UISys.h"

using engine::Preferences;

namespace {

constexpr const char *kFirstOpen = "IsFirstOpenUserPrivacy", *kAgrees = "SetAgreeUserPrivacy", *kAutoLogin = "testAutoLogin";

// None, with a line in the log, for an answer that is no JSON.
DJsonData Read(const std::string& text) {
    DJsonData json = DJson::Deserialize(text);
    // The whole text goes to the log, so an answer that may hold a token must not be read through
    // here.
    if (!json) DLogger::Error("parse json failed: {0}", text);
    return json;
}

}  // namespace

LoginSys::LoginSys() {
    GameEvent::AddListener(ILoginUI_Event::OnAuthSuccess, {this, &LoginSys::OnAuthSuccess});
    GameEvent::AddListener(ILoginUI_Event::OnAuthFailed, {this, &LoginSys::StopCheckSvrTimer});
    GameEvent::AddListener(ILoginUI_Event::OnAuthLogout, {this, &LoginSys::StopCheckSvrTimer});
    GameEvent::AddListener(ILoginUI_Event::OnAccountLoginOK, {this, &LoginSys::OnActLoginOK});
    SDKCallback::LoginSuccessAction.Add({this, &LoginSys::OnSDKLoginSuccess});
    SDKCallback::LoginCancelAction.Add({this, &LoginSys::OnSDKLoginCancel});
    SDKCallback::GameLogoutAction.Add({this, &LoginSys::OnGameLogout});
    SDKCallback::ExitAction.Add({this, &LoginSys::OnExit});
    SDKCallback::BackBtnClickAction.Add({this, &LoginSys::BackBtnOnClick});
    SDKCallback::UpgradeAction.Add({this, &LoginSys::OnUpgrade});
    ReadCommandLine();
}

std::vector<std::string> LoginSys::GetPCLoginParams() { return DPlatform::GetCommandLineArgs(); }

void LoginSys::ReadCommandLine() {
    const std::vector<std::string> arguments = GetPCLoginParams();
    std::int32_t world = 0;
    // The size is tested before the arguments are touched, and nothing is stored unless server and
    // account are both there. "12 bob" selects server 12 and account bob with an empty password;
    // "bob 12" changes nothing.
    if (!VyxPlatform::IsPcPlatform() || arguments.size() < 2 || !engine::ReadNumber(arguments[0], world) || arguments[1].empty()) return;
    m_isPCAutoLogin = true;
    auto& account = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
    account.m_uuid = arguments[1];
    account.m_pwd = arguments.size() > 2 ? arguments[2] : "";
    ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginSvrId = world;
}

void LoginSys::OnAuthSuccess() {
    // An automatic login skips both windows. Otherwise one of the two is loaded: the terms, if
    // they are still unopened and this build asks for them, else the notice.
    if (!m_isPCAutoLogin) IsFirstOpenUserPrivacy() && CheckNeedUserPrivacy() ? LoadUserPrivacy() : LoadNotify(true);
    DataCenterSys::Instance().DirMgr().LoadDir(true, true);
    StartCheckSvrTimer();
}

void LoginSys::StartCheckSvrTimer() {
    constexpr float kInterval = 120;
    // Ends the earlier timer first, so that authenticating twice does not leave two.
    StopCheckSvrTimer();
    GameTimerMgr::Instance().CreateLoopTimer(m_refreshSvrTimer, "loginSys", kInterval, {this, &LoginSys::RefreshSvr});
}
void LoginSys::StopCheckSvrTimer() { GameTimerMgr::Instance().DestroyTimer(m_refreshSvrTimer); }
void LoginSys::RefreshSvr() {
    if (!PexaStartParamData::fromGrayUpdate) DataCenterSys::Instance().DirMgr().LoadDir(false, false);
}

void LoginSys::OnActLoginOK(bool haveRole, std::uint64_t roleID) {
    StopCheckSvrTimer();
    if (haveRole) return LoginShareData::Instance().ReqRoleLogin(roleID);
    // Comes before the creation window is shown, so that no notice, open or still loading, gets in
    // its way.
    CancelLoadNotify();
    GameEvent::Get<ILoginUI>()->ShowCreateRoleUI();
}

void LoginSys::OnRoleLogin() {
    m_isOpenNotice = false;
    CancelLoadNotify();
}

// ---- notice, terms, stop reason

void LoginSys::LoadNotify(bool isLogin, bool isAsked) {
    // Withdraws an earlier cancel; from here on CancelLoadNotify can stop this request's answer.
    m_needCloseNotify = false;
    HttpRequestUrl url(PlatformConfigMgr::Instance().NoticeUrl());
    url.AddParam("cid", DVyxLib::GetChannelName());
    url.AddParam("ver", BaseConfigInfo::Version());
    url.AddParam("real_channel", DVyxLib::GetStatisticsName());
    // isLogin and isAsked are copied into the callback, because the answer may come after this
    // call has returned.
    DHttpRequest::Request(url.UrlFullPath(), {this, [=, this](CSMsgResult result, const std::string& text) { OnNotify(result, text, isLogin, isAsked); }});
}

void LoginSys::OnNotify(CSMsgResult result, const std::string& text, bool isLogin, bool isAsked) {
    constexpr std::int32_t kTextNotReached = 20020019;
    // A failed load is told to a player who asked for the notice; otherwise it passes in silence.
    if (result != CSMsgResult::NoError) return isAsked ? UISys::Mgr().ShowTipMsg(kTextNotReached) : void();
    const DJsonData answer = Read(text);
    if (!answer) return;
    const DJsonData list = answer.GetJsonDataByKey("list");
    if (!list) return DLogger::Error("no list");
    if (m_needCloseNotify) return;
    const DJsonData first = list.GetJsonDataByIndex(0);
    if (!first) return DLogger::Error("公告数组为空");
    GameEvent::Get<ILoginUI>()->ShowNotifyUI(first.GetStringDataByKey("title"), first.GetStringDataByKey("url"), isLogin);
}

void LoginSys::CancelLoadNotify() {
    // The flag stops an answer that is still to come, the event closes a window that is already
    // open.
    m_needCloseNotify = true;
    GameEvent::Get<ILoginUI>()->CloseNotifyUI();
}

void LoginSys::LoadUserPrivacy() { DHttpRequest::Request(PlatformConfigMgr::Instance().UserPrivacyPath(), {this, &LoginSys::OnUserPrivacy}); }

void LoginSys::OnUserPrivacy(CSMsgResult result, std::string text) {
    // A failed request and an unreadable answer both end as an empty value, so one test serves for
    // the two.
    const DJsonData answer = result == CSMsgResult::NoError ? Read(text) : nullptr;
    if (!answer) return;
    const std::string url = answer.GetStringDataByKey("content_url");
    if (url.empty()) return DLogger::Error("url is null ");
    GameEvent::Get<ILoginUI>()->ShowUserPrivacyUI(answer.GetStringDataByKey("title"), url);
}

// Stored the other way round: 1 means already opened, so 0 reads as the first time.
bool LoginSys::IsFirstOpenUserPrivacy() { return Preferences::Integer(kFirstOpen) == 0; }
void LoginSys::SetFirstOpenUserPrivacy(bool isFirst) { Preferences::SetInteger(kFirstOpen, !isFirst); }
bool LoginSys::IsAgreeUserPrivacy() { return Preferences::Integer(kAgrees) == 1; }
void LoginSys::SetAgreeUserPrivacy(bool agrees) { Preferences::SetInteger(kAgrees, agrees); }

bool LoginSys::CheckNeedUserPrivacy() {
    const LocalAreaType area = BaseConfigInfo::LocalAreaType;
    // The area is asked before the platform: iOS in JP needs no consent here, iOS outside these
    // three areas does.
    if (area == LocalAreaType::TW || area == LocalAreaType::JP || area == LocalAreaType::VN) return false;
    return VyxPlatform::IsIosPlatform() || VyxPlatform::IsPcOrEditorPlatform() || VyxPlatform::IsSDKVersion();
}

void LoginSys::RequestServerStopReason(std::int32_t worldId) {
    HttpRequestUrl url(PlatformConfigMgr::Instance().StopReasonPath());
    url.AddParam("worldid", std::to_string(worldId));
    DHttpRequest::Request(url.UrlFullPath(), {this, &LoginSys::OnStopReason});
}

void LoginSys::OnStopReason(CSMsgResult result, std::string text) {
    // Read is not used: a bad answer leaves no line in the log from here, and the player gets the
    // general text instead of the reason.
    const DJsonData answer = result == CSMsgResult::NoError ? DJson::Deserialize(text) : nullptr;
    if (answer) UISys::Mgr().ShowTipMsg(answer.GetStringDataByKey("stop_reason"));
    else UISys::Mgr().ShowTipMsg(ID_TEXT_SELECT_SERVER_DOWN);
}

// ---- the publisher's account layer, and the phone's keys

void LoginSys::OnSDKLoginSuccess(std::string text) {
    if (const DJsonData answer = DJson::Deserialize(text)) return DataCenterSys::Instance().AuthMgr().RequestAuth(answer);
    constexpr const char* kMessage = "the account layer's login answer is no JSON";  // its text may hold a token
    DLogger::Warning(kMessage);
    DCrashReport::ReportException("AuthFailed", kMessage, "");
}

void LoginSys::OnSDKLoginCancel(std::string text) {
    UISys::Mgr().ShowTipMsg(ID_TIPS_PLATFORM_AUTH_FAIL, text);
    StopCheckSvrTimer();
}

void LoginSys::OnGameLogout() {
    DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
    StopCheckSvrTimer();
}

void LoginSys::OnUpgrade() {
    constexpr std::int32_t kUpgrade = 22;
    DVyxLib::DealMessage(kUpgrade, "");
}

void LoginSys::BackBtnOnClick() {
    const engine::Ref<UIWindow> top = UISys::Mgr().GetTopWindowOfPlayer();
    // The top window has the first say. If it does not use the key, an ordinary window is closed;
    // with GameMainUI, a fixed window or none on top, the key means leaving the program.
    if (top && top->OnBackKey()) return;
    if (top && top != UISys::Mgr().GetUIWindowByType("GameMainUI") && !top->IsFixedUI()) {
        DWebView::CloseWebView();
        top->Close();
    } else if (VyxPlatform::IsSDKVersion()) {
        DVyxLib::ExitGame();
    } else {
        OnExit(true);
    }
}

// ---- the end

void LoginSys::OnExit(bool askFirst) {
    if (!askFirst) return DoQuit();
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto question = std::make_shared<ConfirmParam>();
    question->m_title = texts.GetText(ID_LABEL_COMM_TIP);
    question->m_content = texts.GetText(ID_LABEL_LOGIN_EXIT_GAME);
    question->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    // The question carries no other callback, so a refusal starts nothing here.
    question->m_confirmCallback = {this, &LoginSys::DoQuit};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(question);
}

void LoginSys::DoQuit() {
    GameClient& client = GameClient::Instance();
    // Without an entered session there is no logout to send.
    if (!client.IsEntered()) return VyxPlatform::QuitGame();
    constexpr float kPatience = 2;  // with a silent server
    client.SendCSMsg(net::CSActLogoutReq{}, {this, &LoginSys::OnQuitAnswer});
    // Set beside the request, not after its answer: a good answer after half a second quits then,
    // and without one the program ends after two seconds.
    GameTimerMgr::Instance().CreateUnscaleOnceTimer("quit", kPatience, {this, [] { VyxPlatform::QuitGame(); }});
}

void LoginSys::OnQuitAnswer(CSMsgResult result, std::shared_ptr<const net::CSActLogoutRes> msg) {
    // No quitting on an error: the timer from DoQuit is already running and does it.
    if (VyxUtil::CheckHaveError(result, msg)) return;
    GameClient::Instance().Shutdown(false);
    VyxPlatform::QuitGame();
}

// An SDK version ignores even a stored 1. A missing value counts as -1, which is off.
bool LoginSys::IsTestAutoLogin() { return !VyxPlatform::IsSDKVersion() && Preferences::Integer(kAutoLogin, -1) == 1; }
void LoginSys::SetTestAutoLogin(bool on) {
    if (!VyxPlatform::IsSDKVersion()) Preferences::SetInteger(kAutoLogin, on);
}
