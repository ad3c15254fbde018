/*
 * Takes the player from the first scene to the main scene. Start sets up the platform libraries
 * and Begin picks one of two routes: the usual start, or the staged update that a chosen server
 * asked for. The usual route prepares the packed content, reads the local version, asks for a
 * newer one and then enters the game, updates bundles or offers a new program. Both routes share
 * ContinueDownloadAb, which ends in a restart or in the main scene. Most failures end in a dialog
 * whose retry runs Begin again, so each step must bear being repeated.
 */
#include "PexaStartup.h"

#include "AssetBundleConfig.h"
#include "AssetBundlePrepare.h"
#include "AssetUpdater.h"
#include "AssetVersionMgr.h"
#include "CdnDownMgr.h"
#include "ObbMgr.h"
#include "PexaStartParamData.h"
#include "ReleaseUtil.h"
#include "StartupTextConfigMgr.h"
#include "core/GameTickWatcher.h"
#include "engine/Loop.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/TextAsset.h"
#include "platform/BaseLibMgr.h"
#include "platform/DCrashReport.h"
#include "platform/DVyxLib.h"
#include "platform/EventLogReport.h"
#include "platform/SDKCallback.h"
#include "platform/VyxLib.h"
#include "platform/VyxNativeMgr.h"
#include "platform/VyxSdkListener.h"
#include "resources/AssetBundleUtil.h"
#include "resources/EngineSceneLoader.h"
#include "resources/ResourceStart.h"
#include "resources/XResource.h"
#include "ui/ReleaseSpriteLoader.h"

using engine::Paths;

static const engine::RegisterComponent<PexaStartup> registered;

namespace {

constexpr const char* kStartScene = "SceneMain";

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return StartupTextConfigMgr::Instance().GetText(id, args...); }
template <class... Args> void ReportEvent(const char* name, const Args&... args) { EventLogReport::Instance().ReportEvent(name, args...); }
AssetVersionMgr& Versions() { return AssetVersionMgr::Instance(); }
AssetBundlePrepare& Preparation() { return *AssetBundlePrepare::Instance(); }

void LogFolders() {
    BLogger::Info("******dataPath: {0}", Paths::Package());
    BLogger::Info("******streamingAssetsPath:{0}", Paths::Streaming());
    BLogger::Info("******temporaryCachePath:{0}", Paths::Cache());
    BLogger::Info("******persistentDataPath:{0}", Paths::Persistent());
    BLogger::Info("******asset bundle dir: {0}", AssetBundleUtil::GetExternAssetBundleDir());
    BLogger::Info("******storage free space:{0}", ReleaseUtil::GetStorageFreeSpace());
}

}  // namespace

void PexaStartup::Start() {
    VyxSdkListener::Init();
    VyxNativeMgr::Init();
    BaseLibMgr::InitLib();
    Versions().Init();
    AssetBundleConfig::InitConfig(true);
    LogFolders();
    ReportEvent("event_startup");
    // Without a data folder the start ends here: Begin is not called, and the dialog has a single
    // button, which quits.
    if (ReleaseUtil::GetDataDir().empty()) {
        ReportEvent("event_fail_startup", "find sdcard failed");
        return ShowConfirm(Text(ID_STARTUP_FIND_SDCARD_FAILD), false, {this, [] { VyxLib::DoQuit(); }});
    }
    UIReleaseTextureHelper::SetReleaseLogo(Owner().Get<engine::Image>("Logo"), UIReleaseTextureHelper::LOGO_TEXTURE_NAME);
    UIReleaseTextureHelper::SetReleaseLogo(Owner().Get<engine::Image>("Background1"), UIReleaseTextureHelper::START_TEXTURE_NAME);
    // The usual route shows the version only after ReadBaseInfo. The staged route does not pass
    // through there, so its label is filled here.
    if (PexaStartParamData::fromGrayUpdate) ShowVersion();
    Begin();
}

// Also the target of the retry button. It starts the chosen route from its beginning and does not
// resume at the step that failed.
void PexaStartup::Begin() {
    if (PexaStartParamData::fromGrayUpdate)
        engine::StartRoutine(this, "staged update", [this] { return CrtUpdateFromGrayUpdate(PexaStartParamData::grayVerInfo); });
    else engine::StartRoutine(this, "start", [this] { return GameStartup(); });
}

