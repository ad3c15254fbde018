// The card that tells about a thing.
#pragma once
#include "ui/UIWindowWidget.h"

// A card for one thing. It hands out its icon widget, so the window around it can switch the
// icon's number and name.
class BagItem;
struct BootyBaseShowData;

class GoodsTipWidget : public UIWindowWidget {
public:
    void Init(const BootyBaseShowData& data);
    Ref<BagItem> Icon() const { return m_bagItem; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    Ref<Label> m_textName, m_textGoodNum, m_textGoodDes;
    Ref<Node> m_tfBagItem;
    Ref<BagItem> m_bagItem;
};
