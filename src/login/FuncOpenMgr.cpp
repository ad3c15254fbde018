/*
 * Keeps the ids of the functions that the server has opened for the role and answers whether one
 * of them is open. DataCenterSys asks for the list after each role login, and HandleFuncOpenData
 * merges the answer and tells the windows. Logging out empties the list, so everything is closed
 * until the next answer.
 */
#include "FuncOpenMgr.h"

#include <algorithm>

#include "core/VyxUtil.h"
#include "events/IFuncOpenLogic.h"
#include "net/GameClient.h"
#include "protocol/RoomLogin.h"
#include "ui/UISys.h"

void FuncOpenMgr::Init() { GameClient::Instance().RegCmdHandle({this, &FuncOpenMgr::HandleFuncOpenData}); }

void FuncOpenMgr::OnRoleLogout() {
    // Without this, the next role's full list would be announced as newly opened functions.
    m_initOpenList = false;
    m_openFuncList.clear();
}

void FuncOpenMgr::ReqFuncOpenData() { GameClient::Instance().SendCSMsg(net::CSGuideFuncOpenedReq{}); }

void FuncOpenMgr::HandleFuncOpenData(CSMsgResult result, std::shared_ptr<const net::CSGuideFuncOpenedRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // The first list says what is open, the later ones what has been opened since.
    const bool isFirst = !std::exchange(m_initOpenList, true);
    const auto ids = msg->UsedFuncOpenedList();
    std::vector<std::uint32_t> opened(ids.begin(), ids.end());
    // Leaves only what is new: with 3 and 5 known, an answer of 5 and 8 is reduced to 8.
    if (!isFirst) std::erase_if(opened, [this](std::uint32_t id) { return CheckFuncOpenUint(id, false); });
    m_openFuncList.insert(m_openFuncList.end(), opened.begin(), opened.end());
    const auto events = GameEvent::Get<IFuncOpenLogic>();
    if (!isFirst)
        for (std::uint32_t id : opened) events->OnFuncOpen(id);
    // Sent for the first list as well, and even when nothing new was left.
    events->OnFuncOpenDataChange(std::make_shared<FuncOpenTypeList>(FuncOpenTypeList{opened}));
}

bool FuncOpenMgr::CheckFuncOpenUint(std::uint32_t funcId, bool showTips) const {
    const bool isOpen = std::ranges::find(m_openFuncList, funcId) != m_openFuncList.end();
    if (isOpen || !showTips) return isOpen;
    if (const auto config = FuncOpenCfgMgr::Instance().GetFuncOpenCfg(funcId)) UISys::Mgr().ShowTipMsg(config->NotOpenTipsDesc);
    return false;
}

FuncOpenCfgMgr::FuncOpenCfgMgr() {
    m_dicFuncOpenCfg.Init([](const ResDef::FuncOpenConfig& row) { return row.FuncID; });
}
