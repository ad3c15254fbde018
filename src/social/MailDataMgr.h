// The mails of the role: their headers in two lists, the newest first, and what was read of them.
#pragma once
#include <map>
#include <memory>
#include <vector>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSMailData;
struct CSMailGetAllAttachRes;
struct CSMailGetAttachRes;
struct CSMailListData;
struct CSMailQueryDetailRes;
struct CSMailQueryListRes;
struct CSMailQueryNewNumRes;
}  // namespace net

enum class MailUIType { Sys, Gift, Max };

class MailDataMgr : public DataCenterModule<MailDataMgr> {
public:
    using MailList = std::vector<std::shared_ptr<net::CSMailListData>>;

    void Init() override;
    void OnRoleLogout() override;

    // `mailType`: 1 of the system, 2 gifts, 0 all. Only what is newer than the known ones comes.
    void QueryMailList(std::int16_t mailType);
    void QueryMailDetail(std::uint64_t mailId);
    void FetchMailAttach(std::uint64_t mailId);
    void FetchAllMailAttach(MailUIType type);
    // Takes away what was read and holds nothing to take. The server keeps everything: the phone remembers what was cleared.
    void OnDelRewardedMail();

    const MailList& GetMailList(MailUIType type) const { return type == MailUIType::Gift ? m_mailListData_gift : m_mailListData; }
    std::shared_ptr<const net::CSMailData> GetMailData(std::uint64_t mailId) const;  // none: not read yet

    // Whether there is something to read or to take.
    bool CheckRedNode() const { return CheckRedNodeByType(MailUIType::Sys) || CheckRedNodeByType(MailUIType::Gift); }
    bool CheckRedNodeByType(MailUIType type) const;
    static bool CheckMailDataRedNode(const net::CSMailListData& mail);
    static bool HasAttachToFetch(const net::CSMailListData& mail);

    // The server's answer.
    void OnQueryMailList(CSMsgResult result, std::shared_ptr<const net::CSMailQueryListRes> msg);

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void OnNewMail(CSMsgResult result, Msg<net::CSMailQueryNewNumRes> msg);
    void OnQueryMailDetail(CSMsgResult result, Msg<net::CSMailQueryDetailRes> msg);
    void OnFetchMailAttach(CSMsgResult result, Msg<net::CSMailGetAttachRes> msg);
    void OnFetchAllMailAttach(CSMsgResult result, Msg<net::CSMailGetAllAttachRes> msg);
    bool IsKnown(std::uint64_t mailId) const;
    void Keep(const net::CSMailData& mail);
    bool IsCleared(const net::CSMailListData& mail);

    std::uint32_t m_latestMailTime = 0;
    std::string m_cleared;  // marks of the mails that the server still lists
    std::map<std::uint64_t, Msg<net::CSMailData>> m_mailData;
    MailList m_mailListData, m_mailListData_gift;
};
