// A place for a thing in a page of the bag.
#pragma once
#include "economy/BagItem.h"
#include "ui/UILoopItemWidget.h"

class BagPageItem : public UILoopItemWidget {
public:
    // An entry as `BagItem` takes it.
    template <class Entry> void Init(const Entry& entry, bool isSelect, bool isNew, bool isGray = false) {
        m_bagItem->RefreshData(entry);
        m_bagItem->RefreshSelect(isSelect);
        m_bagItem->SetNewTabState(isNew);
        m_bagItem->SetIconGray(isGray);
    }

protected:
    void BindMemberProperty() override { m_bagItem = CreateWidgetByType<BagItem>(m_go); }

private:
    Ref<BagItem> m_bagItem;
};

// A row of them.
class BagPageGroup : public UILoopItemWidget {
public:
    const std::vector<Ref<BagPageItem>>& Items() const { return m_bagItemList; }

protected:
    void BindMemberProperty() override {
        for (const Ref<Node>& place : FindChild("ItemRoot")->Children()) m_bagItemList.push_back(CreateWidget<BagPageItem>(place));
    }

private:
    std::vector<Ref<BagPageItem>> m_bagItemList;
};
