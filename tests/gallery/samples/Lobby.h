// What the server tells after a login: the season, and the functions that are open.
#pragma once
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "progression/DivisionDataMgr.h"
#include "protocol/RoomLogin.h"

namespace sample {

inline void FillLobby() {
    net::CSNotifySeasonAwardCfg season{.DivisionCfgCnt = 16};
    for (std::size_t i = 0; i < 16; ++i) {
        net::CSDivisionAwardCfgEntry& division = season.DivisionCfgList[i];
        division.DivisionID = static_cast<std::uint32_t>(i + 1);
        division.StarNum = 4;
        division.Icon = "division_" + std::to_string(i / 3 + 1);
        division.MinName = i % 3 == 0 ? "III" : i % 3 == 1 ? "II" : "I";
    }
    DivisionDataMgr::Instance().UpdateSeasonConfig(season);

    auto open = std::make_shared<net::CSGuideFuncOpenedRes>();
    for (const auto& function : FuncOpenCfgMgr::Instance().GetAllFuncOpenCfgs())
        open->FuncOpenedList[static_cast<std::size_t>(open->FuncOpenedCnt++)] = function->FuncID;
    FuncOpenMgr::Instance().HandleFuncOpenData(CSMsgResult::NoError, open);
    DataCenterSys::Instance().CurPlayerData()->CreditVal = 100;
}

}  // namespace sample