engine::Routine PexaStartup::GameStartup() {
    ShowProgressBar(false);
    ShowText(Text(ID_STARTUP_GAME_ETNERING));
    m_labelVersion->SetText("");
    co_await Preparation().CheckNeedPrepare();
    // Another scene is being loaded by now, so nothing more may be started on this screen.
    if (LeavesForDownload()) co_return;
    co_await Prepare();
    // Checked before ReadBaseInfo, so that the version is not read after a failed preparation.
    if (Preparation().IsHaveErr()) co_return ShowRetry(ID_STARTUP_PREPARE_FAILED, Preparation().error());
    Versions().ReadBaseInfo();
    if (Versions().haveErr()) {
        // A retry runs GameStartup from the top and goes through the preparation again, so the
        // preparation is told to forget before the player is asked.
        Preparation().Forget();
        co_return ShowRetry(ID_STARTUP_ASSETVER_INIT_FAILED, Versions().error());
    }

    // The crash report and the version label both take the asset version, so they wait until
    // ReadBaseInfo has succeeded.
    DCrashReport::Init(DVyxLib::GetChannelName(), AssetVersionMgr::assetVersion());
    ShowVersion();
    ReportEvent("event_start_check_ver");
    StartTickTitle(Text(ID_STARTUP_CHECK_UPDATE));
    co_await AssetUpdater::Instance()->CheckUpdate(false, this);
    StopTickTitle();
    ReportEvent("event_end_check_ver");
    const std::optional<AssetVerInfo> version = AssetUpdater::Instance()->svrVerInfo();
    // No value means that the check itself brought no answer. An answer that reports an error has
    // a value and is handled by UPDATE_ERROR below, with the text it carries.
    if (!version) {
        ReportEvent("event_fail_check_ver", Versions().error());
        co_return ShowRetry(ID_STARTUP_CHECK_VERSION_FAILED, Versions().error());
    }
    // Set before the switch, so that it holds on every way out, including the direct entry into
    // the game.
    BaseConfigInfo::Area = version->m_area;
    switch (version->m_updateType) {
        case AssetUpdateType::UPDATE_NONE: co_return StartEnterGameScene();
        case AssetUpdateType::UPDATE_ASSET: co_await FindUpdate(*version); break;
        case AssetUpdateType::UPDATE_PROGRAME: AskBeforeProgram(*version); break;
        case AssetUpdateType::UPDATE_ERROR: AskToRetry(version->m_err); break;
        // A type without a case is shown by its number and can be retried, so an unexpected answer
        // does not leave the screen without a dialog.
        default: AskToRetry(Text(ID_STARTUP_CHECK_UPDATE_JSON_DETAIL, static_cast<std::int32_t>(version->m_updateType)));
    }
}

// Looks at the expansion file first, and only in split mode. When that file needs fetching, the
// other check is skipped, since one scene can take over at a time. The returned pointer turns into
// true when a scene was chosen.
bool PexaStartup::LeavesForDownload() {
    const char* scene = nullptr;
    if (BaseConfigInfo::enableObbSplitMode() && ObbMgr::Instance().IsNeedDownloadObb()) scene = "Scene_obbdownload";
    else if (CdnDownMgr::Instance().IsNeedDownload()) scene = "Scene_cdndownload";
    if (scene) EngineSceneLoader::LoadScene(scene, false);
    return scene;
}

engine::Routine PexaStartup::Prepare() {
    const GameTickWatcher watch;
    // Decided before StartPrepareAb, which can change both answers. The end or failure event is
    // thus sent only when a start event went before it, while the preparation itself is called in
    // either case.
    const bool isReported = !Preparation().IsHaveErr() && Preparation().NeedPrepare();
    if (isReported) ReportEvent("event_start_unpack");
    co_await Preparation().StartPrepareAb(this);
    if (!isReported) co_return;
    if (Preparation().IsHaveErr()) ReportEvent("event_fail_unpack", Preparation().error());
    else ReportEvent("event_end_unpack", watch.ElapseTime());
}

void PexaStartup::AskBeforeProgram(const AssetVerInfo& version) {
    // The version is copied into the handler, because the reference may be gone when the player
    // presses the button.
    const engine::Handler<> install(this, [this, version] { OnUpdateConfirmOK(version); });
    // A message that came with the version wins over the built-in text. InstallProgram relies on
    // this to show the address.
    const std::string text = version.m_err.empty() ? Text(ID_STARTUP_NEW_PROGRAM) : version.m_err;
    // A help address selects the dialog that has a help button instead of a cancel button, so
    // there the player cannot decline through Leave.
    if (version.m_help.empty()) ShowConfirm(text, true, install, {this, &PexaStartup::Leave});
    else ShowConfirmIos(text, install, {this, [page = version.m_help] { engine::OpenInBrowser(page); }});
}

