/*
 * Takes an authorised account into the chosen game server and its role into the lobby.
 * StartLoginGame connects, OnServerConnected sends the account login, and the answer either leads
 * to the role login or finds the earlier session still running. The first role login creates the
 * player data, and the lobby opens behind a loading window. Whether that player data exists is
 * what tells a new login from a lost connection, and it also gates the updates of the modules.
 * Later messages from the server change the data, and CleanClientData takes everything down again
 * in a fixed order.
 */
#include "DataCenterSys.h"

#include <algorithm>

#include "FuncOpenMgr.h"
#include "LoginSaveData.h"
#include "LoginShareData.h"
#include "LoginSys.h"
#include "battle/BattleClient.h"
#include "battle/BattleSys.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/BaseConfigInfo.h"
#include "core/ClientSaveData.h"
#include "core/DLogger.h"
#include "core/GameRuntime.h"
#include "core/GameTickWatcher.h"
#include "core/RedNodeDataMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "devtools/ClientGm.h"
#include "economy/ActivityDataMgr.h"
#include "economy/ActivityNetMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/ShopNetMsgMgr.h"
#include "economy/SuggestNetMgr.h"
#include "economy/VipDataMgr.h"
#include "engine/Json.h"
#include "events/ICommUI.h"
#include "events/ICreditUI.h"
#include "events/ILoginUI.h"
#include "game/GameApp.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "net/GameClient.h"
#include "platform/DCrashReport.h"
#include "platform/DEventLogReport.h"
#include "platform/DVyxLib.h"
#include "platform/PlatformConfigMgr.h"
#include "progression/CreditNetMgr.h"
#include "progression/DivisionNetMgr.h"
#include "progression/HeadDataMgr.h"
#include "progression/HeadNetMgr.h"
#include "progression/MedalNetMgr.h"
#include "progression/PlayerRankNetMgr.h"
#include "progression/SettingNetMgr.h"
#include "protocol/Bag.h"
#include "protocol/Chat.h"
#include "resources/ImageLoaderMgr.h"
#include "social/FriendMgr.h"
#include "social/MailDataMgr.h"
#include "social/ShareDataMgr.h"
#include "ui/ConfirmParam.h"
#include "ui/Tip_NetDisconn.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

namespace {

// To the publisher's account layer.
enum Message : std::int32_t {
    kWorldId = 1,
    kWorldName = 2,
    kRoleId = 3,
    kRoleName = 4,
    kRoleCreated = 12,
    kPayUrl = 17,
    kReady = 31,
    kCustomData = 1000,
};

}  // namespace

bool DataCenterSys::OnInit() {
    // A function and not a value, so that each call gives the role of that moment. It needs a role
    // to be present.
    ClientSaveData::RoleId = [] { return std::to_string(DataCenterSys::Instance().CurPlayerData()->roleid); };
    GameClient& client = GameClient::Instance();
    client.RegCmdHandle({this, &DataCenterSys::HandleActLoginRes});
    client.RegCmdHandle({this, &DataCenterSys::HandleRoleLoginRes});
    client.RegCmdHandle({this, &DataCenterSys::HandleNotifyRoleDataDirty});
    client.RegCmdHandle({this, &DataCenterSys::HandleActLoginOutRes});
    client.RegCmdHandle({this, &DataCenterSys::HandleNotifySvrTime});
    client.RegCmdHandle({this, &DataCenterSys::HandleActivityOpenConfig});
    client.RegCmdHandle({this, &DataCenterSys::HandleNotifyWorldTip});
    client.RegCmdHandle({this, &DataCenterSys::HandleRedNodeData});
    client.RegCmdHandle({this, &DataCenterSys::NotifyFashionDirtyData});
    client.RegCmdHandle({this, &DataCenterSys::NotifyCreditData});

    // The order of these calls is also the order in which OnUpdate and CleanClientData go through
    // the modules.
    InitModule(FuncOpenMgr::Instance());
    InitModule(HeadNetMgr::Instance());
    InitModule(MailDataMgr::Instance());
    InitModule(SettingNetMgr::Instance());
    InitModule(PlayerRankNetMgr::Instance());
    InitModule(MedalNetMgr::Instance());
    InitModule(ShopNetMsgMgr::Instance());
    InitModule(DivisionNetMgr::Instance());
    InitModule(CreditNetMgr::Instance());
    InitModule(SuggestNetMgr::Instance());
    InitModule(ActivityNetMgr::Instance());
    InitModule(VipDataMgr::Instance());

    ClientGm::Instance().Init();
    UICommonCfg::Init();
    AdDataMgr::Instance().Init();
    ShareDataMgr::Instance().Init();
    MatchNetMgr::Instance();

    if (GameRuntime::IsSkillEditor()) {
        m_curPlayerData = engine::Make<PlayerData>();
        m_curPlayerData->roleid = 1;
    }
    // Comes last, when the message handlers are registered and the modules are started.
    DVyxLib::DealMessage(kReady, "");
    return true;
}

