// Somebody who wants to be a friend.
#pragma once
#include "ui/UIWindowWidget.h"

class FriendItemBaseIno;
struct ContactsData;

class FriendApplyItem : public UIWindowWidget {
public:
    // Shares the contact and does not change it.
    void Init(std::shared_ptr<const ContactsData> data);

protected:
    void ScriptGenerator() override;

private:
    static std::int32_t GetApplyFromText(std::int32_t applyType);
    void OnClickYesBtn();
    void OnClickNoBtn();

    // Empty until Init, which is why both click handlers test it before they send an answer.
    std::shared_ptr<const ContactsData> m_data;
    Ref<FriendItemBaseIno> m_baseIno;
    Ref<Label> m_textFrom;
};
