/*
 * Builds a window with a list of 100 entries and checks that few widgets serve them all. The list
 * asks OnGetItem for an index, which takes a widget, fills it and returns its list entry. Widgets
 * are used again for other indices when the list moves, so text and click must be set anew each
 * time.
 */
#include "MadeInCode.h"
#include "Support.h"
#include "ui/UILoopRectViewWidget.h"

namespace {

struct MailItem : UILoopItemWidget {
    Ref<Label> m_text;
    void ScriptGenerator() override { m_text = m_go->Get<Label>(); }
    void UpdateItem(std::int32_t index) override {
        UILoopItemWidget::UpdateItem(index);
        m_text->SetText("mail " + std::to_string(index));
    }
};

struct MailsUI : UIWindow {
    Ref<UILoopRectViewWidget<MailItem>> list;
    int clicked = -1;
    void BindMemberProperty() override {
        // The item lies inside the content and serves as the template from which CreateItem makes
        // its nodes.
        Ref<Node> view = Node::Create("list", m_go), content = Node::Create("content", view), item = Node::Create("MailItem", content);
        // The view is 200 high and an item 50, so 200 / 50 = 4 items fill it. That is the lower
        // limit in the test.
        view->SetAnchors({.sizeDelta = {300, 200}});
        content->SetAnchors({.sizeDelta = {300, 200}});
        item->SetAnchors({.sizeDelta = {300, 50}});
        item->Add<Label>();
        view->Add<RecyclingList>();
        list = CreateWidget<UILoopRectViewWidget<MailItem>>(view);
        list->LoopRectView()->Init(100, this, &MailsUI::OnGetItem);
    }
    Ref<engine::ListEntry> OnGetItem(RecyclingList&, std::int32_t index) {
        Ref<MailItem> item = list->CreateItem();
        item->UpdateItem(index);
        // The index travels with the click and is read back in OnClick, where the type has to be
        // the same std::int32_t.
        item->BindClickEvent({this, &MailsUI::OnClick}, index);
        return item->LoopItem();
    }
    void OnClick(UILoopItemWidget& item) { clicked = item.EventParam1<std::int32_t>(); }
};

TEST(LoopList, KeepsOneWidgetForEachNode) {
    auto window = MadeInCode::Begin().ShowWindow<MailsUI>();
    test::Frames(2);
    auto list = window->list;
    int made = list->GetItemCount();
    EXPECT_GE(made, 4);
    EXPECT_LT(made, 12);
    EXPECT_EQ(list->GetItemList()[0]->m_text->Text(), "mail 0");

    list->LoopRectView()->MoveTo(50);
    test::Frames(2);
    // After the jump to 50 the nodes of the first entries are used again. Without that the count
    // would nearly double.
    EXPECT_LE(list->GetItemCount(), made + 2);
    engine::Ref<engine::ListEntry> entry = list->LoopRectView()->ShownEntry(50);
    ASSERT_TRUE(entry);
    EXPECT_EQ(entry->Owner().Get<engine::Label>()->Text(), "mail 50");
    // The template has no button of its own, and the click still works after BindClickEvent.
    entry->Owner().Get<engine::Button>()->OnClick().Send();
    EXPECT_EQ(window->clicked, 50);

    made = list->GetItemCount();
    // An unknown template name gives null and must not leave a widget in the list.
    EXPECT_FALSE(list->CreateItem("unknown"));
    EXPECT_EQ(list->GetItemCount(), made);
}

}  // namespace
