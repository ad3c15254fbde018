/*
 * Checks tabs with their pages, and rows of a list that pass events to the window owning them.
 * Pages, windows and rows append short marks to one shared string, and the tests compare it with
 * the expected order of calls. Taking the string also empties it, so each check covers what
 * happened since the one before. Pages are bound to their tabs before the tabs are created,
 * because creating them already chooses the first one.
 */
#include "MadeInCode.h"
#include "Support.h"
#include "engine/Input.h"
#include "engine/Label.h"
#include "ui/SwitchPageMgr.h"

namespace {

std::string calls;
std::string Take() { return std::exchange(calls, ""); }

// The letter makes separate page types out of one body and stands before each mark, so "b1>2 " is
// page b hearing of a switch from tab 1 to tab 2.
template <char Name> struct Page : ChildPageBase {
    void OnCreate() override { calls += Name, calls += "made "; }
    void OnVisible() override { calls += Name, calls += "+ "; }
    void OnHidden() override { calls += Name, calls += "- "; }
    void OnPageShowed(std::int32_t from, std::int32_t to) override {
        calls += Name + std::to_string(from) + ">" + std::to_string(to) + " ";
        m_shareObjData->SetParam(0, std::string(1, Name));
        m_shareObjData->SetParam(3, 0);  // there are three only
    }
};
struct TabsUI : UIWindow {
    engine::Own<SwitchPageMgr> pages;
    Ref<Node> tabTemplate;
    void BindMemberProperty() override {
        pages = engine::Make<SwitchPageMgr>(Node::Create("grid", m_go), Node::Create("pages", m_go), this);
        pages->BindChildPage<Page<'a'>>(1, "first");
        pages->BindChildPage<Page<'b'>>(1, "first");
        // Page b belongs to both tabs and page a to the first alone. A switch between them
        // therefore hides or shows a, while b stays visible and just hears of the change.
        pages->BindChildPage<Page<'b'>>(2, "second");
        pages->SwitchAction().Add({this, &TabsUI::Switched});
        tabTemplate = Node::Create("tab", m_go);
        // Builds SelectNode/SelectText and NoSelectNode/NoSelectText below the template. One side
        // of the comparison is a std::string, so the characters are compared and not two pointers.
        for (const char* side : {"SelectNode", "NoSelectNode"})
            Node::Create(side == std::string("SelectNode") ? "SelectText" : "NoSelectText", Node::Create(side, tabTemplate))->Add<Label>();
        pages->CreatTab<SwitchTabItem>(1, tabTemplate);
    }
    void Switched(std::int32_t from, std::int32_t to) { calls += "(" + std::to_string(from) + "," + std::to_string(to) + ") "; }
};

TEST(Tabs, MakePagesWhenFirstChosenAndKeepThem) {
    auto window = MadeInCode::Begin().ShowWindow<TabsUI>();
    SwitchPageMgr& pages = *window->pages;
    // Both pages are made and shown before either hears of the switch, and the window's own
    // handler comes last. The first switch names -100 as the tab it came from.
    EXPECT_EQ(Take(), "amade a+ bmade b+ a-100>1 b-100>1 (-100,1) ");
    engine::Ref<SwitchTabItem> second = pages.GetTab(2);
    EXPECT_EQ(second->node()->Get<engine::Label>("NoSelectNode/NoSelectText")->Text(), "second");
    EXPECT_GT(second->node()->Find("NoSelectNode/NoSelectText")->Width(), 10);

    second->node()->Get<engine::Button>()->OnClick().Send();
    EXPECT_EQ(Take(), "a- b1>2 (1,2) ");
    EXPECT_TRUE(second->IsSelect());
    EXPECT_TRUE(second->node()->Find("SelectNode")->Active());
    pages.SwichPage(2);
    // Choosing the current tab again leaves the pages alone, but the handler of the switch still
    // runs.
    EXPECT_EQ(Take(), "(2,2) ");
    pages.SwichPage(1);
    EXPECT_EQ(Take(), "a+ a2>1 b2>1 (2,1) ");

    test::ExpectLog("no page is bound to the tab 7");
    pages.SwichPage(7);
    // A number without pages is logged and the current tab stays.
    EXPECT_EQ(pages.CurrentChildID(), 1);
    pages.SetTabRedNode(1, true);  // without a mark in the template
    // Neither a tab without a mark nor a number without a tab may stop the caller.
    pages.SetTabRedNode(7, true);
}

struct Row : UIEventItem<Row> {};
struct RowsUI : UIWindow {
    std::vector<Ref<Row>> rows;
    void Show(int count) { AdjustIconNum(rows, count, FindChild("entry"), FindChild("BgImg")); }
    void Clicked(Row& row) { calls += "click" + std::to_string(row.EventParam1<int>()) + " "; }
    void Pressed(Row& row, bool down) { calls += (down ? "down" : "up") + row.EventParam2<std::string>() + " "; }
    void Dragged(Row&, engine::PointerData& data) { calls += "drag" + std::to_string(data.id) + " "; }
};

TEST(Widgets, HandTheirOwnersWhatTheyCarry) {
    auto window = MadeInCode::Begin().ShowWindow<RowsUI>();
    window->Show(3);
    ASSERT_EQ(window->rows.size(), 3u);
    engine::Ref<Row> row = window->rows[1];
    row->BindPressEvent({window.Get(), &RowsUI::Pressed});
    row->BindDragEvent({window.Get(), &RowsUI::Dragged});
    // The second binding replaces the first, so one click gives a single "click5". The parameters
    // belong to the row: the press handler, bound earlier and without any, reads the "!" given
    // here.
    for (int id : {4, 5}) row->BindClickEvent({window.Get(), &RowsUI::Clicked}, id, std::string("!"));
    row->node()->Get<engine::Button>()->OnClick().Send();
    engine::PointerData data;
    data.id = 3;
    auto trigger = row->node()->Get<engine::EventTrigger>();
    for (auto kind : {engine::PointerEvent::Down, engine::PointerEvent::Drag, engine::PointerEvent::Up}) trigger->Send(kind, data);
    EXPECT_EQ(Take(), "click5 down! drag3 up! ");

    // Held to see that the row and its node are both gone as soon as the list shrinks.
    engine::Ref<engine::Node> node = row->node();
    window->Show(1);
    EXPECT_EQ(window->rows.size(), 1u);
    EXPECT_FALSE(row || node);
}

}  // namespace
