/*
 * Keys the privilege rows by Type; the braces refuse a narrowing conversion.
 */
#include "VipCfgMgr.h"

VipCfgMgr::VipCfgMgr() {
    m_dicPrivilege.Init([](const ResDef::VipPrivilegeConfig& row) { return std::uint32_t{row.Type}; });
}
