// Friends, who could be one, and who wants to be one.
#pragma once
#include "social/FriendUITabType.h"
#include "ui/SwitchPageMgr.h"
#include "ui/UIWindow.h"

class FriendUI : public UIWindow {
public:
    // A page that the window does not have leaves it as it is.
    void Init(FriendUITabType type);

protected:
    bool IsFullScreen() const override { return true; }
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    template <class Page> void BindPage(FriendUITabType type, std::int32_t name);
    void SetTabImages(FriendUITabType type, std::string_view image);
    void RefreshMyFriendRed(bool show);
    void RefreshApplyFriendRed(bool show);
    void OnClickHomeBtn();

    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<Node> m_tftabroot, m_itemTab, m_rectPageNode;
};
