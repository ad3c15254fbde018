// The player's login on the game server, and what the lobby knows of the role.
//
//     DataCenterSys::Instance().StartLoginGame();   // into the selected server; the loading window and the lobby follow
#pragma once
#include "AccountAuthMgr.h"
#include "AccountData.h"
#include "PlayerData.h"
#include "WorldDirMgr.h"
#include "core/DataCenterModule.h"
#include "core/ILogicSys.h"

namespace net {
struct CSActLoginRes;
struct CSBroadcastNotifyRes;
struct CSNotifyActivityOpenConfig;
struct CSNotifyRoleDataDirty;
struct CSNotifySvrTime;
struct CSRoleLoginRes;
}  // namespace net

class DataCenterSys : public BaseLogicSys<DataCenterSys> {
public:
    // None before a role is logged in, and after it logged out.
    engine::Ref<PlayerData> CurPlayerData() const { return m_curPlayerData.get(); }
    void SetCurPlayerData(engine::Own<PlayerData> player) { m_curPlayerData = std::move(player); }
    WorldDirMgr& DirMgr() { return m_dirMgr; }
    AccountAuthMgr& AuthMgr() { return m_authMgr; }
    AccountData& CurrAccount() { return m_acctData; }
    std::uint32_t SvrOpenTime = 0;  // in server seconds

    void StartLoginGame();
    void OnServerConnected(bool isReconnect);
    void ReconnectRoleLogin(std::uint64_t roleID);
    void ProcessRoleData(const net::CSRoleData& roleData, bool isDirty);
    // Logs the role out here: all windows close, the login window opens.
    void CleanClientData();

    bool OnInit() override;
    void OnUpdate() override;

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void InitModule(IDataCenterModule& module);
    void HandleActLoginRes(CSMsgResult result, Msg<net::CSActLoginRes> msg);
    void OnActLoginSilence(CSMsgResult result, Msg<net::CSActLoginRes> msg);
    void HandleRoleLoginRes(CSMsgResult result, Msg<net::CSRoleLoginRes> msg);
    void EnterLobby();
    void HandleNotifyRoleDataDirty(CSMsgResult result, Msg<net::CSNotifyRoleDataDirty> msg);
    void HandleActLoginOutRes(CSMsgResult result, Msg<net::CSActLogoutRes> msg);
    void HandleNotifySvrTime(CSMsgResult result, Msg<net::CSNotifySvrTime> msg);
    void HandleActivityOpenConfig(CSMsgResult result, Msg<net::CSNotifyActivityOpenConfig> msg);
    void HandleNotifyWorldTip(CSMsgResult result, Msg<net::CSBroadcastNotifyRes> msg);
    void HandleRedNodeData(CSMsgResult result, Msg<net::CSNotifyRedNodeData> msg);
    void NotifyFashionDirtyData(CSMsgResult result, Msg<net::CSNotifyFashionDirtyData> msg);
    void NotifyCreditData(CSMsgResult result, Msg<net::CSNotifyCreditData> msg);

    WorldDirMgr m_dirMgr;
    AccountAuthMgr m_authMgr;
    AccountData m_acctData;
    engine::Own<PlayerData> m_curPlayerData;
    std::vector<IDataCenterModule*> m_listModule;  // in the order of their start
};
