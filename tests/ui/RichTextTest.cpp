/*
 * Checks how one rich text item turns a string into child nodes: where it is cut, how the pieces
 * lie in rows, and what becomes of pictures and links. The tests set the item's layout fields
 * first and then call UpdateLabel, often through Shown, which writes the pieces down as one
 * string. Icons, expressions and the maker of links are set through static members of
 * RichTextCfgHelper and not on the item. The case that expects nothing from a link therefore
 * counts on running before the last test, which sets such a maker.
 */
#include "Support.h"
#include "core/BaseConfigInfo.h"
#include "engine/TextEffects.h"
#include "resources/ResourceStart.h"
#include "ui/RichTextCfgHelper.h"
#include "ui/RichTextItem.h"

using namespace engine;

namespace {

struct SaidLink : IVyxLinkParam {
    std::string m_token, m_extra;
    // Static, because the item makes its link objects itself and the test holds none of them.
    static inline std::string s_clicked;
    void InitParam(std::string_view token, const std::any& extra) override {
        m_token = token;
        // The pointer form of any_cast gives null for an empty value or another type, and then
        // m_extra stays empty.
        if (const auto* text = std::any_cast<std::string>(&extra)) m_extra = *text;
    }
    // Skips the three characters before the name: "[1|axe|1|2|3|4]" gives "axe". A token shorter
    // than three characters would make substr throw.
    std::string GetText() const override { return "<color=#F2B84B>[" + m_token.substr(3, 3) + m_extra + "]</color>"; }
    void LinkOnClick() override { s_clicked = m_token; }
};
struct SaidLinks : IVyxLinkParamCreator {
    std::shared_ptr<IVyxLinkParam> CreateParam() override { return std::make_shared<SaidLink>(); }
};

struct RichTextTest : testing::Test {
    Ref<RichTextItem> item = Item();
    static Ref<RichTextItem> Item() {
        Ref<Node> node = Node::Create("text");
        node->SetAnchors({});
        return node->Add<RichTextItem>();
    }
    void SetUp() override {
        item->m_textSpaceY = 0;
        RichTextCfgHelper::m_iconPrefix = "[icon_";
        // Two frames under one token make an expression that moves.
        for (int frame : {1, 2}) RichTextCfgHelper::AddExpressData("[happy]", "atlas", "happy_" + std::to_string(frame), frame);
    }
    // The pieces, row by row: a text as it is shown, images as their kind, rows separated by "/".
    std::string Shown(std::string_view content) {
        item->UpdateLabel(content);
        std::string shown;
        float y = 0;
        std::vector<Ref<Node>> pieces = item->Owner().Children();
        // Rows go downwards with falling y, so the higher y comes first, then the smaller x. The
        // exact comparison of y counts on all pieces of a row having the same one.
        std::stable_sort(pieces.begin(), pieces.end(), [](const auto& a, const auto& b) {
            Vec2 p = a->AnchoredPosition(), q = b->AnchoredPosition();
            return p.y != q.y ? p.y > q.y : p.x < q.x;
        });
        for (const Ref<Node>& piece : pieces) {
            // A lower y than that of the piece before starts a new row. An empty line is a piece
            // with an empty text, which is why "one\n\ntwo" reads "one//two".
            if (!shown.empty()) shown += piece->AnchoredPosition().y < y ? "/" : "|";
            y = piece->AnchoredPosition().y;
            Ref<Label> label = piece->Get<Label>();
            shown += label ? label->Text() : piece->Get<VyxImage>()->IsActiveAndEnabled() ? "(picture)" : "(none)";
        }
        return shown;
    }
};

TEST_F(RichTextTest, BreaksATextIntoPieces) {
    struct {
        const char *content, *shown;
    } cases[] = {
        {"", ""},
        {"a\tb", "a    b"},
        {"<color=#FF0000>red</color> plain", "<color=#FF0000>red</color>| plain"},
        {"<color=#111111>a<color=#222222>b</color>c</color>d", "<color=#111111>a</color>|<color=#222222>b</color>|<color=#111111>c</color>|d"},
        {"</color>still <color=#FF0000", "still <color=#FF0000"},
        {"[ and <b>] and [", "[ and <b>] and ["},
        {"hi[happy]there", "hi|(picture)|there"},
        {"<color=red>no colour</color>", "<color=#>no colour</color>"},
        {"one\n\ntwo", "one//two"},
        {"[1|sword|1|2|3|4]", ""},  // nobody knows links yet
    };
    // All cases run on the same item, so each one also has to clear away what the case before it
    // showed.
    for (const auto& [content, shown] : cases) EXPECT_EQ(Shown(content), shown) << content;
    // The picture of the "[happy]" case must no longer count once later texts have none.
    EXPECT_EQ(item->GetImageCnt(), 0);
    item->UpdateLabel("");
    EXPECT_EQ(item->Size(), Vec2{});
    EXPECT_EQ(item->ContentRowNum(), 0);
}

TEST_F(RichTextTest, RowsKeepTheirWidth) {
    item->m_oneLineWidth = 100;
    EXPECT_EQ(Shown("the village sleeps while wolves walk"), "the/village/sleeps/while/wolves/walk");
    EXPECT_LE(item->Width(), 100);
    // With no space between rows a row of text is 22 high, so the six rows above make 132.
    EXPECT_EQ(item->Height(), static_cast<float>(22 * item->ContentRowNum()));
    // Names stay whole where colours, links and pictures meet; a word wider than every row is cut where the row is full.
    item->m_oneLineWidth = 150;
    EXPECT_EQ(Shown("I saw <color=#F2B84B>AmberFisher</color>, there"), "I saw/<color=#F2B84B>AmberFisher</color>|,/there");
    // The no-break space ties the count to "circle", so both go to the next row together.
    EXPECT_EQ(Shown("Light the circle\u00a0(0/1)"), "Light the/circle\u00a0(0/1)");
    EXPECT_EQ(Shown("hello there you[happy]!"), "hello there/you|(picture)|!");
    EXPECT_EQ(Shown("wwwwwwwwwwwwww"), "wwwwwwww/wwwwww");
    EXPECT_EQ(Shown("狼人在磨坊里躲着呢。"), "狼人在磨坊里/躲着呢。");

    item->m_oneLineWidth = 10;  // becomes that of an icon
    EXPECT_EQ(Shown("il⸻c"), "il/⸻/c") << "a letter wider than every row has one of its own";
    // A row as wide as one icon has no room for a second.
    EXPECT_EQ(Shown("[happy][happy]"), "(picture)/(picture)");
}

TEST_F(RichTextTest, PlacesRowsBelowEachOther) {
    item->m_iconSize = 60;
    item->m_textPivotType = TextPivotType::Right;
    item->UpdateLabel("[happy]and more\nshort");
    // The first row is as high as its picture, 60, and the second as high as its text, 22.
    EXPECT_EQ(item->Height(), 60 + 22);
    Ref<Node> last = item->Owner().Child(item->Owner().ChildCount() - 1);
    EXPECT_EQ(last->Get<Label>()->Text(), "short");
    // The second row starts where the first ends, at -60. Aligned to the right, its x is the width
    // that the piece leaves free.
    EXPECT_EQ(last->AnchoredPosition(), (Vec2{item->Width() - last->Width(), -60}));
    EXPECT_EQ(item->GetImageByIdx(0)->Owner().Size(), (Vec2{60, 60}));
    EXPECT_FALSE(item->GetImageByIdx(1));
}

TEST_F(RichTextTest, UsesItsChildrenAgain) {
    item->m_outlineEffect = true;
    item->UpdateLabel("one[happy]two[happy]");
    // Holds on to the node of the first text, to show below that the next text is written into the
    // very same one.
    Ref<Node> label = &item->Owner().GetInChildren<VyxText>()->Owner();
    EXPECT_TRUE(label->Get<Outline>()->Enabled());
    item->m_outlineEffect = false;
    item->UpdateLabel("three");
    // Four pieces, two texts and two pictures, have shrunk to one.
    EXPECT_EQ(item->Owner().ChildCount(), 1);
    EXPECT_EQ(label->Get<Label>()->Text(), "three");
    // A node that is used again must lose the outline it got from the earlier text.
    EXPECT_FALSE(label->Get<Outline>()->Enabled());
}

TEST_F(RichTextTest, ExpressionsMove) {
    ResourceStart::Register();
    ASSERT_TRUE(ResourceStart::OpenBundles());
    RichTextCfgHelper::AddExpressData("[swing]", "meeting", "emo_1_2", 1);
    RichTextCfgHelper::AddExpressData("[swing]", "meeting", "emo_1", 1);  // goes before it
    auto shown = [&](std::int32_t index) { return item->GetImageByIdx(index)->SpriteName(); };
    item->UpdateLabel("[icon_tp_icon_4][swing][swing]");
    // The name of the sprite is what remains of the token without the prefix "[icon_" and the
    // closing bracket.
    EXPECT_EQ(shown(0), "tp_icon_4");
    EXPECT_EQ(shown(2), "emo_1");
    test::StepSeconds(0.2);
    // Both pictures have gone one frame further, from "emo_1" to "emo_1_2", and stay in step.
    EXPECT_EQ(shown(1), "emo_1_2");
    EXPECT_EQ(shown(2), "emo_1_2");
    item->SetEmojiSpeed(10);
    item->UpdateLabel("[swing]");
    EXPECT_EQ(item->GetImageCnt(), 1);
    test::StepSeconds(1);
    EXPECT_EQ(shown(0), "emo_1");
}

TEST_F(RichTextTest, LinksAreTapped) {
    RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<SaidLinks>());
    // Set before the text, because the link reads it in InitParam while the text is being built.
    // It is the "!" in "[axe!]".
    item->UpdateExData(std::string("!"));
    EXPECT_EQ(Shown("see [1|axe|1|2|3|4]"), "see |<color=#F2B84B>[axe!]</color>");
    PointerData data;
    item->Owner().GetInChildren<VyxLinkText>()->OnPointerClick(data);
    // The link gets its whole token, brackets included, not the shown text.
    EXPECT_EQ(SaidLink::s_clicked, "[1|axe|1|2|3|4]");
}

}  // namespace