void DataCenterSys::InitModule(IDataCenterModule& module) {
    // A module that is given twice is started once and is updated once per tick.
    if (std::ranges::find(m_listModule, &module) != m_listModule.end()) return;
    module.Init();
    m_listModule.push_back(&module);
}

void DataCenterSys::OnUpdate() {
    // The connection is served even without a role, as the login itself runs over it. The modules
    // wait until there is player data.
    GameClient::Instance().OnUpdate();
    if (!m_curPlayerData) return;
    for (IDataCenterModule* module : m_listModule) engine::Guard("lobby data", [&] { module->OnUpdate(); });
}

// ---- into the game server

void DataCenterSys::StartLoginGame() {
    // A missing world, a missing authorisation or a world that turns the player away each end the
    // attempt here, before anything is saved or connected.
    const WorldInfoPtr world = m_dirMgr.GetWorldInfo(m_dirMgr.SelectWorldId());
    if (!world) {
        DLogger::Error("invalid server to login");
        return DEventLogReport::FailEnterServer();
    }
    if (!m_authMgr.IsAuthSuccess()) {
        DEventLogReport::FailEnterServer();
        return DLogger::Fatal("account has not author");
    }
    // CanEnter puts the reason of a refusal into the tip, which is then shown to the player.
    if (std::string tip; !world->CanEnter(tip)) {
        UISys::Mgr().ShowTipMsg(tip);
        return DEventLogReport::FailEnterServer();
    }
    // Saved before the connection is made, so the choice is remembered even if the server cannot
    // be reached.
    auto& saved = ClientSaveData::Instance().GetSaveData<LoginSaveData>();
    saved.m_lastLoginSvrId = world->world_id;
    saved.Save();

    GameClient& client = GameClient::Instance();
    client.SetEncryptKey(PlatformConfigMgr::Instance().EncryptKey());
    ClientConnectWatcher::CheckClientVersion();
    if (client.IsEntered()) DLogger::Error("client is logined");
    // Has to be set before Connect: OnServerConnected puts this world into its request, and not
    // the one that is selected by then.
    m_dirMgr.SetLoginWorldId(world->world_id);
    m_authMgr.ReportUin();
    client.Connect(world->host, world->port, false);
}

void DataCenterSys::OnServerConnected(bool isReconnect) {
    const auto& account = m_authMgr.CurrAuthAccount();
    if (!account) return DEventLogReport::FailEnterServer();
    // The same request serves the first login and a reconnect; only the Reconnect flag tells the
    // server which one it is.
    const net::CSActLoginReq request{
        .Uin = account->uin,
        .SvrID = m_dirMgr.LoginWorldId(),
        .AuthTime = static_cast<std::int32_t>(account->authtime),
        .ChannelName = account->channelname,
        .LoginKey = account->loginkey,
        .Reconnect = isReconnect,
        .NetworkType = static_cast<std::uint8_t>(GameClientBase::GetNetworkType()),
        .PhoneModel = DVyxLib::GetSystemModel(),
        .PhoneOS = DVyxLib::GetSystemVersion(),
        .Area = static_cast<std::uint8_t>(BaseConfigInfo::Area),
    };
    GameClient::Instance().SendCSMsg(request, {this, &DataCenterSys::OnActLoginSilence}, !isReconnect);
}

