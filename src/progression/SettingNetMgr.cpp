#include "SettingNetMgr.h"

#include "core/VyxUtil.h"
#include "net/GameClient.h"
#include "protocol/Account.h"
#include "ui/UISys.h"

void SettingNetMgr::ReqChangeLanguage(std::int32_t languageId) {
    GameClient::Instance().SendCSMsg(net::CSSetLangReq{.Lang = languageId}, {this, &SettingNetMgr::ChangeLanguageRes});
}

void SettingNetMgr::ChangeLanguageRes(CSMsgResult result, std::shared_ptr<const net::CSSetLangRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
}
