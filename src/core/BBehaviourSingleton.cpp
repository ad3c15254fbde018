/*
 * Makes the shared root node on first use and keeps it across scenes.
 */
#include "BBehaviourSingleton.h"

engine::Ref<engine::Node> UBehhaviourRoot::GetRootGo() {
    static engine::Ref<engine::Node> m_goRootTrans;
    if (!m_goRootTrans) {
        m_goRootTrans = engine::Node::Create("__instset_root");
        m_goRootTrans->KeepAcrossScenes();
    }
    return m_goRootTrans;
}
