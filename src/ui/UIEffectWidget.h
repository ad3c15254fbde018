// A widget whose effects stay above its window's canvas.
#pragma once
#include "UIEffectSortingLayer.h"
#include "UIWindowWidget.h"

// CheckSortingLayer has to come first, as it creates the component; before that, ResetSortingLayer
// does nothing. Afterwards each change of the window's order is passed on to the effects.
class UIEffectWidget : public UIWindowWidget {
public:
    void CheckSortingLayer(std::int32_t sortOrder) {
        if (!m_sortingLayer) m_sortingLayer = m_go->GetOrAdd<UIEffectSortingLayer>();
        m_sortingLayer->m_sortOrder = sortOrder;
        m_sortingLayer->ResetLayer();
    }
    void ResetSortingLayer() {
        if (m_sortingLayer) m_sortingLayer->ResetLayer();
    }

protected:
    void OnSortingOrderChg() override { ResetSortingLayer(); }
    Ref<UIEffectSortingLayer> m_sortingLayer;
};
