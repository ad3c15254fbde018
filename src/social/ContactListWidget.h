// A long list of contacts, each shown by a widget of class `Row`.
//
//     m_list = CreateWidget<ContactListWidget<MyFriendItem>>("m_rectScrollView");
//     m_list->ShowContacts(contacts);
#pragma once
#include "social/FriendMgr.h"
#include "ui/UILoopRectViewWidget.h"

template <class Row> class ContactListWidget : public UILoopRectViewWidget<Row> {
public:
    // Who has read on stays where he is.
    void ShowContacts(const FriendMgr::ContactList& contacts) {
        m_itemList = contacts;
        this->LoopRectView()->SetCount(static_cast<std::int32_t>(contacts.size()), false);
        this->LoopRectView()->Refresh();
    }

protected:
    void BindMemberProperty() override {
        UILoopRectViewWidget<Row>::BindMemberProperty();
        m_itemTemp = this->FindChild("Viewport/Content/m_itemTemp");
        this->LoopRectView()->Init(0, this, &ContactListWidget::CreateRow);
    }

private:
    engine::Ref<engine::ListEntry> CreateRow(engine::RecyclingList&, std::int32_t index) {
        if (index < 0 || index >= static_cast<std::int32_t>(m_itemList.size())) return nullptr;
        engine::Ref<Row> row = this->CreateItem(m_itemTemp);
        row->Init(m_itemList[static_cast<std::size_t>(index)]);
        return row->LoopItem();
    }

    FriendMgr::ContactList m_itemList;
    engine::Ref<engine::Node> m_itemTemp;
};
