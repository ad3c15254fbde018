// Gives a friend another name, which nobody else sees, or takes it away.
#pragma once
#include "ui/UIWindow.h"

class FriendAliasNameUI : public UIWindow {
public:
    void Init(std::uint64_t roleId);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void OnClickOKBtn();

    std::uint64_t m_roleId = 0;
    std::string m_present;  // his other name so far
    Ref<InputField> m_inputField;
};