// An answer reaches its handler anyway: here only the player of a silent server is told. The next attempt may have come
// through meanwhile.
void DataCenterSys::OnActLoginSilence(CSMsgResult result, Msg<net::CSActLoginRes> msg) {
    if (result != CSMsgResult::NoError && !GameClient::Instance().IsEntered()) HandleActLoginRes(result, msg);
}

void DataCenterSys::HandleActLoginRes(CSMsgResult result, Msg<net::CSActLoginRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return DEventLogReport::FailEnterServer();
    if (msg->Result.Ret != 0) {
        UISys::Mgr().ShowTipMsg(msg->Result);
        return DEventLogReport::FailEnterServer();
    }
    GameClient& client = GameClient::Instance();
    // The role login depends on this status: HandleRoleLoginRes turns down an answer while the
    // client is not entered.
    client.SetStatus(GameClientStatus::StatusEnter);
    client.SetWatchReconnect(true);
    if (const auto room = BattleSys::Instance().CurrBattleRoom(); room && BattleClient::HasInstance() && UISys::Mgr().GetWindow<Tip_NetDisconn>()) {
        UISys::Mgr().CloseWindow<Tip_NetDisconn>();  // the line is back: no need to ask for the match
        room->OnLobbyIsBack();
    }
    if (const WorldInfoPtr world = m_dirMgr.GetWorldInfo(m_dirMgr.LoginWorldId())) {
        DVyxLib::DealMessage(kWorldId, std::to_string(world->world_id));
        DVyxLib::DealMessage(kWorldName, world->name);
    }
    if (const auto& account = m_authMgr.CurrAuthAccount()) {
        m_acctData.m_uin = account->uin;
        m_acctData.m_authtime = account->authtime;
        m_acctData.m_channelname = account->channelname;
        m_acctData.m_channeltype = account->channeltype;
        m_acctData.m_isbind = account->isbind;
    }
    client.SetSimpleEncKey(msg->SimpleEncKey);
    // Player data that is still here means the connection was lost in the middle of a session, so
    // the match side waits for its room. A new login starts with cleared match data.
    m_curPlayerData ? MatchSys::Instance().AwaitRoom() : MatchSys::Instance().ClearData();

    // There are four ways on. If the server kept the session, a tip is enough. A quick login needs
    // nothing more from here. If the server has lost the session but the role is still held here,
    // the role is logged in again without the player's help. Otherwise it is a new login, and the
    // login window learns whether the account has a role yet.
    if (msg->Reconnect) {  // the server went on with the earlier login
        UISys::Mgr().ShowTipMsg(ID_ERR_RECONNECT_SUCC);
        if (BaseConfigInfo::LocalAreaType == LocalAreaType::TW) DVyxLib::DealMessage(kCustomData, R"({"CustomDataType":"reconnect"})");
    } else if (msg->QuickLogin == 1) {
        return;
    } else if (m_curPlayerData) {
        ReconnectRoleLogin(msg->UinInfo.Uin);
    } else {
        SvrOpenTime = msg->SvrOpenTime;
        GameEvent::Get<ILoginUI>()->OnAccountLoginOK(msg->IsHaveRole == 1, msg->UinInfo.Uin);
        DEventLogReport::EndEnterServer();
    }
}

void DataCenterSys::ReconnectRoleLogin(std::uint64_t roleID) { LoginShareData::Instance().ReqRoleLogin(roleID); }

