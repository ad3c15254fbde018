// Friends and recent players, to invite them or to join them.
#pragma once
#include "ui/SwitchPageMgr.h"
#include "ui/UISys.h"

class MatchTeamUITab : public SwitchTabItem {};

class MatchTeamUI : public UIWindowTpl<MatchTeamUI> {
public:
    ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;
    void PlayCloseAudio() override {}  // it has a sound of its own

private:
    void OnSwitchAction(std::int32_t oldType, std::int32_t newType);
    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<Node> m_tftabroot, m_itemTab, m_rectPageNode;
};
