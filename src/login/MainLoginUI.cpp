/*
 * Takes the player from the opened window into a server. The timer set in OnCreate and the start
 * button both lead to OnAutoLogin, which authenticates first and calls EnterWorld once that has
 * succeeded. When the server list has loaded, OnDirLoadSuccess reveals the server button and may
 * press start on the player's behalf. EnterWorld then starts the game, asks about a version
 * change, or asks the server why it is not running. Notices that arrive while the list is loading
 * wait in m_waitingNotice until it is known whether the player stays.
 */
#include "MainLoginUI.h"

#include "DataCenterSys.h"
#include "GameNotifyUI.h"
#include "LoginSaveData.h"
#include "LoginSys.h"
#include "QuickAuthSaveData.h"
#include "ServerSelectorUI.h"
#include "core/BaseConfigInfo.h"
#include "core/ClientSaveData.h"
#include "core/DLogger.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Toggle.h"
#include "events/ICommUI.h"
#include "events/ILoginUI.h"
#include "net/GameClient.h"
#include "platform/DEventLogReport.h"
#include "platform/DVyxLib.h"
#include "platform/DWebView.h"
#include "resources/DResources.h"
#include "startup/PexaStartParamData.h"
#include "ui/AudioSys.h"
#include "ui/ConfirmParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationManager.h"
#include "ui/ReleaseSpriteLoader.h"
#include "ui/UIEffectHelper.h"
#include "ui/UISys.h"

static const RegisterWindow<MainLoginUI> registered;

// Either source can demand consent. It is asked afresh on each use, once to show the block and
// again at the start button.
static bool MustAgree() { return DVyxLib::NeedShowUserPrivcy() || LoginSys::CheckNeedUserPrivacy(); }

// BindMemberProperty and OnCreate use these fields without checking them, so they have to be bound
// by then.
void MainLoginUI::ScriptGenerator() {
    Bind(m_tfLoadingEffBg, "ImgBg/m_tfLoadingEffBg");
    BindClick("m_btnStart", &MainLoginUI::OnClickLogin);
    Bind(m_textSrvName, "m_btnSelectSrv/m_textSrvName");
    Bind(m_imgSrvState, "m_btnSelectSrv/m_imgSrvState");
    Bind(m_textSrvState, "m_btnSelectSrv/m_textSrvState");
    Bind(m_textVersion, "textVersion/m_textVersion");
    BindClick(m_btnSelectSrv, "m_btnSelectSrv", &MainLoginUI::OnClickSelectWorld);
    Bind(m_imgLogo, "m_imgLogo");
    Bind(m_textBottom, "imgBottom/m_textBottom");
    Bind(m_imgBg, "ImgBg/m_imgBg");
    BindClick(m_btnSwitchAccount, "m_btnSwitchAccount", &MainLoginUI::OnClickSwitchAct);
    BindClick("m_btnNotify", &MainLoginUI::OnClickNotify);
}

void MainLoginUI::BindMemberProperty() {
    // The button also serves as a sign that the server list has arrived: OnDirLoadSuccess shows
    // it, OnAuthLogout hides it, and ShowNotifyUI reads it.
    m_btnSelectSrv->Owner().SetActive(false);
    m_btnSwitchAccount->Owner().SetActive(DVyxLib::SupportSwitchAccount());
    m_accountLogin = CreateWidget<AccountLoginWidget>("SwitchActFrame", false);
    BindPrivacy();
}

