// Shows what the seeing mirrors see. They are dark while the memory ball is broken.
#pragma once
#include "ui/UISys.h"

class BattleTrueEyeUIItem;

class BattleTrueEyeUI : public UIWindowTpl<BattleTrueEyeUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void UpdatePage();

    std::vector<Ref<BattleTrueEyeUIItem>> m_itemList;
};
