// The reasons chosen for a report, and its way to the server.
#pragma once
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSReportPlayerRes;
}

class ReportMgr : public BaseLogicSys<ReportMgr> {
public:
    void ClearReasonList() { m_reportReasonList.clear(); }
    std::size_t GetReasonCount() const { return m_reportReasonList.size(); }
    bool CheckIsSelect(std::int32_t id) const;
    void AddReason(std::int32_t id);
    void DeleteReason(std::int32_t id) { std::erase(m_reportReasonList, id); }

    // What does not fit the request is left out.
    void ReportPlayerReq(std::int32_t uin, const std::string& content);

private:
    void ReportPlayerRes(CSMsgResult result, std::shared_ptr<const net::CSReportPlayerRes> msg);

    std::vector<std::int32_t> m_reportReasonList;  // in the order chosen
};
