// A tab, with a look for each of its two states.
#pragma once
#include "UIEventItem.h"

class SwitchTabItem : public UIEventItem<SwitchTabItem> {
public:
    bool IsSelect() const { return m_isSelect; }
    virtual void SetState(bool select);

    // Without `bestFit` the labels become as wide as the text.
    void UpdateTabName(std::string_view tabName, bool bestFit);
    void UpdateTabImage(std::string_view selectImg, std::string_view noSelectImg);
    void SetRedNote(bool show);

protected:
    void BindMemberProperty() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

    Ref<Label> m_selectText, m_noSelectText;
    Ref<Node> m_selectNode, m_noSelectNode, m_goRedNote, m_redEffectGO;
    Ref<Image> m_selectImage, m_noSelectImage;
    bool m_isSelect = false;
};
