// The functions that the server has opened for the role: shop, friends, ranked matches …
//
//     if (FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_MAIN_SHOP, true)) OpenShop();
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"
#include "resources/Progress.h"
#include "resources/ResDictionary.h"

namespace net {
struct CSGuideFuncOpenedRes;
}

struct FuncOpenTypeList {
    std::vector<std::uint32_t> Data;
};

class FuncOpenMgr : public DataCenterModule<FuncOpenMgr> {
public:
    void Init() override;
    void OnRoleLogout() override;
    void ReqFuncOpenData();
    // Closed until the server has answered. With `showTips` the player hears why.
    bool CheckFuncOpen(std::int32_t funcId, bool showTips) const { return CheckFuncOpenUint(static_cast<std::uint32_t>(funcId), showTips); }
    bool CheckFuncOpenUint(std::uint32_t funcId, bool showTips) const;
    // The server's answer: at first all that is open, later what has been opened since.
    void HandleFuncOpenData(CSMsgResult result, std::shared_ptr<const net::CSGuideFuncOpenedRes> msg);

private:
    bool m_initOpenList = false;
    std::vector<std::uint32_t> m_openFuncList;
};

class FuncOpenCfgMgr : public Singleton<FuncOpenCfgMgr> {
public:
    FuncOpenCfgMgr();
    engine::Ref<const ResDef::FuncOpenConfig> GetFuncOpenCfg(std::uint32_t funcId) { return m_dicFuncOpenCfg.Get(funcId, true); }
    TableList<ResDef::FuncOpenConfig> GetAllFuncOpenCfgs() { return m_dicFuncOpenCfg.RawList(); }

private:
    ResDictionary<std::uint32_t, ResDef::FuncOpenConfig> m_dicFuncOpenCfg;
};