void MainLoginUI::BindPrivacy() {
    const Ref<Node> block = FindChild("userPrivcy");
    // On this return and the one below, m_userPrivacyToggle stays null, which SetAgreeUserPrivacy
    // allows for.
    if (!block) return;
    // Read before the block may be skipped, because OnClickLogin asks MustAgree again and then
    // relies on this flag.
    m_agreedUserPrivcy = LoginSys::IsAgreeUserPrivacy();
    const bool mustAgree = MustAgree();
    block->SetActive(mustAgree);
    if (!mustAgree) return;
    Ref<Button> user, privacy;
    BindClick(user, "userPrivcy/m_goContainer/m_goUser/m_btnYonghu", &MainLoginUI::OnClickUser);
    BindClick(privacy, "userPrivcy/m_goContainer/m_goYinsi/m_btnYinsi", &MainLoginUI::OnClickPrivacy);
    Bind(m_goContainer, "userPrivcy/m_goContainer");
    Bind(m_userPrivacyToggle, "userPrivcy/m_goContainer/m_toggle");
    // Set silently and before the listener is added, so showing the stored answer does not count
    // as a new answer.
    m_userPrivacyToggle->SetIsOnSilently(m_agreedUserPrivcy);
    m_userPrivacyToggle->OnChanged().Add({this, &MainLoginUI::OnAgreeChanged});
    engine::Layout::Rebuild(m_goContainer);
}

// Keeps both copies in step: the member is what OnClickLogin tests, and LoginSys is what
// BindPrivacy asks when a window is built.
void MainLoginUI::OnAgreeChanged(bool agrees) {
    m_agreedUserPrivcy = agrees;
    LoginSys::SetAgreeUserPrivacy(agrees);
}

void MainLoginUI::RegisterEvent() {
    AddUIEvent(ILoginUI_Event::OnLoadDirSuccess, {this, &MainLoginUI::OnDirLoadSuccess});
    AddUIEvent(ILoginUI_Event::OnCurrDirChanged, {this, &MainLoginUI::RefreshSrvInfo});
    AddUIEvent(ILoginUI_Event::ShowNotifyUI, {this, &MainLoginUI::ShowNotifyUI});
    AddUIEvent(ILoginUI_Event::OnAuthFailed, {this, &MainLoginUI::OnAuthFailed});
    AddUIEvent(ILoginUI_Event::OnAuthLogout, {this, &MainLoginUI::OnAuthLogout});
    AddUIEvent(ILoginUI_Event::SetAgreeUserPrivacy, {this, &MainLoginUI::SetAgreeUserPrivacy});
}

void MainLoginUI::OnCreate() {
    constexpr std::uint32_t kEffLogin = 46;
    constexpr float kMoment = 0.2f;
    UIEffectHelper::CreateUIEffectGoById(kEffLogin, m_tfLoadingEffBg, true);
    RefreshSrvInfo();
    // The timer is made only while the client has not entered a server; otherwise m_autoLoginTimer
    // stays empty and the player starts by hand.
    if (!GameClient::Instance().IsEntered())
        m_autoLoginTimer = GameTimerMgr::Instance().CreateOnceTimer("auto login", kMoment, {this, &MainLoginUI::OnAutoLogin});
    ShowPictures();

    const LocalizationManager& languages = LocalizationManager::Instance();
    m_textVersion->SetText(BaseConfigInfo::DisplayVersion());
    // m_textBottom lies under this node, so the text set below is not seen when several languages
    // are in use.
    if (languages.IsMulitLanguage()) FindChild("imgBottom")->SetActive(false);
    // This node may be absent from the layout, hence the test.
    if (const Ref<Node> twelve = FindChild("m_goTwelveAdd")) twelve->SetActive(languages.CurrentLanguageType() == ResDef::RES_LANGUAGE_TYPE_VN);
    m_textBottom->SetText(
        TextConfigMgr::Instance().GetText(VyxPlatform::IsHuaWeiChannel() ? ID_LABEL_MAINLOGINUI_BOTTOM_HUAWEI_TIP : ID_LABEL_MAINLOGINUI_BOTTOM_NORMAL_TIP));
}