void DataCenterSys::HandleRoleLoginRes(CSMsgResult result, Msg<net::CSRoleLoginRes> msg) {
    const GameTickWatcher watch;
    // Nobody has a role whose account was not let in.
    if (VyxUtil::CheckHaveError(result, msg) || !GameClient::Instance().IsEntered()) return DEventLogReport::FailEnterGameScene();
    if (msg->Result.Ret != 0) {
        UISys::Mgr().ShowTipMsg(msg->Result);
        return DEventLogReport::FailEnterGameScene();
    }
    // Has to be read before the next line, which creates the player data and would make every
    // login look like a reconnect.
    const bool isFirst = !m_curPlayerData;  // else the role was here before the connection was lost
    if (isFirst) m_curPlayerData = engine::Make<PlayerData>();
    // The data goes into the existing object after a reconnect, so what the answer leaves out
    // keeps its former state.
    ProcessRoleData(msg->RoleData, false);
    auto& saved = ClientSaveData::Instance().GetSaveData<LoginSaveData>();
    saved.m_lastLoginTime = static_cast<std::int32_t>(msg->LastLogoutTime);
    saved.Save();
    // Asked again after a reconnect too. FuncOpenMgr still has its list then, and takes from the
    // answer only the ids that it lacks.
    FuncOpenMgr::Instance().ReqFuncOpenData();
    FriendMgr::Instance().OnLoginData();
    DLogger::Error("HandleRoleLogin used time: {0}", watch.ElapseTime());
    // After a reconnect the lobby is already up, so the reports, the loading window and EnterLobby
    // belong to the first login alone.
    if (!isFirst) return UISys::Mgr().ShowTipMsg(ID_ERR_RECONNECT_SUCC);

    // Read after ProcessRoleData, because a new PlayerData gets its contents from the answer
    // there.
    const std::string roleId = std::to_string(m_curPlayerData->roleid);
    DVyxLib::DealMessage(kRoleName, m_curPlayerData->roleName);
    DVyxLib::DealMessage(kRoleId, roleId);
    DVyxLib::DealMessage(kPayUrl, PlatformConfigMgr::Instance().PayUrl());
    DVyxLib::DealMessage(kRoleCreated, std::to_string(m_curPlayerData->CreateTime));
    DCrashReport::SetUserID(roleId);
    DEventLogReport::EndEnterGameScene();
    DEventLogReport::StartLoadingUI();
    LoginSys::Instance().OnRoleLogin();
    // EnterLobby is handed over as a callback, so the login windows are closed by it and not here.
    GameEvent::Get<ICommUI>()->ShowLoadingUI({this, &DataCenterSys::EnterLobby});
}

void DataCenterSys::EnterLobby() {
    // The login windows go before the main window is shown, and the end of loading is announced
    // after that, when the lobby is there.
    GameEvent::Get<ILoginUI>()->CloseCreateRoleUI();
    GameEvent::Get<ILoginUI>()->CloseMainLogin();
    ImageLoaderMgr::Instance().CheckDirCache();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
    GameEvent::Get<ICommUI>()->OnLoadFinish();
    DEventLogReport::EndLoadingUI();
}

// ---- what the server tells

void DataCenterSys::ProcessRoleData(const net::CSRoleData& roleData, bool isDirty) {
    // Data without a role to hold it is dropped. Each part has its own flag: a message with only
    // HaveBagData set changes the bag and leaves base data and fashion as they were.
    if (!m_curPlayerData) return;
    if (roleData.HaveBaseData) m_curPlayerData->UpdateRoleBaseData(roleData.BaseData, isDirty);
    if (roleData.HaveBagData) m_curPlayerData->UpdateBagItemData(roleData.BagData, isDirty);
    if (roleData.HaveFashionData) m_curPlayerData->UpdateFashionData(roleData.FashionData);
}

void DataCenterSys::HandleNotifyRoleDataDirty(CSMsgResult, Msg<net::CSNotifyRoleDataDirty> msg) {
    // The result is not looked at and no error is shown: a notice without a body is skipped.
    if (msg) ProcessRoleData(msg->RoleData, true);
}

void DataCenterSys::HandleNotifySvrTime(CSMsgResult result, Msg<net::CSNotifySvrTime> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) TimeUtil::SetServerTime(msg->SvrTime, msg->tz_minuteswest);
}

