/*
 * Keeps what the server tells about rewarded adverts and takes one from the click to the claim.
 * Init registers the message handlers and makes this object the advert library's callback. ShowAd
 * claims at once for a player who may skip the video; otherwise it puts up a waiting screen and
 * starts the video, and the library answers through OnError or OnSuccess. ReqFinWatchAD sends the
 * claim, and the reward arrives separately in OnWatchAd. Stored entries point into their messages
 * and share ownership of them.
 */
#include "AdDataMgr.h"

#include <algorithm>

#include "VipDataMgr.h"
#include "core/DJson.h"
#include "core/DLogger.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "engine/Format.h"
#include "engine/Number.h"
#include "engine/StackTrace.h"
#include "events/ICommUI.h"
#include "login/FuncOpenMgr.h"
#include "net/GameClient.h"
#include "platform/DCrashReport.h"
#include "platform/DPlatform.h"
#include "platform/DVyxAdLib.h"
#include "platform/DVyxLib.h"
#include "protocol/Adverts.h"
#include "protocol/Charge.h"
#include "resources/ParamConfigMgr.h"
#include "ui/LocalizationManager.h"
#include "ui/ServerAnswer.h"

using namespace net;

namespace {

// ShowWaitUI and FinWaitUI must be given the same id, or the waiting screen stays up.
constexpr std::uint32_t kWaitId = 1000009;
constexpr std::int32_t kTextTooSoon = 20320004, kTextFailed = 20010077, kTextUnreadable = 20030002;

// Relies on the types being numbered in one run between these two. OnAdData and OnAdConfig drop
// everything outside it, so a new type beyond the ends needs a wider range here.
bool IsKnown(std::int32_t adType) { return adType >= AD_TYPE_BATTLE_DOUBLE_BOOTY && adType <= AD_TYPE_RANK_MATCH; }

// 0 means that the type has no tip of its own, and OnWatchAd then shows none.
std::int32_t RewardTip(std::int32_t adType) {
    switch (adType) {
        case AD_TYPE_BATTLE_DOUBLE_BOOTY: return 20320001;
        case AD_TYPE_SHOP_FREE_DOUBLE: return 20320002;
        case AD_TYPE_FREE_BOX_RARE: return 20320003;
        case AD_TYPE_FREE_BOX_EPIC: return 20320005;
        case AD_TYPE_FREE_BOX_LEGEND: return 20320008;
        default: return 0;
    }
}

// Whether this build tells the server itself that a video is over; elsewhere the advert's network does.
bool ReportsItself() {
    static constexpr std::string_view kChannels[] = {"xiaomi", "oppo", "nearme", "oppo_game", "vivo", "uc", "quicksdk", "4399"};
    // A build with several languages reports for itself whatever its channel; for the others the
    // channel name must match the list exactly.
    return LocalizationManager::Instance().IsMulitLanguage() || std::ranges::find(kChannels, DVyxLib::GetChannelName()) != std::end(kChannels);
}

}  // namespace

void AdDataMgr::Init() {
    GameClient& client = GameClient::Instance();
    client.RegCmdHandle({this, &AdDataMgr::OnAdData});
    client.RegCmdHandle({this, &AdDataMgr::OnAdConfig});
    client.RegCmdHandle({this, &AdDataMgr::OnSupplyGift});
    client.RegCmdHandle({this, &AdDataMgr::OnWatchAd});
    client.RegCmdHandle({this, &AdDataMgr::OnAdBoxCfg});
    DVyxAdLib::Init(*this);
}

void AdDataMgr::OnRoleLogout() {
    m_dictAdData.clear();
    m_dictAdCfg.clear();
    m_adBoxCfg = nullptr;
    // Cleared as well, so the waiting time between two adverts does not carry over to the next
    // role.
    m_dictAdLastTime.clear();
    ClearSupplyBoxData();
    ShowSupplyBoxUI = false;
}

// ---- what is offered

std::shared_ptr<const CSAdTypeDataEntry> AdDataMgr::GetAdData(std::int32_t adType) const {
    const auto found = m_dictAdData.find(adType);
    return found == m_dictAdData.end() ? nullptr : found->second;
}
std::shared_ptr<const CSAdConfigDataEntry> AdDataMgr::GetAdConfigDataEntry(std::int32_t adType) const {
    const auto found = m_dictAdCfg.find(adType);
    return found == m_dictAdCfg.end() ? nullptr : found->second;
}
std::vector<std::shared_ptr<const CSAdBoxCfgEntry>> AdDataMgr::GetAdBoxCfgEntries() const {
    std::vector<std::shared_ptr<const CSAdBoxCfgEntry>> boxes;
    // Without a configuration the loop ends before its first round and the list is empty. Each
    // pointer keeps the whole message alive, so a caller may hold a box after a newer
    // configuration has come.
    for (int i = 0; m_adBoxCfg && i < m_adBoxCfg->BoxCount; ++i) boxes.emplace_back(m_adBoxCfg, &m_adBoxCfg->BoxCfgList[static_cast<std::size_t>(i)]);
    return boxes;
}

