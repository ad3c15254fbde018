/*
 * Tests how XML templates become nodes: styles, references between nodes, nodes without a
 * rectangle, and the messages for mistakes. The fixture's Read takes a template together with the
 * styles in kStyles. Its constructor replaces the sprite lookup, so no picture files are needed
 * and a test can tell by the sprite's name which style won. Where a test calls Copy, it checks
 * that what the reader connected also holds in the copy.
 */
#include "Support.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/TemplateReader.h"
#include "engine/Toggle.h"

using namespace engine;

namespace {

// A dotted name applies to a node that wears both styles, a name with ">" to a node inside one
// that wears the first. "Label." fields are for the node's own label or those below it.
constexpr std::string_view kStyles = R"(<styles>
  <style name="button" height="72" sprite="plain" padding="0 24" Label.size="26" Label.bold="true"/>
  <style name="green" Label.color="#00FF00"/>
  <style name="button.green" sprite="leaf"/>
  <style name="check" sprite="empty"/>
  <style name="check.on" sprite="ticked"/>
  <style name="button>done" color="#FF0000"/>
</styles>)";

struct Templates : testing::Test {
    Templates() {
        Sprites() = [](std::string_view name) -> SpriteRef {
            // The name "unknown" stands for a missing picture. Other names that aren't empty are
            // found.
            if (name.empty() || name == "unknown") return nullptr;
            Sprite sprite;
            sprite.name = name;
            sprite.size = {10, 10};
            return std::make_shared<Sprite>(sprite);
        };
    }
    Own<Node> Read(std::string_view xml) { return ReadTemplate(xml, "test.xml", TemplateStyles(kStyles, "styles.xml")); }
};

}  // namespace

TEST_F(Templates, StylesDressANodeAndTheLabelsBelowIt) {
    Own<Node> root = Read(R"(<Node name="root">
        <Button name="m_btn " style="green button" width="100"><Label name="below" size="18" text="x"/><Image name="done" style="done"/></Button>
        <Button name="own" style="button" sprite="special" text="Go" width="80" height="60"/></Node>)");
    Ref<Node> button = root->Find("m_btn ");
    ASSERT_TRUE(button);
    // The width comes from the node itself, the height from the style.
    EXPECT_EQ(button->Size(), (Vec2{100, 72}));
    // The sprite of "button.green" beats that of "button", though the node lists the two in the
    // other order.
    EXPECT_EQ(button->Get<Image>()->SpriteName(), "leaf");
    // Fields for a label don't create one on a button that has no text; they are passed to the
    // label below.
    EXPECT_FALSE(button->Get<Label>());
    Ref<Label> below = button->Get<Label>("below");
    // The label's own 18 beats the 26 from the button's style, while bold and the colour, which it
    // doesn't set, come down to it.
    EXPECT_EQ(below->FontSize(), 18);
    EXPECT_TRUE(below->Bold());
    EXPECT_EQ(below->Color(), (Color{0, 1, 0, 1}));
    EXPECT_EQ(button->Get<Image>("done")->Color(), (Color{1, 0, 0, 1}));
    Ref<Node> own = root->Find("own");
    EXPECT_EQ(own->Get<Image>()->SpriteName(), "special");
    // This button has a text and therefore a label of its own. In "0 24" the second number is for
    // the sides.
    EXPECT_EQ(own->Get<Label>()->Padding().left, 24);
    EXPECT_EQ(own->Height(), 60);
}

TEST_F(Templates, ATogglesPictureFollowsItsState) {
    Own<Node> root = Read(R"(<Toggle name="root" width="68" height="68"><Image name="mark" style="check on" width="20" height="20"/></Toggle>)");
    // Works on a copy, so the toggle there must be tied to the copy's own picture.
    Ref<Node> node = root->Copy(nullptr, true);
    EXPECT_TRUE(node->Get<Toggle>()->IsOn());
    node->Get<Toggle>()->SetIsOn(false);
    // Off takes away "on" and leaves "check", whose sprite is "empty".
    EXPECT_EQ(node->Get<Image>("mark")->SpriteName(), "empty");
    node->Get<Toggle>()->SetIsOn(true);
    EXPECT_EQ(node->Get<Image>("mark")->SpriteName(), "ticked");
}

TEST_F(Templates, ReferencesMayPointForward) {
    // The slider names a node that comes after it, so the path can be resolved only once the whole
    // tree is read.
    Own<Node> root = Read(R"(<Node name="root"><Slider name="s" handle="far/knob"/><Node name="far"><Image name="knob"/></Node></Node>)");
    Ref<Node> copy = root->Copy(nullptr, false);
    // Asked for by its base type, the component still reports its real one.
    EXPECT_EQ(copy->Get<Component>("s")->Type().name, "Slider");
}

TEST_F(Templates, WorldNodesHaveNoRectangle) {
    Own<Node> figure = Read(R"(<Node name="figure"><Node name="body" position="1 2 3" angles="0 0 90"/></Node>)");
    EXPECT_FALSE(figure->HasRect());
    EXPECT_EQ(figure->Find("body")->LocalPosition(), (Vec3{1, 2, 3}));
    // Inside a window a position makes a node one of the world, along with what is below it. The
    // sibling without a position keeps its rectangle.
    Own<Node> window = Read(R"(<Canvas name="W"><Node name="preview" position="0 0 300"><Node name="body"/></Node><Node name="ui"/></Canvas>)");
    EXPECT_FALSE(window->Find("preview")->HasRect() || window->Find("preview/body")->HasRect());
    EXPECT_EQ(window->Find("preview")->LocalPosition().z, 300);
    EXPECT_TRUE(window->Find("ui")->HasRect());
}

TEST_F(Templates, MistakesAreNamed) {
    // Each template has one mistake, paired with a part of the message it must cause. The first
    // one breaks the line so that the number is seen to count. For the last, which is not even
    // XML, only the place is compared.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"<Node name=\"root\">\n<Nothing/></Node>", "test.xml:2: Nothing: there is no component of this name"},
        {"<Image name=\"a\" sprite=\"unknown\"/>", "test.xml:1: Image \"a\", sprite: \"unknown\" is unknown here"},
        {"<Node wdith=\"5\"/>", "Node, wdith: there is no such attribute"},
        {"<Node width=\"5px\"/>", "Node, width: \"5px\" is no number"},
        {"<Node left=\"1\" right=\"1\" width=\"1\"/>", "its place is given twice"},
        {"<Node style=\"unheard\"/>", "there is no style \"unheard\""},
        {"<Label bold=\"perhaps\"/>", "Label, bold: \"perhaps\" is unknown here"},
        {"<Node Label.bould=\"true\"/>", "Label.bould: there is no such field"},
        {"<Slider handle=\"nowhere\"/>", "nothing of this kind at \"nowhere\""},
        {"<Node", "test.xml:1: "},
    };
    for (auto [xml, message] : cases) {
        try {
            Read(xml);
            // Reached only if Read did not throw.
            ADD_FAILURE() << "accepted: " << xml;
        } catch (const TemplateError& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(std::string(message)));
        }
    }
}
