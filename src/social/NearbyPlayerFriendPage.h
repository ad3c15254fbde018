// Players nearby. Nobody is known to be there yet: the page only stands ready.
#pragma once
#include "ui/ChildPageBase.h"

class NearbyPlayerFriendPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_rectScrollView, m_tfRoot, m_itemPanel, m_tfPageState, m_itemPage, m_goNoPlayer;
    Ref<Toggle> m_toggleGps;
    Ref<Button> m_btnRefresh, m_btnLeft, m_btnRight;
};
