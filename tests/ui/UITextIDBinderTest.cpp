/*
 * Checks that a binder writes the text of its number into the label beside it, and which result it
 * returns when something is missing.
 */
#include "ui/UITextIDBinder.h"

#include "Tables.h"
#include "engine/TextAsset.h"
#include "resources/TestPackage.h"

using UITextIDBinderTest = TestPackage;

TEST_F(UITextIDBinderTest, ShowsItsTextOrWhatIsMissing) {
    Add("Config/ResBin/BuiltinTextConfig", engine::TextAsset("", test::TableFile("BuiltinTextConfig", {"ID", "Content"}, {{"5", "Hello"}})));
    Add("Config/ResBin/BuiltinColorConfig", engine::TextAsset("", test::TableFile("BuiltinColorConfig", {"ID", "Color"}, {{"1", "FFFFFF"}})));
    Start();
    // An unknown number is shown as "id:6" with result 2, while number 0 leaves the label
    // untouched with result 3.
    struct {
        const char* id;
        const char* shown;
        std::int32_t result;
    } cases[] = {{"5", "Hello", 0}, {"6", "id:6", 2}, {"0", "as it was", 3}};
    for (const auto& [id, shown, result] : cases) {
        engine::Ref<engine::Node> node = engine::Node::Create("text");
        engine::Ref<engine::Label> label = node->Add<engine::Label>();
        label->SetText("as it was");
        node->SetActive(false);  // it wakes when its number is known
        engine::Ref<UITextIDBinder> binder = node->Add<UITextIDBinder>();
        // Sets the field by name and from text, through the type's description, and fails if the
        // value is not accepted.
        ASSERT_TRUE(binder->Type().set(*binder, "m_textID", id, *node));
        node->SetActive(true);
        EXPECT_EQ(label->Text(), shown);
        EXPECT_EQ(binder->UpdateBindLabel(), result);
    }
    // Without a label on the node the result is 1.
    EXPECT_EQ(engine::Node::Create("no label")->Add<UITextIDBinder>()->UpdateBindLabel(), 1);
}
