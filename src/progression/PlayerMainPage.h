// The pages about a player, and their tabs.
#pragma once
#include "progression/PlayerMainDivideTab.h"
#include "ui/SwitchPageMgr.h"

// `JumpToPage` takes the enum's value as page id. It needs the switcher that `BindMemberProperty`
// makes, and a page bound under that id.
class PlayerMainPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void JumpToPage(PlayerMainDivideTab tab) { m_switchPageMgr->SwichPage(static_cast<std::int32_t>(tab)); }

    Ref<Node> m_tfTabRoot, m_tfPageNode;
    engine::Own<SwitchPageMgr> m_switchPageMgr;
};