void DataCenterSys::HandleActivityOpenConfig(CSMsgResult result, Msg<net::CSNotifyActivityOpenConfig> msg) {
    ActivityDataMgr::Instance().OnActivityOpenConfig(result, msg);
}

void DataCenterSys::HandleNotifyWorldTip(CSMsgResult result, Msg<net::CSBroadcastNotifyRes> msg) {
    // A notice without text still counts if it carries parameters; only one with neither is
    // dropped.
    if (VyxUtil::CheckHaveError(result, msg) || (msg->Msg.empty() && msg->SpecParamCnt == 0)) return;
    GameEvent::Get<ICommUI>()->ShowGameWorldTip(msg);
}

void DataCenterSys::HandleRedNodeData(CSMsgResult result, Msg<net::CSNotifyRedNodeData> msg) {
    // The notice can come while no role is logged in, and then there is no bag to mark.
    if (!VyxUtil::CheckHaveError(result, msg) && m_curPlayerData) m_curPlayerData->BagData().UpdateNewEquipItemGid(*msg);
}

void DataCenterSys::NotifyFashionDirtyData(CSMsgResult result, Msg<net::CSNotifyFashionDirtyData> msg) {
    if (!VyxUtil::CheckHaveError(result, msg) && m_curPlayerData) m_curPlayerData->FashionData().NotifyFashionDirtyData(*msg);
}

void DataCenterSys::NotifyCreditData(CSMsgResult result, Msg<net::CSNotifyCreditData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (m_curPlayerData) m_curPlayerData->UpdateCreditData(*msg);
    // Sent even if there was no role to take the data, so listeners must not count on one.
    GameEvent::Get<ICreditUI>()->OnCreditDataChange();
}

// ---- out again

void DataCenterSys::HandleActLoginOutRes(CSMsgResult, Msg<net::CSActLogoutRes> msg) {
    constexpr std::int32_t kByThePlayer = 6, kLastReason = 1000;
    // The account side hears of every logout, also of one without a body and of the player's own.
    m_authMgr.OnLogoutSuccess();
    // Players who logged out themselves need no explanation.
    if (!msg || msg->GameReason == kByThePlayer) return;

    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto notice = std::make_shared<ConfirmParam>();
    notice->m_title = texts.GetText(ID_LABEL_COMM_TIP);
    // The server's own words are used only with reason 0. Any other reason selects a text by its
    // offset from the first kick-out id, held within 0 to 1000: 1500 gives the text at offset
    // 1000, and -3 the one at offset 0.
    notice->m_content = msg->GameReason == 0 && !msg->GameReasonStr.empty()
                            ? msg->GameReasonStr
                            : texts.GetText(ID_ERR_KICKOUT_CODE_BEG + std::clamp(msg->GameReason, 0, kLastReason));
    notice->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    // The only action given to this notice is to quit the game; it does not lead back to the login
    // window.
    notice->m_confirmCallback = {this, [] { VyxPlatform::QuitGame(); }};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(notice);
}

void DataCenterSys::CleanClientData() {
    // Without player data the lobby was never entered, so there is nothing to clear but the window
    // for creating a role.
    if (!m_curPlayerData) return GameEvent::Get<ILoginUI>()->CloseCreateRoleUI();  // logged out while making a role
    // The windows close first, while the data that they may show still exists.
    UISys::Mgr().CloseAllWindow(true);
    for (IDataCenterModule* module : m_listModule) engine::Guard("lobby data", [&] { module->OnRoleLogout(); });
    GameApp::Instance().RoleLogout();
    ShareDataMgr::Instance().OnRoleLogout();
    RedNodeDataMgr::Instance().OnRoleLogout();
    AdDataMgr::Instance().OnRoleLogout();
    HeadDataMgr::Instance().OnRoleLogout();
    RealTimeTalkMgr::Instance().OnRoleLogout();
    // Dropped only after the modules and managers have logged out, so they can still ask for the
    // current player. From here on, the next login counts as a first one.
    m_curPlayerData.reset();
    GameEvent::Get<ILoginUI>()->ShowMainLogin();
}
