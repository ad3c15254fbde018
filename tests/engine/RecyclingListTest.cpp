/*
 * Tests a list that holds nodes only for about as many rows as its view shows. The fixture builds
 * a 300 x 400 list with one row to copy, and Init connects it to Rows, whose Row the list calls
 * for each index it wants. Row answers with an entry from Take, or with null where the rows end.
 * The tests then move, drag or recount the list and read back where a row lies with Top and how
 * many nodes exist with Nodes.
 */
#include "Window.h"
#include "engine/RecyclingList.h"

using namespace engine;

namespace {

struct Rows : Component {
    std::int32_t rows = 1 << 30;  // how many there really are
    // Runs inside Row before an entry is taken, so a test can change the list while it is still
    // asking for rows.
    std::function<void(RecyclingList&, std::int32_t)> meanwhile;
    int asked = 0;

    Ref<ListEntry> Row(RecyclingList& list, std::int32_t index) {
        ++asked;
        if (meanwhile) meanwhile(list, index);
        if (index >= rows) return nullptr;
        Ref<ListEntry> entry = list.Take("row");
        // Two heights keep the list from multiplying one height by the index. With the spacing of
        // 10, rows 0 to 4 begin at 0, 50, 120, 170 and 240.
        entry->Owner().SetHeight(index % 2 ? 60 : 40);
        return entry;
    }
};

struct Lists : testing::Test {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><RecyclingList name="list" x="0" y="0" width="300" height="400">
        <Node name="Viewport" left="0" right="0" top="0" bottom="0"><VerticalGroup name="content" left="0" width="300" top="0" spacing="10">
        <Button name="row" width="300" height="40"/></VerticalGroup></Node></RecyclingList></Canvas>)");
    Ref<RecyclingList> list = window->Get<RecyclingList>("list");
    Ref<Rows> rows = window->Add<Rows>();

    void Init(std::int32_t count) { list->Init(count, rows.Get(), &Rows::Row); }
    // From the upper edge of the view.
    float Top(std::int32_t index) {
        Ref<ListEntry> entry = list->ShownEntry(index);
        // Far outside what the exact checks expect, so they fail for a row that isn't shown. A
        // mere "less than" also holds for it.
        if (!entry) return -1e6f;
        Vec3 corners[4], view[4];
        entry->Owner().WorldCorners(corners);
        list->Owner().WorldCorners(view);
        // World y grows upwards, so the view's edge minus the row's gives a distance that grows
        // downwards.
        return view[1].y - corners[1].y;
    }
    int Nodes() { return window->Find("list/Viewport/content")->ChildCount(); }
};

}  // namespace

TEST_F(Lists, HoldsOnlyWhatShows) {
    Init(10000);
    EXPECT_EQ(Top(0), 0);
    EXPECT_EQ(Top(1), 50);
    EXPECT_EQ(Top(2), 120);
    Ref<ListEntry> first = list->ShownEntry(0);
    for (int i = 0; i < 200; ++i) {
        list->Owner().GetInChildren<RecyclingList>()->MoveTo(i * 50);
        ASSERT_LE(Nodes(), 30);
    }
    EXPECT_FALSE(list->ShownEntry(0));
    // Row 0 has left the view, but its entry was not destroyed.
    EXPECT_TRUE(first);
    list->MoveTo(9999);  // as far up as there are rows below
    // Row 9999 is odd and 60 high, so it ends flush with the view at 400 - 60 = 340.
    EXPECT_NEAR(Top(9999), 340, 0.1f);
    list->SetVerticalNormalizedPosition(1);
    EXPECT_EQ(Top(0), 0);
    EXPECT_NEAR(list->VerticalNormalizedPosition(), 1, 1e-3f);
    EXPECT_FALSE(list->Take("nothing"));
}

TEST_F(Lists, IsDraggedThroughItsRows) {
    Init(100);
    test::Press("W/list");
    // Ten steps of 20 pull the content up by 200, which takes row 4 from 240 to 40.
    for (int i = 1; i <= 10; ++i) test::Move({569, 320.f + 20 * static_cast<float>(i)});
    EXPECT_NEAR(Top(4), 240 - 200, 0.1f);
    test::Release();
    test::StepSeconds(5);
    EXPECT_LT(Top(4), 30);  // rolls on
    list->MoveTo(0);
    test::Press("W/list");
    // Pulls down at the first row, where there is nothing further up. The list gives way while
    // held.
    for (int i = 1; i <= 10; ++i) test::Move({569, 320.f - 10 * static_cast<float>(i)});
    EXPECT_GT(Top(0), 20);
    test::Release();
    test::StepSeconds(2);
    EXPECT_NEAR(Top(0), 0, 0.1f);  // and comes back
}

TEST_F(Lists, EndsWhereThereIsNoEntry) {
    rows->rows = 3;
    // The count is only an upper bound: the null for row 3 ends the list. The three rows need 160
    // of the 400, so moving to the last index leaves row 0 at the top.
    Init(2147483647);
    EXPECT_EQ(list->ShownEntries().size(), 3u);
    list->MoveTo(2147483646);
    EXPECT_EQ(Top(0), 0);
    rows->rows = 0;
    list->Refresh();
    EXPECT_TRUE(list->ShownEntries().empty());
    test::Frames(2);
    // A list that found no rows has to ask again on Refresh.
    rows->rows = 50;
    list->Refresh();
    EXPECT_GT(list->ShownEntries().size(), 5u);
}

TEST_F(Lists, CountsMayChangeAnyTime) {
    Init(0);
    list->SetCount(3, false);
    EXPECT_EQ(Top(0), 0);
    list->SetCount(100);
    list->MoveTo(50);
    rows->asked = 0;
    // The same count again must not ask for a single row.
    list->SetCount(100);
    EXPECT_EQ(rows->asked, 0);
    float top = Top(50);
    std::int32_t number = list->ShownEntry(50)->Number();
    // With false the list keeps its place, while the plain SetCount(30) below goes back to the
    // first row.
    list->SetCount(200, false);
    list->Refresh();
    EXPECT_EQ(Top(50), top);
    EXPECT_EQ(list->ShownEntry(50)->Number(), number);  // the same node for the same row
    // Row 50 is gone, so the list stops at its new end: row 19 is 60 high and begins at 340.
    list->SetCount(20, false);
    EXPECT_NEAR(Top(19), 340, 0.1f);
    list->SetCount(30);
    EXPECT_EQ(Top(0), 0);
    // Changes the count and even refreshes from within Row, while the list is still filling
    // itself. It must end up with the five rows in their usual places.
    rows->meanwhile = [](RecyclingList& self, std::int32_t index) {
        self.SetCount(5, false);
        if (index == 2) self.Refresh();
    };
    list->Refresh();
    EXPECT_EQ(list->ShownEntries().size(), 5u);
    EXPECT_EQ(Top(4), 240);
}