bool AdDataMgr::CanShowAd(std::int32_t adType) const {
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_FREE_AD_BOX, false)) return false;
    const auto data = GetAdData(adType);
    if (!data || data->IsActive != 1 || data->IsClose != 0) return false;
    // On a PC or in the editor an advert counts as available even without an advert library;
    // elsewhere the library must be there.
    return DPlatform::IsPcOrEditorPlatform() || DVyxAdLib::HaveAdLib();
}

std::int64_t AdDataMgr::GetFreeAdTime(std::int32_t adType) const {
    const auto data = GetAdData(adType);
    // Widened to 64 bits before the subtraction, so it cannot overflow. An end at 1000 gives 60 at
    // second 940 and -10 at second 1010; without a free period the answer is 0.
    return data && data->IsFree != 0 ? std::int64_t{data->FreeEndTime} - TimeUtil::GetServerSeconds() : 0;
}

// An active VIP passes whatever the state of the advert. Anyone else needs an advert that can be
// shown and a free period still running; 0 seconds left is too late.
bool AdDataMgr::CanPassAd(std::int32_t adType) const { return VipDataMgr::Instance().HaveActiveVip() || (CanShowAd(adType) && GetFreeAdTime(adType) > 0); }

bool AdDataMgr::CheckRedPoint(std::int32_t adType) const {
    const auto data = GetAdData(adType);
    const auto config = GetAdConfigDataEntry(adType);
    const bool hasRedPoint = (adType >= AD_TYPE_FREE_BOX_RARE && adType <= AD_TYPE_FREE_BOX_LEGEND) || adType == AD_TYPE_GOLD_HAND;
    if (!hasRedPoint || !data || !config || !CanShowAd(adType)) return false;
    const std::int32_t watchesEach = std::max(config->ActiveParam, 1), rewards = config->DailyMaxWatchNum / watchesEach;
    std::int32_t used = data->DailyWatchNum;
    // Where a reward takes several videos, the point shows before the day's first video and while
    // a series is unfinished. With 3 for each reward and 9 a day, rewards is 3: a WatchNum of 4
    // leaves 1, so used is 0 and the point shows; a WatchNum of 6 leaves 0, so after a video today
    // used is 3 and it does not. With one video each, the day's count is compared directly.
    if (watchesEach > 1) used = data->WatchNum % watchesEach != 0 || data->DailyWatchNum <= 0 ? 0 : rewards;
    return rewards > used;
}

// ---- one advert

std::string AdDataMgr::GetADParam(const CSAdConfigDataEntry& config) {
    const std::int32_t package = DVyxLib::GetPackageID();
    // The list is indexed by package id. An id outside it, such as -1, falls back to the first
    // entry.
    const bool known = package >= 0 && static_cast<std::size_t>(package) < config.ShowAdParam.size();
    return config.ShowAdParam[known ? static_cast<std::size_t>(package) : 0];
}

void AdDataMgr::LoadAdReadyEvent(std::int32_t adType) {
    if (const auto config = GetAdConfigDataEntry(adType)) DVyxAdLib::LoadAdReadyEvent(GetADParam(*config));
}

void AdDataMgr::ShowAd(std::int32_t adType, const std::vector<std::int32_t>& specParam) {
    const std::int32_t now = TimeUtil::GetServerSeconds();
    const auto last = m_dictAdLastTime.find(adType);
    // The limit itself still counts as too soon: with an interval of 30, a start at 100 blocks the
    // type up to 130 and lets it through at 131. Each type has its own clock.
    if (last != m_dictAdLastTime.end() && now - last->second <= ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ADReqInterval))
        return UISys::Mgr().ShowTipMsg(kTextTooSoon);
    // Sent before the ways part, so a skipped video is reported as begun too, while an attempt
    // refused as too soon is not.
    ReportBeginWatchAdLog(adType, specParam);
    if (CanPassAd(adType)) return ReqFinWatchAD(adType, true, false);

    // Must be up before the video is asked for; if the library answered within that call,
    // FinWaitUI would otherwise come first and the screen would stay.
    GameEvent::Get<ICommUI>()->ShowWaitUI(kWaitId);
    const auto config = GetAdConfigDataEntry(adType);
    if (config && GetAdData(adType)) DVyxAdLib::ShowVideoAd(GetADParam(*config));
    // Only the way through the video notes the time; a claim that skipped it has returned above.
    m_dictAdLastTime[adType] = now;
}

void AdDataMgr::ReportBeginWatchAdLog(std::int32_t adType, const std::vector<std::int32_t>& specParam) {
    CSBeginWatchAdReq request{.AdType = adType};
    // Limited to the room in the request, so surplus parameters are left out and the count tells
    // how many entries are filled.
    request.SpecParamCnt = static_cast<std::int32_t>(std::min(specParam.size(), request.SpecParam.size()));
    std::copy_n(specParam.begin(), request.SpecParamCnt, request.SpecParam.begin());
    GameClient::Instance().SendCSMsg(std::move(request));
}

