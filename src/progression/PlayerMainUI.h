// The profile of a player, one's own or another's. Whoever opens it says whose by an event of `IChatUI`.
#pragma once
#include "ui/SwitchPageMgr.h"
#include "ui/UISys.h"

class PlayerMainUI : public UIWindowTpl<PlayerMainUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnSortingOrderChg() override;
    void OnDestroy() override;

private:
    void OnClickHomeBtn();

    Ref<Node> m_tfEffect, m_tfTabNode, m_tfPageNode, m_goEffect;
    engine::Own<SwitchPageMgr> m_switchPageMgr;
};