// Each picture's node is active only if the helper reports that it set the picture, so no empty
// image is left on the screen.
void MainLoginUI::ShowPictures() {
    using Helper = UIReleaseTextureHelper;
    m_imgLogo->Owner().SetActive(Helper::SetReleaseLogo(m_imgLogo, Helper::LOGO_TEXTURE_NAME, true));
    const bool hasGround = Helper::SetReleaseLogo(m_imgBg, Helper::LOGIN_TEXTURE_NAME);
    m_imgBg->Owner().SetActive(hasGround);
    if (hasGround)
        for (const Ref<Node>& effect : m_bgEffectList) effect->SetActive(false);
}

void MainLoginUI::OnVisible() {
    constexpr std::uint32_t kMusic = 1;
    AudioSys::GameMgr().PlayUiBgm(kMusic);
    AudioSys::GameMgr().InitVolume();
}

void MainLoginUI::OnDestroy() {
    // Covers a window that closes before the timer has fired; OnAutoLogin drops the timer in the
    // other case.
    GameTimerMgr::Instance().DestroyTimer(m_autoLoginTimer);
    DWebView::CloseWebView();
}

void MainLoginUI::RefreshSrvInfo() {
    const WorldDirMgr& servers = DataCenterSys::Instance().DirMgr();
    const WorldInfoPtr world = servers.GetWorldInfo(servers.SelectWorldId());
    // With no known server chosen, the labels keep what they showed before.
    if (!world) return;
    m_textSrvState->SetText(world->StateText());
    DSpriteHelper::SetSprite(m_imgSrvState, world->StateIconName());
    m_textSrvName->SetText(world->name);
}

// ---- on the way into a server

void MainLoginUI::OnAutoLogin() {
    // The start button can get here before the timer fires. Dropping the timer first keeps it from
    // starting a second attempt.
    GameTimerMgr::Instance().DestroyTimer(m_autoLoginTimer);
    // An authenticated player goes straight to the server. Otherwise SDK builds leave the login to
    // the platform, and the rest try the saved account.
    if (DataCenterSys::Instance().AuthMgr().IsAuthSuccess()) EnterWorld();
    else if (VyxPlatform::IsSDKVersion()) DVyxLib::Login();
    else StartAuth();
}

// Without a saved uuid the form opens in every case. With a uuid but no password it opens too,
// unless IsPCAutoLogin holds; then the request goes out with the empty password.
void MainLoginUI::StartAuth() {
    const auto& saved = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
    // Without a password, which the phone may have forgotten, the player is asked rather than refused.
    if (saved.m_uuid.empty() || (saved.m_pwd.empty() && !LoginSys::Instance().IsPCAutoLogin())) return ShowAccountLogin();
    DataCenterSys::Instance().AuthMgr().RequestAuth(saved.m_uuid, saved.m_pwd);
}

// Only the branch that calls StartLoginGame leaves without reporting a failed entry. The branch
// for an unknown server reports it itself before it returns, and the others fall through to the
// report at the end.
void MainLoginUI::EnterWorld() {
    const WorldDirMgr& servers = DataCenterSys::Instance().DirMgr();
    const WorldInfoPtr world = servers.GetWorldInfo(servers.SelectWorldId());
    if (!world) {
        DEventLogReport::FailEnterServer();
        return DataCenterSys::Instance().DirMgr().LoadMissingDir();
    }
    // An empty result and UPDATE_NONE are different answers. With UPDATE_NONE both version
    // branches are skipped, even if IsForbidEnterOtherWorld holds, and a running server is
    // entered. With an empty result that ban leads to the question about going back to the other
    // version.
    const std::optional<AssetVerInfo> update = servers.CheckNeedGrayUpdate(world->world_id);
    if (update && update->m_updateType != AssetUpdateType::UPDATE_NONE) {
        ShowUpdateConfirm(*update, true);
    } else if (!update && servers.IsForbidEnterOtherWorld()) {
        ShowUpdateConfirm(servers.GetCurrGrayDownVerInfo(), false);
    } else if (world->Is(WorldInfo::kRun)) {
        return DataCenterSys::Instance().StartLoginGame();
    } else {
        // The server is known but not running, so the player gets no entry and the reason is
        // requested instead.
        LoginSys::Instance().RequestServerStopReason(world->world_id);
    }
    DEventLogReport::FailEnterServer();
}

