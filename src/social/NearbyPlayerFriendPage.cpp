/*
 * Connects the members of the page with the nodes of its layout and hides m_itemPanel. The paths
 * start at the page's own root, so they must follow when a node moves.
 */
#include "social/NearbyPlayerFriendPage.h"

#include "engine/Button.h"
#include "engine/Toggle.h"

void NearbyPlayerFriendPage::ScriptGenerator() {
    Bind(m_rectScrollView, "m_rectScrollView");
    Bind(m_tfRoot, "m_rectScrollView/m_tfRoot");
    Bind(m_itemPanel, "m_rectScrollView/m_tfRoot/m_itemPanel");
    Bind(m_toggleGps, "m_toggleGps");
    Bind(m_btnRefresh, "m_btnRefresh");
    Bind(m_tfPageState, "m_tfPageState");
    Bind(m_itemPage, "m_tfPageState/m_itemPage");
    Bind(m_btnLeft, "m_btnLeft");
    Bind(m_btnRight, "m_btnRight");
    Bind(m_goNoPlayer, "m_goNoPlayer");
    m_itemPanel->SetActive(false);
}
