// A gift that a player was given: by whom, and when.
#pragma once
#include "protocol/Shared.h"
#include "ui/UIWindowWidget.h"

class PlayerHeadItem;
namespace net {
struct CSReceiveGiftRecordEntry;
}

class GiftRecordItem : public UIWindowWidget {
public:
    // `isSelf`: the player was given it, and may give something back.
    void InitRecordItem(const net::CSReceiveGiftRecordEntry& entry, bool isSelf);

protected:
    void ScriptGenerator() override;

private:
    void OnClickReturnBtn();

    net::CSRoleBaseShowData m_sender;
    Ref<PlayerHeadItem> m_headItem;
    Ref<Label> m_textPlayerName, m_textGiftName, m_textGiftTime, m_textCharmValue;
    Ref<Image> m_imgGift;
    Ref<Button> m_btnReturn;
};