// Only UPDATE_ASSET and UPDATE_PROGRAME get as far as the question. An error shows its own
// message, and anything else, UPDATE_NONE included, is merely logged. The flag up picks the
// wording here and the log text in StartUpdate.
void MainLoginUI::ShowUpdateConfirm(const AssetVerInfo& version, bool up) {
    const AssetUpdateType type = version.m_updateType;
    DLogger::Error("gray update: {0}", type);
    if (type == AssetUpdateType::UPDATE_ERROR) return UISys::Mgr().ShowTipMsg(version.m_err);
    if (type != AssetUpdateType::UPDATE_ASSET && type != AssetUpdateType::UPDATE_PROGRAME) return DLogger::Warning("invalid update type: {0}", type);

    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto question = std::make_shared<ConfirmParam>();
    question->m_title = texts.GetText(ID_LABEL_COMM_TIP);
    question->m_content = texts.GetText(up ? ID_TIPS_GRAY_UPDATE_CONTENT : ID_TIPS_GRAY_UPDATE_OLD_CONTENT);
    question->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    // The version is captured by value, because the answer comes after this call has ended and the
    // reference may no longer be valid.
    question->m_confirmCallback = {this, [version, up] { StartUpdate(version, up); }};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(question);
}

void MainLoginUI::StartUpdate(const AssetVerInfo& version, bool up) {
    auto& saved = ClientSaveData::Instance().GetSaveData<LoginSaveData>();  // the restart finds this server chosen
    saved.m_lastLoginSvrId = DataCenterSys::Instance().DirMgr().SelectWorldId();
    saved.Save();
    // These are static, so they outlast this window, and they are set before the scene is loaded
    // so that they are in place when it starts.
    PexaStartParamData::fromGrayUpdate = true;
    PexaStartParamData::grayVerInfo = version;
    DLogger::Warning("start gray {0} version: {1}", up ? "up" : "down", version.m_assetUrl);
    DResources::LoadScene("SceneRelease", false);
    UISys::Mgr().CloseAllWindow(true);
}

// Decides whether the player stays at this window or goes on. Going on needs a list that came from
// a login, a single server or the test login, and a chosen server that is both open and running.
// With three servers and no test login, the player stays to choose.
void MainLoginUI::OnDirLoadSuccess(bool fromAuthLogin) {
    RefreshSrvInfo();
    m_btnSelectSrv->Owner().SetActive(true);
    if (LoginSys::Instance().IsPCAutoLogin()) return OnClickLogin();
    const WorldDirMgr& servers = DataCenterSys::Instance().DirMgr();
    const WorldInfoPtr world = servers.GetWorldInfo(servers.SelectWorldId());
    const bool goesOn = fromAuthLogin && (servers.worldList().size() == 1 || LoginSys::IsTestAutoLogin());
    // Taking the notice out empties the store, so it is shown once at most and dropped if the
    // player goes on.
    const Notice notice = std::exchange(m_waitingNotice, {});
    if (!goesOn || !world || !world->Is(WorldInfo::kOpen) || !world->Is(WorldInfo::kRun)) {
        // This opens the window rather than storing the notice again, because the server button
        // was made active above.
        if (!notice.url.empty()) ShowNotifyUI(notice.title, notice.url, true);
        return;
    }
    LoginSys::Instance().CancelLoadNotify();  // nobody could read it on the way in
    OnClickLogin();
}

// ---- buttons

void MainLoginUI::OnClickLogin() {
    // Consent is tested only where it is demanded, and IsPCAutoLogin passes without it. A refusal
    // returns before the start of an entry is reported.
    if (MustAgree() && !m_agreedUserPrivcy && !LoginSys::Instance().IsPCAutoLogin()) return UISys::Mgr().ShowTipMsg(ID_TIPS_AGREE_USER_AND_PRIVACY_AGREEMENT);
    DEventLogReport::StartEnterServer();
    OnAutoLogin();
}

