// A gift, and how many of it a player was given.
#pragma once
#include "ui/UIWindowWidget.h"

namespace net {
struct CSRoleGiftEntry;
}

class GiftItem : public UIWindowWidget {
public:
    void RefreshGift(const net::CSRoleGiftEntry& entry);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgGift;
    Ref<Label> m_textGift, m_textNum;
};
