// What the server tells after a login: the season, and the functions that are open.
#pragma once
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "progression/SampleSeason.h"
#include "protocol/RoomLogin.h"

namespace sample {

inline void FillLobby() {
    StartSeason();

    auto open = std::make_shared<net::CSGuideFuncOpenedRes>();
    for (const auto& function : FuncOpenCfgMgr::Instance().GetAllFuncOpenCfgs())
        open->FuncOpenedList[static_cast<std::size_t>(open->FuncOpenedCnt++)] = function->FuncID;
    FuncOpenMgr::Instance().HandleFuncOpenData(CSMsgResult::NoError, open);
    DataCenterSys::Instance().CurPlayerData()->CreditVal = 100;
}

}  // namespace sample