bool MainLoginUI::OnBackKey() {
    // False also covers the time before the widget has been created, when there is nothing to
    // close.
    if (!m_accountLogin || !m_accountLogin->Visible()) return false;
    m_accountLogin->Show(false);
    return true;
}

void MainLoginUI::OnClickSwitchAct() {
    constexpr std::int32_t kSwitchTaiwan = 13, kSwitchAmerica = 29;  // messages to the account layer
    // The first two branches are for builds without the SDK: a player who is not logged in gets
    // the form, one who is gets logged out. The later ones are therefore reached only with the
    // SDK, where the area decides which call is made.
    if (!VyxPlatform::IsSDKVersion() && !DataCenterSys::Instance().AuthMgr().IsAuthSuccess()) ShowAccountLogin();
    else if (!VyxPlatform::IsSDKVersion()) DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
    else if (BaseConfigInfo::LocalAreaType == LocalAreaType::US) DVyxLib::DealMessage(kSwitchAmerica, "");
    else if (BaseConfigInfo::LocalAreaType == LocalAreaType::TW) DVyxLib::DealMessage(kSwitchTaiwan, "");
    else DVyxLib::GameToPlatformLogout();
}

void MainLoginUI::OnClickSelectWorld() {
    // With a single server there is nothing to choose, so the click has no effect.
    if (DataCenterSys::Instance().DirMgr().worldList().size() > 1) UISys::Mgr().ShowWindow<ServerSelectorUI>();
}

void MainLoginUI::OnClickNotify() {
    // ShowNotifyUI drops login notices while the account form is open, so none is requested then.
    if (!m_accountLogin->Visible()) LoginSys::Instance().LoadNotify(true, true);
}

void MainLoginUI::ShowTerms(const char* which) {
    // The platform's view comes first and can tell the two texts apart. LoadUserPrivacy is not
    // given which one was clicked, so both buttons do the same there.
    if (DVyxLib::NeedShowUserPrivcy()) DVyxLib::ShowUserPrivcyView(which);
    else if (LoginSys::CheckNeedUserPrivacy()) LoginSys::Instance().LoadUserPrivacy();
}

// ---- events

void MainLoginUI::ShowNotifyUI(std::string title, std::string contentUrl, bool isLogin) {
    // Notices without isLogin belong to LoginUIController. Those that arrive while the account
    // form is open are dropped, not kept for later.
    if (!isLogin || m_accountLogin->Visible()) return;
    // The list of servers decides whether the player stays to read it.
    const bool isOnTheWay = !m_btnSelectSrv->Owner().Active() && DataCenterSys::Instance().DirMgr().IsLoading();
    // A second notice that arrives while the list is loading replaces the first; only one is kept.
    if (isOnTheWay) m_waitingNotice = {std::move(title), std::move(contentUrl)};
    else UISys::Mgr().ShowWindow<GameNotifyUI>()->Init(title, contentUrl);
}

void MainLoginUI::OnAuthFailed() {
    // With the SDK there is no form of ours to ask again.
    if (!VyxPlatform::IsSDKVersion()) m_accountLogin->AskAgain();
}

void MainLoginUI::OnAuthLogout() {
    // A notice kept for the last login must not turn up after the next one.
    m_waitingNotice = {};
    m_btnSelectSrv->Owner().SetActive(false);
    // An open notice is not covered by the form; the player can still reach it through the start
    // button.
    if (!VyxPlatform::IsSDKVersion() && !UISys::Mgr().GetWindow<GameNotifyUI>()) ShowAccountLogin();
}

void MainLoginUI::SetAgreeUserPrivacy(bool agree) {
    m_agreedUserPrivcy = agree;
    // The flag above is set even when BindPrivacy made no toggle.
    if (m_userPrivacyToggle) m_userPrivacyToggle->SetIsOn(agree);
}
