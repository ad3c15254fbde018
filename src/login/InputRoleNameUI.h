// Who the player will be: body and name.
#pragma once
#include <optional>

#include "battle/UIActorWidget.h"
#include "ui/UIWindow.h"

class InputRoleNameUI : public UIWindow {
public:
    // With `showTips` the player hears what is wrong. Other windows that take names ask here too.
    static bool CheckRoleName(const std::string& name, bool showTips);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void OnToggleMale(bool isOn) { Choose(kMan, isOn); }
    void OnToggleFemale(bool isOn) { Choose(kWoman, isOn); }
    void Choose(std::int32_t sexType, bool isOn);
    void OnClickRandomName();
    void OnUpdateRandomName(std::string name);
    void OnClickCommit();

    static constexpr std::int32_t kMan = 1, kWoman = 2;
    std::int32_t m_selectSexType = kMan;
    Ref<InputField> m_inputName;
    Ref<Button> m_btnRandomName, m_btnCommit;
    Ref<Toggle> m_toggleMale, m_toggleFemale;
    Ref<Image> m_imgMale, m_imgFemale;
    Ref<Node> m_rectModelNode;
    Ref<UIActorWidget> m_playerModelWidget;
    std::string m_nameBefore;                     // when a new one was asked for
    std::optional<std::string> m_lastRandomName;  // an empty name was typed, none has not come yet
};