// The version is taken by value, so the routine keeps its own copy across the waits. The local
// checksums are loaded before the latest index arrives, and BeginUpdateIndex comes before the
// count and size are asked for.
engine::Routine PexaStartup::FindUpdate(AssetVerInfo version) {
    Versions().LoadLocalAllAssetMd5();
    StartTickTitle(Text(ID_STARTUP_CHECK_UPDATE_CONTENT));
    co_await Versions().DownloadLatestIndex(version.m_assetUrl);
    Versions().BeginUpdateIndex();
    StopTickTitle();
    // One check after both steps catches an error of the download as well as one of the index.
    if (Versions().haveErr()) {
        ReportEvent("event_fail_update_ab_index", Versions().error());
        co_return ShowRetry(ID_STARTUP_CHECK_UPDATE_CONTENT_FAILED, Versions().error());
    }
    // On a local network the update begins without a question. On other connections the player
    // first sees the number of files and their size in megabytes.
    if (engine::Phone::Instance().network == engine::NetworkKind::Local) co_return OnUpdateConfirmOK(version);
    ShowConfirm(Text(ID_STARTUP_ASSET_UPDATE_INFO, Versions().GetUpdateFileCount(), GetDataSize(Versions().GetToUpdateSize())), true,
                {this, [this, version] { OnUpdateConfirmOK(version); }}, {this, &PexaStartup::Leave});
}

// Does the same groundwork as FindUpdate but goes straight on to the download, because the player
// already chose the server. Whatever is not an update of assets is treated as a new program.
engine::Routine PexaStartup::CrtUpdateFromGrayUpdate(AssetVerInfo version) {
    co_await engine::NextFrame();
    if (version.m_updateType != AssetUpdateType::UPDATE_ASSET) co_return InstallProgram(version);
    Versions().LoadLocalAllAssetMd5();
    StartTickTitle(Text(ID_STARTUP_CHECK_UPDATE_CONTENT));
    co_await Versions().DownloadLatestIndex(version.m_assetUrl);
    StopTickTitle();
    if (Versions().haveErr()) {
        ReportEvent("event_fail_update_ab", Versions().error());
        co_return ShowRetry(ID_STARTUP_ASSET_UPDATE_FAILED, Versions().error());
    }
    Versions().BeginUpdateIndex();
    co_await ContinueDownloadAb(version);
}

// Reached from the confirm buttons and, on a local network, directly from FindUpdate. Both kinds
// of update are announced to the SDK before they part.
void PexaStartup::OnUpdateConfirmOK(AssetVerInfo version) {
    SDKCallback::OnUpgrade();
    if (version.m_updateType == AssetUpdateType::UPDATE_ASSET) engine::StartRoutine(this, "update", [this, version] { return ContinueDownloadAb(version); });
    else InstallProgram(version);
}

// Who comes back without the new program finds the question again.
void PexaStartup::InstallProgram(AssetVerInfo version) {
    // The default text must be in place before an address is added, or AskBeforeProgram would show
    // the bare address in its stead.
    if (version.m_err.empty()) version.m_err = Text(ID_STARTUP_NEW_PROGRAM);
    // The version with its lengthened text travels through the dialog back to this method. The
    // check for the ending keeps a second failed try from adding the address twice. An empty
    // address adds nothing, since every text ends with it.
    if (!ReleaseUtil::StartManualDownLoadProg(version.m_progUrl) && !version.m_err.ends_with(version.m_progUrl))
        version.m_err += "\n" + version.m_progUrl;  // for those who have to open it themselves
    AskBeforeProgram(version);
}

// Who does without another server's version starts anew with his own.
void PexaStartup::Leave() {
    if (PexaStartParamData::fromGrayUpdate) VyxLib::RestartApp();
    else VyxLib::DoQuit();
}

// The download shared by both routes. It reports its target and size, fetches the changed bundles,
// and then chooses between a restart and direct entry.
engine::Routine PexaStartup::ContinueDownloadAb(AssetVerInfo version) {
    constexpr std::int32_t kSecondsToRestart = 5;
    const GameTickWatcher watch;
    ReportEvent("event_start_update_ab", "",
                EventLogReport::Pairs{{"hot_update_current_version", AssetVersionMgr::assetVersion()},
                                      {"hot_update_target_version", version.m_version},
                                      {"hot_update_target_size", GetDataSize(Versions().GetToUpdateSize())}});
    ShowText(Text(ID_STARTUP_ASSET_UPDATE));
    co_await Versions().BeginUpdateAsset(version.m_assetUrl, this);
    if (Versions().haveErr()) {
        // With show false the other values are ignored; the call clears the counters and stops the
        // tick that would go on rewriting the text.
        ShowDownInfo(0, 0, false, 0, false);
        ReportEvent("event_fail_update_ab", Versions().error());
        co_return ShowRetry(ID_STARTUP_ASSET_UPDATE_FAILED, Versions().error());
    }
    ReportEvent("event_end_update_ab", watch.ElapseTime());
    // New scripts, and every staged update, take effect through a restart of the program.
    // Otherwise the base info is read again and the game opens in the same run.
    if (Versions().scriptUpdated() || PexaStartParamData::fromGrayUpdate) co_return StartRestartCountDown(kSecondsToRestart);
    Versions().ReadBaseInfo();
    StartEnterGameScene();
}

