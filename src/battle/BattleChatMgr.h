// What was said in the match, by the place where it was said.
#pragma once
#include <deque>
#include <map>

#include "BattleChatData.h"
#include "engine/Life.h"
#include "net/CSMsgDelegate.h"
#include "protocol/Chat.h"

namespace net {
struct CSNotifyBattleMeeting;
}

class BattleChatMgr : public engine::Ending {
public:
    using Line = std::shared_ptr<BattleChatData>;
    using Lines = std::deque<Line>;

    void OnInit() { OnDestory(); }
    void OnDestory() {
        m_chatDataDic.clear();
        drafts.clear();
    }
    void RegCmdHandle();

    void BattleChatReq(std::int32_t type, const std::string& text);  // a CS_BATTLE_CHAT_TYPE
    // Takes the text out of the draft. It is there again when it cannot be said.
    void SayDraft(std::int32_t type, const std::string& text);
    // What players type, by the place: a lost connection closes the windows.
    std::map<std::int32_t, std::string> drafts;

    // None when nothing was said there yet.
    const Lines* GetMeetingChatList() const { return GetBattleChatList(net::CS_BATTLE_CHAT_TYPE_MEETING); }
    const Lines* GetBattleChatList(std::int32_t type) const;
    void ClearChatByType(std::int32_t type);
    void AddChatDic(std::int32_t type, Line line);

    // ---- the lines of the meeting itself
    void StartMeetingMessage(const net::CSNotifyBattleMeeting& notify);
    void VoteProgress(const std::vector<std::uint32_t>& voters, std::int32_t leftNum);
    void StartVote();
    void EndVote();

private:
    void NotifyBattleChat(CSMsgResult result, std::shared_ptr<const net::CSNotifyBattleChat> msg);
    void BattleChatRes(CSMsgResult result, std::shared_ptr<const net::CSBattleChatRes> msg);
    void PutBack(std::int32_t type, const std::string& text);
    void TellWhoIsOut(std::uint32_t found);
    void AddSystemLine(std::string text, std::vector<std::uint32_t> badges = {});

    std::map<std::int32_t, Lines> m_chatDataDic;
    std::string m_givenBack;  // the last text that could not be said
};
