// Contacts on pages of four, each shown by a widget of class `Row`.
//
//     m_pages = CreateWidgetByResPath<ContactPages<FriendApplyItem>>("UI/ContactPages", m_rectPages);
//     m_pages->Fill(contacts, [](FriendApplyItem& row, auto contact) { row.Init(contact); });
#pragma once
#include "social/FriendMgr.h"
#include "social/PageTurner.h"

template <class Row> class ContactPages : public PageTurner {
public:
    // Calls fillRow once for each contact, in the order of the list, after the pages and rows have
    // been adjusted to their number.
    template <class F> void Fill(const FriendMgr::ContactList& contacts, F fillRow) {
        constexpr std::size_t kRows = 4;
        // Rounds up: 9 contacts give 12 / 4 = 3 pages, and an empty list gives 0.
        const auto pages = static_cast<int>((contacts.size() + kRows - 1) / kRows);
        AdjustIconNum(m_friendItemGroups, pages, m_tfRoot, m_itemPage);
        for (std::size_t i = 0; i < m_friendItemGroups.size(); ++i) {
            Group& group = *m_friendItemGroups[i];
            // The last page may be shorter: with 9 contacts page 2 starts at 8 and takes min(4, 1)
            // = 1. There must be no more groups than pages, as the unsigned subtraction would
            // wrap.
            const auto rows = std::span(contacts).subspan(i * kRows).first(std::min(kRows, contacts.size() - i * kRows));
            group.AdjustIconNum(group.rows, static_cast<int>(rows.size()), group.node());
            for (std::size_t row = 0; row < rows.size(); ++row) fillRow(*group.rows[row], rows[row]);
        }
        SetPageNum(pages);
    }

protected:
    void ScriptGenerator() override {
        PageTurner::ScriptGenerator();
        m_itemPage = m_tfRoot->Find("m_itemPage");
        // This page is only the pattern handed to AdjustIconNum, so it stays hidden itself.
        m_itemPage->SetActive(false);
    }

private:
    struct Group : UIWindowWidget {
        std::vector<Ref<Row>> rows;
    };
    std::vector<Ref<Group>> m_friendItemGroups;
    Ref<Node> m_itemPage;
};
