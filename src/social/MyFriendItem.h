// A friend: to chat with, to give something to, or to part from.
#pragma once
#include "ui/UILoopItemWidget.h"

class FriendItemBaseIno;
struct ContactsData;

class MyFriendItem : public UILoopItemWidget {
public:
    void Init(std::shared_ptr<const ContactsData> data);

protected:
    void ScriptGenerator() override;

private:
    void OnClickChatBtn();
    void OnClickGiftBtn();
    void OnClickCoinBtn();
    void OnClickDelectBtn();

    std::shared_ptr<const ContactsData> m_data;
    Ref<FriendItemBaseIno> m_baseIno;
    Ref<Image> m_imgBtnCoin;
};
