#include "SwitchTabItem.h"

#include "UICommonCfg.h"
#include "UIEffectHelper.h"
#include "UIEffectSortingLayer.h"
#include "engine/Image.h"
#include "engine/Label.h"

void SwitchTabItem::BindMemberProperty() {
    constexpr std::uint32_t kEffectRedPoint = 1;
    Bind(m_selectNode, "SelectNode");
    Bind(m_selectText, "SelectNode/SelectText");
    Bind(m_selectImage, "SelectNode/SelectImage");
    Bind(m_noSelectNode, "NoSelectNode");
    Bind(m_noSelectText, "NoSelectNode/NoSelectText");
    Bind(m_noSelectImage, "NoSelectNode/NoSelectImage");
    Bind(m_goRedNote, "m_goRedNote");
    if (m_goRedNote) m_redEffectGO = UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_goRedNote, true);
    SetRedNote(false);
}

void SwitchTabItem::OnDestroy() { UIEffectHelper::DestroyGoUiEffect(m_redEffectGO); }
void SwitchTabItem::OnSortingOrderChg() {
    if (const auto layer = m_goRedNote ? m_goRedNote->Get<UIEffectSortingLayer>() : nullptr) layer->ResetLayer();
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
