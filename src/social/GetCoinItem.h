// Coins that wait, and the friend who sent them.
#pragma once
#include "ui/UILoopItemWidget.h"

class FriendItemBaseIno;
struct ContactsData;

class GetCoinItem : public UILoopItemWidget {
public:
    void Init(std::shared_ptr<const ContactsData> data);

protected:
    void ScriptGenerator() override;

private:
    void OnClickGetBtn();
    void GetCoinSuccCb(std::uint32_t uin);

    // Null until Init. Shared ownership keeps the contact alive for a later click, even if the
    // list it came from has been replaced meanwhile.
    std::shared_ptr<const ContactsData> m_data;
    Ref<FriendItemBaseIno> m_baseIno;
    Ref<Label> m_textCost;
    Ref<Image> m_dimgCost;
};
