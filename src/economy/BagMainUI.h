// The bag: outfits and pets, decorations, items.
#pragma once
#include "ui/SwitchPageMgr.h"
#include "ui/UISys.h"

class BagMainUI : public UIWindowTpl<BagMainUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    // The events report later changes only, so the first marks are set here. RefreshRed uses
    // m_switchPageMgr, which BindMemberProperty must have made before.
    void OnCreate() override { RefreshRed(); }

private:
    void OnClickHome();
    void RefreshRed();

    Ref<Node> m_tftabroot, m_itemTab, m_rectPageNode;
    engine::Own<SwitchPageMgr> m_switchPageMgr;
};
