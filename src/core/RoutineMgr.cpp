/*
 * Creates the shared host node when none is held, and keeps it across scenes.
 */
#include "RoutineMgr.h"

engine::Ref<engine::Node> RoutineMgr::GlobalHost() {
    if (!m_host) {
        m_host = engine::Node::Create("RoutineMgr");
        m_host->KeepAcrossScenes();
    }
    return m_host;
}
