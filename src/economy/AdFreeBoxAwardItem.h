// A reward in the list of what a free box gives.
#pragma once
#include "ui/UIWindowWidget.h"

namespace net {
struct CSBootyAwardItem;
}

class AdFreeBoxAwardItem : public UIWindowWidget {
public:
    void Init(const net::CSBootyAwardItem& award);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgIcon;
    Ref<Label> m_textName, m_textNum;
};
