// The server's red dots, which mark something new, as one list. Nothing asks for it yet: each kind of thing knows its own
// dots (PlayerBagData, MailDataMgr, FriendMgr), and GameMainUIBtns shows them in the lobby.
#pragma once
#include <map>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSNotifyRedNodeData;
}

class RedNodeDataMgr : public Singleton<RedNodeDataMgr> {
public:
    void Init();  // listens on the lobby connection
    void HandleNotifyRedNodeData(CSMsgResult result, std::shared_ptr<const net::CSNotifyRedNodeData> msg);
    void OnRoleLogout() { m_redNodeDict.clear(); }

    // Parameters by `RedNodeType`.
    const std::map<std::int32_t, std::int32_t>& RedNodes() const { return m_redNodeDict; }

private:
    std::map<std::int32_t, std::int32_t> m_redNodeDict;
};
