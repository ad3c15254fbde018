/*
 * Holds the server's rating offer and the time the player took its reward. Two notifications fill
 * this state, in either order, and each one raises `RefreshSuggestUI` for an open window. The
 * claim is a separate request whose answer shows the reward.
 */
#include "economy/SuggestNetMgr.h"

#include "core/VyxUtil.h"
#include "events/ICommUI.h"
#include "events/ISuggestUI.h"
#include "login/DataCenterSys.h"
#include "net/GameClient.h"
#include "protocol/Binding.h"
#include "ui/ServerAnswer.h"

void SuggestNetMgr::Init() {
    GameClient::Instance().RegCmdHandle({this, &SuggestNetMgr::OnCfg});
    GameClient::Instance().RegCmdHandle({this, &SuggestNetMgr::OnData});
}

// False while no player is loaded. The level limit is inclusive: with `m_openLv` 10, level 9 is
// refused and level 10 passes.
bool SuggestNetMgr::CheckPingLunActOpen() const {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    return player && m_isPingLunActOpen && player->Level() >= m_openLv;
}

// A failed message leaves the earlier offer untouched. The awards are copied, so the list does not
// depend on the message staying alive.
void SuggestNetMgr::OnCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifyPingLunActCfg> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    const auto awards = msg->BootyLists.UsedAwardItem();
    m_suggestActAwardList.assign(awards.begin(), awards.end());
    m_openLv = msg->OpenLv;
    m_isPingLunActOpen = msg->IsOpen == 1;
    GameEvent::Get<ISuggestUI>()->RefreshSuggestUI();
}
void SuggestNetMgr::OnData(CSMsgResult result, std::shared_ptr<const net::CSNotifyPingLunActData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    m_getAwardTime = msg->AwardTime;
    GameEvent::Get<ISuggestUI>()->RefreshSuggestUI();
}

void SuggestNetMgr::ReqGetPingLunActAward() { GameClient::Instance().SendCSMsg(net::CSGetPingLunActAwardReq{}, {this, &SuggestNetMgr::OnAward}); }
// The reward list is passed as a pointer that co-owns the answer, so it stays valid for as long as
// the window keeps it. `m_getAwardTime` is not set here but only in `OnData`.
void SuggestNetMgr::OnAward(CSMsgResult result, std::shared_ptr<const net::CSGetPingLunActAwardRes> msg) {
    if (IsRefused(result, msg)) return;
    GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyAwardList}, false);
    GameEvent::Get<ISuggestUI>()->RefreshSuggestUI();
}
