// A long list with entry widgets of class T, one for each node that the list hands out.
//
//     m_list = CreateWidget<UILoopRectViewWidget<MailItem>>("m_listMail");
//     m_list->LoopRectView()->Init(count, this, &MailUI::OnGetItem);
//
//     Ref<ListEntry> MailUI::OnGetItem(RecyclingList&, std::int32_t index) {
//         Ref<MailItem> item = m_list->CreateItem(m_itemMail);
//         item->UpdateItem(index);
//         return item->LoopItem();
//     }
#pragma once
#include "UILoopItemWidget.h"

template <class T> class UILoopRectViewWidget : public UIWindowWidget {
public:
    using ListEntry = engine::ListEntry;
    Ref<RecyclingList> LoopRectView() const { return m_loopRectView; }

    // On the next free node of a template; none for an unknown one. By default the template bears the name of the class.
    Ref<T> CreateItem() { return CreateItem(engine::ClassName<T>()); }
    Ref<T> CreateItem(std::string_view itemName) { return CreateItem(m_loopRectView->Take(itemName)); }
    Ref<T> CreateItem(Ref<Node> itemTemplate) { return CreateItem(m_loopRectView->Take(itemTemplate)); }
    Ref<T> CreateItem(Ref<ListEntry> item) {
        if (!item) return nullptr;
        for (const Ref<T>& known : m_itemCache)
            if (known->LoopItem() == item) return known;
        Ref<T> widget = CreateWidget<T>(Ref<Node>(&item->Owner()));
        widget->SetLoopItem(item);
        m_itemCache.push_back(widget);
        return widget;
    }

    // In the order in which they were made.
    const std::vector<Ref<T>>& GetItemList() const { return m_itemCache; }
    std::int32_t GetItemCount() const { return static_cast<std::int32_t>(m_itemCache.size()); }

protected:
    void BindMemberProperty() override { m_loopRectView = m_go->template Get<RecyclingList>(); }
    void OnDestroy() override { m_itemCache.clear(); }

private:
    Ref<RecyclingList> m_loopRectView;
    std::vector<Ref<T>> m_itemCache;
};
