// Where new friends are found: by name, among the recommended, and in the last matches.
#pragma once
#include "ui/ChildPageBase.h"
#include "ui/SwitchPageMgr.h"

class AddFriendPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    void OnSwitchAction(std::int32_t oldType, std::int32_t newType);

    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<Node> m_tftabroot, m_itemTab, m_rectPage;
};
