/*
 * Keeps a list of handlers per command id and calls them in the order they were added. Notify
 * counts itself in m_deliveries; while that is above 0, Remove only queues in m_rmvList, and the
 * outermost Notify works the queue off as it ends.
 */
#include "net/CmdHandleMap.h"

#include <algorithm>

#include "core/BLogger.h"

bool CmdHandleMap::Has(const CSMsgDelegate& handler) const {
    auto found = m_mapCmdHandle.find(handler.Command());
    return found != m_mapCmdHandle.end() && std::any_of(found->second.begin(), found->second.end(), [&](const Node& node) { return node.m_handle == handler; });
}

void CmdHandleMap::Remove(const CSMsgDelegate& handler) {
    // An erase now would shift later nodes down, and the index loop in Notify would step over one.
    if (m_deliveries) {
        m_rmvList.push_back(handler);
        return;
    }
    auto found = m_mapCmdHandle.find(handler.Command());
    if (found == m_mapCmdHandle.end()) return;
    std::vector<Node>& nodes = found->second;
    auto node = std::find_if(nodes.begin(), nodes.end(), [&](const Node& known) { return known.m_handle == handler; });
    if (node != nodes.end()) nodes.erase(node);
    // HasCommand only looks for the key, so an empty list must not stay behind.
    if (nodes.empty()) m_mapCmdHandle.erase(found);
}

bool CmdHandleMap::Notify(std::int32_t command, CSMsgResult result, const net::CSPkgBody* body) {
    auto found = m_mapCmdHandle.find(command);
    if (found == m_mapCmdHandle.end()) return false;

    struct Delivery {
        CmdHandleMap& map;
        explicit Delivery(CmdHandleMap& map) : map(map) { ++map.m_deliveries; }
        ~Delivery() {
            if (--map.m_deliveries) return;
            // The count is 0 here, so Remove really erases. As a destructor this also runs when a
            // handler throws.
            for (const CSMsgDelegate& handler : std::exchange(map.m_rmvList, {})) {
                BLogger::Error("-------------remove cmd handle on loop:{0}-----------", handler.Command());
                map.Remove(handler);
            }
        }
    } delivery(*this);

    bool needLogicProc = false;
    // Handlers added during the delivery land behind this count and wait for the next packet.
    const std::size_t count = found->second.size();
    for (std::size_t i = 0; i < count; ++i) {
        found = m_mapCmdHandle.find(command);  // a handler may clear the map or make it grow
        if (found == m_mapCmdHandle.end() || i >= found->second.size()) break;
        // A copy, since the handler may destroy the stored node while it runs.
        Node node = found->second[i];
        node.m_handle(result, body);
        needLogicProc |= node.m_needLogicProc;
    }
    return needLogicProc;
}
