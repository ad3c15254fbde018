/*
 * Gathers the reason ids chosen for a report and sends them with a free text to the server.
 * AddReason keeps the list free of duplicates, ReportPlayerReq copies ids and text into one
 * bounded request, and ReportPlayerRes thanks the player when the answer is not refused.
 */
#include "social/ReportMgr.h"

#include <algorithm>

#include "engine/Text.h"
#include "net/GameClient.h"
#include "protocol/Account.h"
#include "ui/ServerAnswer.h"

bool ReportMgr::CheckIsSelect(std::int32_t id) const { return std::ranges::find(m_reportReasonList, id) != m_reportReasonList.end(); }
void ReportMgr::AddReason(std::int32_t id) {
    if (!CheckIsSelect(id)) m_reportReasonList.push_back(id);
}

// Whole characters only.
static std::string FirstBytes(std::string_view text, std::size_t most) {
    std::string_view rest = text;
    std::size_t length = 0;
    while (!rest.empty()) {
        engine::TakeCodePoint(rest);
        // The character just taken would pass the limit, so length stays at the end of the one
        // before: with 254 bytes kept and 255 allowed, a three-byte character would reach 257 and
        // is dropped whole.
        if (text.size() - rest.size() > most) break;
        length = text.size() - rest.size();
    }
    return std::string(text.substr(0, length));
}

void ReportMgr::ReportPlayerReq(std::int32_t uin, const std::string& content) {
    constexpr std::size_t kMostBytes = 255;
    net::CSReportPlayerReq request{.TargetUin = uin, .ReasonStr = FirstBytes(content, kMostBytes)};
    // ReasonCount is at once the next free index and the number sent.
    for (const std::int32_t reason : m_reportReasonList)
        if (static_cast<std::size_t>(request.ReasonCount) < request.ReasonList.size())
            request.ReasonList[static_cast<std::size_t>(request.ReasonCount++)] = reason;
    GameClient::Instance().SendCSMsg(std::move(request), {this, &ReportMgr::ReportPlayerRes});
}

void ReportMgr::ReportPlayerRes(CSMsgResult result, std::shared_ptr<const net::CSReportPlayerRes> msg) {
    constexpr std::int32_t kTextThanks = 20650003;
    if (!IsRefused(result, msg)) UISys::Mgr().ShowTipMsg(kTextThanks);
}
