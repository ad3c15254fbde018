#include "SwitchTabItem.h"

#include "UICommonCfg.h"
#include "engine/Image.h"
#include "engine/Label.h"

void SwitchTabItem::BindMemberProperty() {
    Bind(m_selectNode, "SelectNode");
    Bind(m_selectText, "SelectNode/SelectText");
    Bind(m_selectImage, "SelectNode/SelectImage");
    Bind(m_noSelectNode, "NoSelectNode");
    Bind(m_noSelectText, "NoSelectNode/NoSelectText");
    Bind(m_noSelectImage, "NoSelectNode/NoSelectImage");
    Bind(m_goRedNote, "m_goRedNote");
    SetRedNote(false);
}

void SwitchTabItem::SetState(bool select) {
    m_isSelect = select;
    m_selectNode->SetActive(select);
    m_noSelectNode->SetActive(!select);
}

void SwitchTabItem::UpdateTabName(std::string_view tabName, bool bestFit) {
    for (const Ref<Label>& label : {m_selectText, m_noSelectText}) {
        if (!label) continue;
        label->SetText(tabName);
        if (!bestFit) label->Owner().SetWidth(label->PreferredWidth());
    }
}

void SwitchTabItem::UpdateTabImage(std::string_view selectImg, std::string_view noSelectImg) {
    UICommonCfg::SetSprite(m_selectImage, selectImg);
    UICommonCfg::SetSprite(m_noSelectImage, noSelectImg);
}

void SwitchTabItem::SetRedNote(bool show) {
    if (m_goRedNote) m_goRedNote->SetActive(show);
}
