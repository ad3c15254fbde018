// Sounds, music, friend requests, language, saved pictures; and the way to gift codes, feedback and out of the game.
#pragma once
#include "ui/UISys.h"

class SettingUI : public UIWindowTpl<SettingUI> {
public:
    ModalType GetModalType() const override { return ModalType::TransparentType; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    struct Switch {
        Ref<Button> button;
        Ref<Node> on, off;
        void Show(bool isOn) const;
    };
    void BindSwitch(Switch& field, const std::string& name, void (SettingUI::*clicked)());
    // Whether it is on now.
    bool Turn(const Switch& field, std::size_t setting);
    void ShowFriendSwitch();
    void ShowLanguage();

    void OnClickSound();
    void OnClickMusic();
    void OnClickFriend();
    void OnClickLanguage();
    void OnClickMatchLanguage();
    void OnClickClearCache();
    void OnClickExchange();
    void OnClickFeedBack();
    void OnClickHome();
    void OnClickLogout();
    void OnClickTestChargeBtn();

    Switch m_sound, m_music, m_friend;
    Ref<Node> m_goLanguage, m_goMatchLanguage;
    Ref<Label> m_textCurLanguage, m_textCurMatchLanguage;
    Ref<Button> m_btnExchange, m_btnTestCharge;
    std::int32_t m_clickNum = 0;  // towards the next test report
};