// The flags tell how the claim came about: ShowAd sends true and false for a skipped video,
// OnSuccess sends false and true for one that the library reported as finished.
void AdDataMgr::ReqFinWatchAD(std::int32_t adType, bool isPassAd, bool isCallback) {
    GameClient::Instance().SendCSMsg(CSFinWatchAdReq{.AdType = adType, .IsTeQuan = isPassAd, .IsCallBack = isCallback}, {this, &AdDataMgr::OnFinWatchAd});
}
// Gives out nothing, even when the claim is accepted: rewards are shown by OnWatchAd, which has a
// message of its own.
void AdDataMgr::OnFinWatchAd(CSMsgResult result, std::shared_ptr<const CSFinWatchAdRes> msg) { IsRefused(result, msg); }

void AdDataMgr::OnError(std::int32_t errCode, const std::string& error) {
    GameEvent::Get<ICommUI>()->FinWaitUI(kWaitId);
    UISys::Mgr().ShowTipMsg(kTextFailed, error);
    // A code above 0 ends with the tip; only 0 and below also go to the crash report.
    if (errCode <= 0) DCrashReport::ReportException("play ad failed", engine::Format("code:{0},msg:{1}", errCode, error), engine::StackTrace());
}

void AdDataMgr::OnSuccess(const std::string& param) {
    // Taken down before the answer is read, because several paths below return early.
    GameEvent::Get<ICommUI>()->FinWaitUI(kWaitId);
    const DJsonData answer = DJson::Deserialize(param);
    if (!answer) {
        DLogger::Error("parse json failed: {0}", param);
        return UISys::Mgr().ShowTipMsg(kTextUnreadable);
    }
    if (!answer.ContainsKey("ret")) return DLogger::Error("parse json failed no ret key {0}", param);
    try {
        const bool reports = ReportsItself(), hasNetwork = answer.ContainsKey("tradplusAd");
        const std::string msg = answer.GetStringDataByKey("msg");
        // The answer is JSON within JSON: "msg" holds a text that is parsed again, and its "Extra"
        // names the advert type. An "Extra" of "4" leads to a claim for type 4.
        const DJsonData details = msg.empty() ? nullptr : DJson::Deserialize(msg);
        const std::string type = details ? details.GetStringDataByKey("Extra") : "";
        // Without a type nothing can be claimed, and the player is told so only where this build
        // reports for itself or the answer has the network's key. With a type, the claim is sent
        // if the build reports for itself or that key has a value.
        if (type.empty()) {
            if (reports || hasNetwork) UISys::Mgr().ShowTipMsg(kTextFailed, "");
        } else if (reports || (hasNetwork && !answer.GetStringDataByKey("tradplusAd").empty())) {
            std::int32_t adType = 0;
            if (engine::ReadNumber(type, adType)) ReqFinWatchAD(adType, false, true);
        }
    } catch (const std::exception&) {
        // Another kind of value than expected: nothing was earned.
    }
}

// ---- what the server tells

void AdDataMgr::OnAdData(CSMsgResult result, std::shared_ptr<const CSNotifyAdData> msg) {
    // Cleared even before the check for errors, so a failed message leaves no offers. A good one
    // replaces the whole list, and types it does not name are gone.
    m_dictAdData.clear();
    if (VyxUtil::CheckHaveError(result, msg)) return;
    for (const CSAdTypeDataEntry& entry : msg->UsedAdTypeDataList())
        if (IsKnown(entry.AdType)) m_dictAdData[entry.AdType] = {msg, &entry};
    GameEvent::Get<ICommUI>()->AdDataChg();
}

void AdDataMgr::OnAdConfig(CSMsgResult result, std::shared_ptr<const CSNotifyAdConfigData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // Merged, unlike the data above: a type that this message does not name keeps its earlier
    // entry, whose shared ownership keeps the older message alive.
    for (const CSAdConfigDataEntry& entry : msg->UsedAdTypeConfigDataList())
        if (IsKnown(entry.AdType)) m_dictAdCfg[entry.AdType] = {msg, &entry};
    GameEvent::Get<ICommUI>()->AdCfgChg();
}

void AdDataMgr::OnAdBoxCfg(CSMsgResult result, std::shared_ptr<const CSNotifyAdBoxCfg> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // Replaced whole and without an event, so users see the change only when they ask
    // GetAdBoxCfgEntries again.
    m_adBoxCfg = std::move(msg);
}

void AdDataMgr::OnWatchAd(CSMsgResult result, std::shared_ptr<const CSNotifyWatchAd> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // The window gets a pointer to the booty that keeps the message alive. An empty booty opens no
    // window, but the tip and the notice below still follow.
    if (msg->BootyList.AwardItemCnt > 0) GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyList}, false);
    if (const std::int32_t tip = RewardTip(msg->AdType)) UISys::Mgr().ShowTipMsg(tip);
    GameEvent::Get<ICommUI>()->AdWatchNotify(msg->AdType);
}

void AdDataMgr::OnSupplyGift(CSMsgResult result, std::shared_ptr<const CSNotifySupplyGiftData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    m_supplyData = std::move(msg);
    // Data and flag are both set before the event, so a listener finds them ready.
    ShowSupplyBoxUI = true;
    GameEvent::Get<ICommUI>()->HandSupplyData();
}
