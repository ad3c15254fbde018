// Persistent handlers by command id. They may add and remove handlers while they are called, and may throw.
#pragma once
#include <unordered_map>
#include <vector>

#include "net/CSMsgDelegate.h"

class CmdHandleMap {
public:
    struct Node {
        CSMsgDelegate m_handle;
        bool m_needLogicProc;  // whether the packet also goes to the layer above
    };

    bool HasCommand(std::int32_t command) const { return m_mapCmdHandle.contains(command); }
    bool Has(const CSMsgDelegate& handler) const;
    void Add(Node node) { m_mapCmdHandle[node.m_handle.Command()].push_back(std::move(node)); }
    void Remove(const CSMsgDelegate& handler);  // takes effect when the running delivery is over
    void Clear() { m_mapCmdHandle.clear(); }

    // Calls those registered when it begins. True when one of them wants the packet to go on.
    bool Notify(std::int32_t command, CSMsgResult result, const net::CSPkgBody* body);

private:
    std::unordered_map<std::int32_t, std::vector<Node>> m_mapCmdHandle;
    std::vector<CSMsgDelegate> m_rmvList;
    int m_deliveries = 0;
};
