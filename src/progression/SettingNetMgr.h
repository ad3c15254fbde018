// Requests of settings and the profile.
#pragma once
#include <cstdint>
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net { struct CSSetLangRes; }

class SettingNetMgr : public DataCenterModule<SettingNetMgr> {
public:
    void ReqChangeLanguage(std::int32_t languageId);

private:
    void ChangeLanguageRes(CSMsgResult result, std::shared_ptr<const net::CSSetLangRes> msg);
};