void PexaStartup::StartEnterGameScene() {
    ShowText(Text(ID_STARTUP_GAME_ETNERING));
    SetProgress(0, 100);
    ShowProgressBar(true);
    // Clears away downloaded program packages, which are of no use once the game is entered.
    ReleaseUtil::OnGameEnter();
    engine::StartRoutine(this, "main scene", [this] { return DelayLoadScene(); });
}

// Opens the bundles, registers those that stay loaded, and then loads the main scene. The order
// matters, because the list of bundles is itself loaded as an asset.
engine::Routine PexaStartup::DelayLoadScene() {
    constexpr float kBefore = 0.3f;  // of the bar is full when the scene begins to load
    co_await engine::NextFrame();
    const GameTickWatcher total;
    ReportEvent("event_start_enter_game");
    if (!ResourceStart::OpenBundles()) {
        ReportEvent("event_fail_enter_game", "AssetBundleLoader.Init failed");
        BLogger::Error("AssetBundleLoader init failed");
        // The bundles could not be opened although the preparation had finished, so it is told to
        // forget its result. The dialog offers only to quit.
        Preparation().Forget();
        ShowText("进入游戏失败(资源错误)");
        co_return ShowFatal(ID_STARTUP_ENTER_GAME_FAILED, "");
    }
    LoadAbCacheConfig();
    ReportEvent("event_preload_config", total.ElapseTime());

    // Started after the bundles and the list are dealt with, so it measures the scene alone, while
    // total covers the whole entry.
    GameTickWatcher watch;
    const OnProgress progress(this, [this](float part) {
        // The scene's own progress fills what is left above kBefore: a part of 0 shows 30, 0.25
        // shows 47 because the fraction is cut off, and 1 shows 100.
        const auto percent = static_cast<std::uint32_t>((kBefore + (1 - kBefore) * part) * 100);
        ShowText(Text(ID_STARTUP_GAME_ETNERING) + std::to_string(percent) + "%");
        SetProgress(percent, 100);
    });
    // This screen is gone by then.
    const engine::Handler<> loaded(&EventLogReport::Instance(), [watch, total] {
        ReportEvent("event_load_scene0", watch.ElapseTime());
        ReportEvent("event_end_enter_game", total.ElapseTime());
    });
    // The loader owns this routine, so the loading does not hang on a screen that the new scene
    // replaces. The lambda copies both handlers for the same reason.
    co_await engine::Done(
        engine::StartRoutine(AssetBundleLoader::Instance(), "main scene", [=] { return EngineSceneLoader::LoadSceneAsync(kStartScene, progress, loaded); }));
    if (SceneAssetLoader::Instance().haveError()) ShowFatal(ID_STARTUP_ENTER_GAME_FAILED, SceneAssetLoader::Instance().lastError());
}

// Registers the bundles that the pool is to keep. The caller does not look at the result: without
// the list an error is logged and the game is entered all the same.
bool PexaStartup::LoadAbCacheConfig() {
    constexpr const char* kList = "Config/AbConfig/need_persist_assetbundle";
    LoadFromType source;
    // The cast does not check the type at run time, so the type asked for must stay the same as
    // the one cast to.
    const auto list = std::static_pointer_cast<engine::TextAsset>(XResource::LoadAsset(kList, engine::AssetType::Of<engine::TextAsset>(), source, true));
    if (!list) {
        BLogger::Error("read resource failed: {0}", "need_persist_assetbundle");
        return false;
    }
    std::vector<std::string> bundles = AssetBundleUtil::ReadTextStringList(list->Text());
    // The list holds readable paths, while the pool is given their hashes, so each entry is
    // converted in place before it is registered.
    for (std::string& path : bundles) path = AssetBundleUtil::GetPathHash(path);
    AssetBundlePool::Instance()->RegPersistAssetBundlePath(bundles);
    return true;
}

void PexaStartup::ShowVersion() { m_labelVersion->SetText(Text(ID_STARTUP_VERSION_INFO, AssetVersionMgr::assetVersion())); }

void PexaStartup::ShowFatal(std::int32_t textId, const std::string& error) {
    ShowConfirm(Text(textId, error), false, {this, [] { VyxLib::DoQuit(); }});
}

void PexaStartup::ShowRetry(std::int32_t textId, const std::string& error) { AskToRetry(Text(textId, error)); }
void PexaStartup::AskToRetry(const std::string& text) {
    // The moving dots must end first, or their next tick would write over the title that is
    // cleared below.
    StopTickTitle();
    ShowText("");
    ShowConfirm(text, true, {this, &PexaStartup::Begin}, {this, &PexaStartup::Leave}, Text(ID_STARTUP_TRY_AGAIN));
}
