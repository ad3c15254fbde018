/*
 * Fills the card with the name, count and description of a thing, and gives the same data to a
 * nested icon widget, which is created while the members are bound.
 */
#include "economy/GoodsTipWidget.h"

#include "economy/BagItem.h"
#include "economy/BootyHelper.h"
#include "engine/Label.h"

void GoodsTipWidget::ScriptGenerator() {
    Bind(m_textName, "m_goTop/m_vlayGood/m_textName");
    Bind(m_textGoodNum, "m_goTop/m_vlayGood/textGoodNum/m_textGoodNum");
    Bind(m_tfBagItem, "m_goTop/m_tfBagItem");
    Bind(m_textGoodDes, "m_textGoodDes");
}

void GoodsTipWidget::BindMemberProperty() {
    m_bagItem = CreateWidgetByType<BagItem>(m_tfBagItem);
    // Puts the new icon after any siblings that are already there.
    m_bagItem->node()->SetAsLastSibling();
}

void GoodsTipWidget::Init(const BootyBaseShowData& data) {
    m_textGoodDes->SetText(data.Des);
    m_textName->SetText(data.ItemName);
    m_textGoodNum->SetText(std::to_string(data.Num));
    m_bagItem->RefreshData(data);
}
