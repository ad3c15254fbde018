// Something that can be given.
#pragma once
#include "ui/UIEventItem.h"

namespace ResDef {
struct SendGiftConfig;
}

class SendGiftItem : public UIEventItem<SendGiftItem> {
public:
    void Init(Ref<const ResDef::SendGiftConfig> cfg);
    void RefreshSelect(bool isSelected);

protected:
    void ScriptGenerator() override;

private:
    // The item passed in is not needed, since each row binds its own click to itself.
    void OnClickItem(SendGiftItem& item);

    // Init must set it before the first click, as OnClickItem reads the id from it.
    Ref<const ResDef::SendGiftConfig> m_giftConfig;
    Ref<Image> m_imgQuality, m_imgIcon, m_imgCost;
    Ref<Node> m_imgSelect, m_imgTips;
    Ref<Label> m_textCost, m_textName;
};
