// Joins a custom room by its number.
#pragma once
#include "ui/UISys.h"

// Closes once a number is sent, without waiting for the answer; an unreadable one keeps it open.
class SearchRoomUI : public UIWindowTpl<SearchRoomUI> {
public:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickEnter();
    Ref<Label> m_textTitle;
    Ref<InputField> m_inputField;
};
