/*
 * Keeps the server's share settings, asks for share rewards and connects the game to the
 * platform's share and screenshot libraries. Init must run first, since it registers the handler
 * that fills m_shareConfigDic and hands this object to both libraries for their callbacks.
 * ReqShare sends its request by that table, and HandleShareRes shows the reward and closes the
 * share window.
 */
#include "social/ShareDataMgr.h"

#include <span>

#include "economy/ActivityDataMgr.h"
#include "engine/Format.h"
#include "engine/Json.h"
#include "engine/StackTrace.h"
#include "events/ICommUI.h"
#include "net/GameClient.h"
#include "platform/DCrashReport.h"
#include "platform/DVyxScreenShotLib.h"
#include "platform/DVyxShareLib.h"
#include "resources/Progress.h"
#include "social/ScreenShotShareUI.h"
#include "social/ShareUI.h"
#include "ui/LocalizationManager.h"
#include "ui/ServerAnswer.h"

void ShareDataMgr::Init() {
    GameClient::Instance().RegCmdHandle({this, &ShareDataMgr::HandleNotifyShareConfigData});
    DVyxShareLib::Init(*this);
    DVyxScreenShotLib::Init(*this);
}

void ShareDataMgr::HandleNotifyShareConfigData(CSMsgResult result, std::shared_ptr<const net::CSNotifyShareConfigData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // A notification replaces the table, so a type that it no longer names cannot be shared any
    // more.
    m_shareConfigDic.clear();
    for (const auto& entry : msg->UsedShareTypeConfigDataList()) m_shareConfigDic[entry.ShareType] = entry;
    GameEvent::Get<ICommUI>()->RefreshShareData();
}

// The result points into the map. The next notification or OnRoleLogout invalidates it, so use it
// at once and do not store it.
const net::CSShareConfigDataEntry* ShareDataMgr::GetShareCfg(std::int32_t shareType) const {
    const auto found = m_shareConfigDic.find(shareType);
    return found == m_shareConfigDic.end() ? nullptr : &found->second;
}
bool ShareDataMgr::isShareOpen(std::int32_t shareType) const {
    return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_SHARE) && DVyxShareLib::HaveShareLib() && GetShareCfg(shareType);
}

void ShareDataMgr::ReqShare(std::int32_t shareType) {
    const net::CSShareConfigDataEntry* config = GetShareCfg(shareType);
    // An unknown type or a reward already given today ends here without a request.
    if (config && config->IsAwardToday != 1)
        GameClient::Instance().SendCSMsg(net::CSNotifyShareReq{.ShareType = shareType}, {this, &ShareDataMgr::HandleShareRes});
}
void ShareDataMgr::HandleShareRes(CSMsgResult result, std::shared_ptr<const net::CSNotifyShareRes> msg) {
    if (IsRefused(result, msg)) return;
    // The list is part of the message, so the message goes along as its owner and keeps it alive.
    if (msg->BootyAwardList.AwardItemCnt > 0) GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyAwardList}, false);
    // Closes the window even when the answer brought no reward.
    UISys::Mgr().CloseWindow<ShareUI>();
}

void ShareDataMgr::ShowShare(std::string_view target, const std::string& imagePath) {
    engine::Json request;
    request.Set("ShareType", target);
    request.Set("ImgPath", imagePath);
    DVyxShareLib::ShowShare(request.Write());
}

void ShareDataMgr::OnError(std::int32_t errCode, const std::string& error) {
    const bool isAbroad = LocalizationManager::Instance().IsMulitLanguage();
    UISys::Mgr().ShowTipMsg(isAbroad ? ID_LABEL_SHARE_FAILED_FB : ID_LABEL_SHARE_FAILED, errCode);
    // The player sees just the code; the error text goes into the report.
    DCrashReport::ReportException("share failed", engine::Format("code:{0},msg:{1}", errCode, error), engine::StackTrace());
}

void ShareDataMgr::OnScreenShotSuccess(const std::string& imagePath) { UISys::Mgr().ShowWindow<ScreenShotShareUI>()->Init(imagePath); }
