// The entry of a long list. It shows another row whenever its node comes into view again.
#pragma once
#include "UIEventItem.h"
#include "engine/RecyclingList.h"

class UILoopItemWidget : public UIEventItem<UILoopItemWidget> {
public:
    Ref<engine::ListEntry> LoopItem() const { return m_loopItem; }
    void SetLoopItem(Ref<engine::ListEntry> item) { m_loopItem = item; }
    std::int32_t Index() const { return m_index; }
    void SetIndex(std::int32_t index) { m_index = index; }
    // Fills it from the data at `index`.
    virtual void UpdateItem(std::int32_t index) { m_index = index; }

private:
    Ref<engine::ListEntry> m_loopItem;
    std::int32_t m_index = 0;
};
