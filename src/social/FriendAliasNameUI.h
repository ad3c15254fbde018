// Gives a friend another name, which nobody else sees.
#pragma once
#include "ui/UIWindow.h"

class FriendAliasNameUI : public UIWindow {
public:
    void Init(std::uint64_t roleId) { m_roleId = roleId; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void OnClickOKBtn();

    std::uint64_t m_roleId = 0;
    Ref<InputField> m_inputField;
};
