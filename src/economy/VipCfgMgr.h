// What the membership promises, in the order of its table.
#pragma once
#include "core/Singleton.h"
#include "resources/Progress.h"
#include "resources/ResDictionary.h"

class VipCfgMgr : public Singleton<VipCfgMgr> {
public:
    VipCfgMgr();
    TableList<ResDef::VipPrivilegeConfig> GetAllPrivilegeCfgs() { return m_dicPrivilege.RawList(); }

private:
    ResDictionary<std::uint32_t, ResDef::VipPrivilegeConfig> m_dicPrivilege;
};
