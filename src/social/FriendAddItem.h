// Somebody whom the player can ask to be a friend, and who may have become one since.
#pragma once
#include "ui/UIWindowWidget.h"

class FriendItemBaseIno;
struct ContactsData;

class FriendAddItem : public UIWindowWidget {
public:
    // The type tells how the player was found, a FriendApplyType.
    void Init(std::shared_ptr<const ContactsData> data, std::int32_t applyType);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void ShowState();
    void OnClickAddBtn();

    std::shared_ptr<const ContactsData> m_data;
    std::int32_t m_applyType = 0;
    Ref<FriendItemBaseIno> m_baseIno;
    Ref<Button> m_btnAdd;
};
