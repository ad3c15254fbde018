// A blocked player.
#pragma once
#include "ui/UILoopItemWidget.h"

// A list row for one contact, which keeps the shared, read-only data because the remove button
// needs its role id later.
class FriendItemBaseIno;
struct ContactsData;

class BlackFriendItem : public UILoopItemWidget {
public:
    void Init(std::shared_ptr<const ContactsData> data);

protected:
    void ScriptGenerator() override;

private:
    void OnClickRemoveBtn();

    std::shared_ptr<const ContactsData> m_data;
    Ref<FriendItemBaseIno> m_baseIno;
};
