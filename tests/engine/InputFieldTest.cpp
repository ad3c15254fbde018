/*
 * Drives a text field the way a person does, with touches, keys and typed text, and checks its
 * text, its cursor and its events. The fixture opens a window from markup, gives the keys to its
 * first field and then sends everything through the shared Input, running frames so that the field
 * can react. Cursor positions are mostly tested indirectly: something is typed, and the place
 * where it lands shows where the cursor stood. Places to touch are computed from the label's last
 * layout, so the text must have been laid out before they are asked for.
 */
#include "Window.h"
#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/InputField.h"

using namespace engine;

namespace {

// Show must run before the other helpers, since it fills window and field. Input is one shared
// instance, so keys left pressed or a field left active carry over to the next step.
struct Field : testing::Test {
    Input& input = Input::Instance();
    Ref<Node> window;
    Ref<InputField> field;

    // The window's first field has the keys.
    void Show(const std::string& elements) {
        // GetInChildren yields the field the helpers work on; tests with several fields fetch the
        // others by name.
        window = test::ShowWindow("<Canvas name=\"W\">" + elements + "</Canvas>");
        field = window->GetInChildren<InputField>();
        field->Activate();
        test::Frames(1);
    }
    void Type(const std::string& text) {
        input.Type(text);
        test::Frames(1);
    }
    // Each key is held for one frame and let go before the next is pressed; the last frame lets
    // the field see the final release. A key that was pressed outside, such as Shift, stays down
    // throughout.
    void Press(std::initializer_list<Key> keys) {
        for (const Key key : keys) {
            input.PressKey(key);
            test::Frames(1);
            input.ReleaseKey(key);
        }
        test::Frames(1);
    }
    // In the left half of the letter at this byte.
    Vec2 LetterAt(std::size_t byte) {
        const Ref<Label> label = field->Owner().Get<Label>(InputField::kText);
        const TextLayout& layout = label->LastLayout();
        const TextCharacter& letter = layout.Characters()[layout.CharacterAt(byte)];
        float baseline = 0;
        // Lines come from top to bottom, so the last one that starts at or before the letter is
        // the line it stands in.
        for (const TextLine& line : layout.Lines())
            if (line.first <= layout.CharacterAt(byte)) baseline = line.baseline;
        return Canvas::Of(*window)->WorldToScreen(label->Owner().ToWorld({letter.x + letter.width / 4, baseline + 5}));
    }
    void Touch(std::size_t byte) {
        test::StepSeconds(1);  // no double touch
        test::Click(LetterAt(byte));
    }
    // Whether the cursor stands inside the field.
    bool IsCursorSeen() {
        // The frame lets the field scroll and place its cursor first. There must be a cursor:
        // value() throws when no field has the keys.
        test::Frames(1);
        Vec3 corners[4];
        field->Owner().WorldCorners(corners);
        const Vec2 low = Canvas::Of(*window)->WorldToScreen(corners[0]), high = Canvas::Of(*window)->WorldToScreen(corners[2]);
        // The cursor has to lie wholly inside the rectangle between the corners 0 and 2, low and
        // high; touching the border is allowed.
        const Rect cursor = input.Caret().value();
        return cursor.x >= low.x && cursor.y >= low.y && cursor.Right() <= high.x && cursor.Top() <= high.y;
    }
};

}  // namespace

TEST_F(Field, TakesWhatIsTyped) {
    Show(R"(<InputField name="f" limit="8" x="0" y="0" width="200" height="68" text="Name"/>)");
    std::string ended;
    field->OnEndEdit().Add({field.Get(), [&](std::string text) { ended = text; }});
    // A listener that sets the text again must not run for ever.
    field->OnValueChanged().Add({field.Get(), [&](std::string text) { field->SetText(text.substr(0, text.find('!'))); }});
    // This label is the hint "Name", which is enabled while the field is empty and disabled once
    // it has text.
    EXPECT_TRUE(window->Get<Label>("f")->Enabled());
    EXPECT_TRUE(input.WantsText());
    Type("日本語😀!");
    EXPECT_EQ(field->Text(), "日本語😀");
    EXPECT_FALSE(window->Get<Label>("f")->Enabled());
    // Backspace takes the emoji as one letter although it is two 16-bit units, which leaves 日本語.
    Press({Key::Backspace, Key::Home});
    Type("ab");
    // ab日本語 has five of the eight letters allowed, so c, d and e get in.
    Type("cdefg");  // three fit, and what stands behind stays
    EXPECT_EQ(field->Text(), "abcde日本語");
    // A touch outside the field ends the editing, and the end event carries the final text.
    test::Click(Vec2{5, 5});
    EXPECT_EQ(ended, "abcde日本語");
    EXPECT_FALSE(input.WantsText());
    // Getting the keys anew this way selects the whole text, so the x replaces it.
    field->Select();
    field->Activate();
    Type("x");
    EXPECT_EQ(field->Text(), "x");
}

TEST_F(Field, ATouchPutsTheCursorIntoAWordOfAnyScript) {
    // The touch goes to the first letter of "before", and "missing" is typed there: touching the n
    // of "Wrn at" and typing e gives "Wren at".
    const struct {
        const char *text, *before, *missing, *right;
    } cases[] = {
        {"I saw Wrn at the well", "n at", "e", "I saw Wren at the well"},  {"Я видел Крлика у дома", "лика", "о", "Я видел Кролика у дома"},
        {"우물에서 늑를 봤어요", "를 봤", "대", "우물에서 늑대를 봤어요"}, {"เห็นหมาป่าที่บ่อน้ำ", "บ่อ", "x", "เห็นหมาป่าที่xบ่อน้ำ"},
        {"a👨‍👩‍👧b", "b", "c", "a👨‍👩‍👧cb"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.text);
        Show(R"(<InputField name="f" x="0" y="0" width="400" height="68"/>)");
        Type(test.text);
        Touch(field->Text().find(test.before));
        Type(test.missing);
        EXPECT_EQ(field->Text(), test.right);
        // The next round opens a window of the same name, so this one has to go first.
        window->Destroy();
    }
}

TEST_F(Field, ALetterOfSeveralSignsIsOneLetter) {
    // Signs that form one visible letter count as one step for the arrows, Delete and Backspace: a
    // joined family, a skin tone, a flag of two letters. Thai is the exception for Backspace,
    // which takes one mark at a time, while Left and Delete pass over the whole letter.
    const struct {
        const char* text;
        std::vector<Key> keys;
        const char* left;  // after a "|" at the cursor
    } cases[] = {
        {"a👨‍👩‍👧‍👦", {Key::Backspace}, "a|"},
        {"a👨‍👩‍👧‍👦b", {Key::Left, Key::Left}, "a|👨‍👩‍👧‍👦b"},
        {"a👍🏽", {Key::Home, Key::Right, Key::Delete}, "a|"},
        {"🇰🇷🇹🇭", {Key::Backspace}, "🇰🇷|"},
        {"ที่", {Key::Backspace}, "ที|"},  // its marks one by one
        {"ที่นี่", {Key::Left}, "ที่|นี่"},
        {"ที่นี่", {Key::Home, Key::Delete}, "|นี่"},
        {"한국", {Key::Backspace}, "한|"},
        {"", {Key::Backspace, Key::Delete, Key::Left, Key::Up}, "|"},
    };
    Show(R"(<InputField name="f" x="0" y="0" width="400" height="68"/>)");
    for (const auto& test : cases) {
        field->SetText(test.text);
        // The cursor is put at the end explicitly, so each row starts from the same place whatever
        // the last one did.
        Press({Key::End});
        for (const Key key : test.keys) Press({key});
        // The typed bar makes the cursor's place visible in the text.
        Type("|");
        EXPECT_EQ(field->Text(), test.left) << test.text;
        field->SetText("");
    }
}

TEST_F(Field, LongTextsFollowTheCursor) {
    std::string line, lines;
    // Even lines are longer than the field and odd ones short, so the Up key meets rows of very
    // different length, wrapped or scrolled sideways.
    for (int i = 0; i < 40; ++i)
        line += "word " + std::to_string(i) + " ", lines += "line " + std::to_string(i) + (i % 2 ? "\n" : " that is longer than the field\n");
    const struct {
        const char* look;
        const std::string& text;
    } cases[] = {{R"(height="68" padding="0 20")", line},
                 {R"(height="68" padding="0 20" Label.align="MiddleCenter")", line},
                 {R"(height="68" password="true")", line},
                 {R"(height="190" padding="14 20" lines="true" Label.align="UpperLeft" Label.wrap="true")", lines},
                 {R"(height="190" padding="14 20" lines="true")", lines}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.look);
        Show(std::string(R"(<InputField name="f" x="0" y="0" width="300" )") + test.look + R"( text="Somebody asks for very much more than has room here"/>)");
        EXPECT_TRUE(IsCursorSeen());
        // The cursor of the empty field is the measure for the end of the round: once the long
        // text is gone, no scroll offset may remain.
        const Rect empty = *input.Caret();
        field->SetText(test.text);
        EXPECT_TRUE(IsCursorSeen()) << "at the end";
        for (const Key key : {Key::Up, Key::Up, Key::Home, Key::Left, Key::Left, Key::End}) {
            Press({key});
            // The number in the message is the key's enumerator, which tells the failing step of
            // the row.
            EXPECT_TRUE(IsCursorSeen()) << static_cast<int>(key);
        }
        // The first letter can be reached again, and stands where it would stand alone.
        for (int i = 0; i < 90; ++i) Press({Key::Up});
        // Up alone need not end at the first letter, so Home follows, and the x must then become
        // the front of the text.
        Press({Key::Home});
        EXPECT_TRUE(IsCursorSeen());
        const std::size_t before = field->Text().size();
        Type("x");
        EXPECT_EQ(field->Text().front(), 'x');
        EXPECT_EQ(field->Text().size(), before + 1);
        field->SetText("");
        EXPECT_TRUE(IsCursorSeen());
        EXPECT_NEAR(input.Caret()->x, empty.x, 1);
        EXPECT_NEAR(input.Caret()->y, empty.y, 1);
        window->Destroy();
    }
}

TEST_F(Field, KeysLeadFromLineToLine) {
    Show(R"(<InputField name="f" lines="true" Label.align="UpperLeft" width="300" height="200"/>)");
    const float start = input.Caret()->x;
    Type("Hello");
    EXPECT_GT(input.Caret()->x, start + 20);
    Press({Key::Return});
    // Return adds a line here because the field has lines="true" and names no button to submit to.
    EXPECT_NEAR(input.Caret()->x, start, 2) << "a new line begins at the left";
    // The pasted pair of carriage return and line feed counts as one line end, as the expected
    // text below shows.
    Type("dear\r\nyou");  // pasted from elsewhere
    // The cursor stands behind "you". Up and Home lead in front of "dear", and the next Up and End
    // lead behind "Hello".
    Press({Key::Up, Key::Home});
    Type("my ");
    Press({Key::Up, Key::End});
    Type("!");
    EXPECT_EQ(field->Text(), "Hello!\nmy dear\nyou");
}

TEST_F(Field, SelectsByTouchesDragsAndShift) {
    Show(R"(<InputField name="f" limit="30" x="0" y="0" width="400" height="68"/>)");
    // The waiting second keeps the next click from counting as the second half of a double touch.
    const auto fill = [&](const char* text) {
        field->SetText(text);
        test::StepSeconds(1);
    };
    fill("the grey wolf sleeps");
    // Bytes 6 and 7 are the e and y of "grey". Two quick touches select the word, and the typed
    // text replaces it without the spaces around it.
    test::Click(LetterAt(6));
    test::Click(LetterAt(7));  // a second touch nearby
    Type("white");
    EXPECT_EQ(field->Text(), "the white wolf sleeps");

    // Dragging from byte 4 to the space at byte 14 selects "white wolf". That leaves 11 letters of
    // 30, so 19 of the 20 pasted ones fit and the last r is lost.
    test::Press(LetterAt(4));
    for (const std::size_t byte : {7u, 10u, 14u}) test::Move(LetterAt(byte));
    test::Release();
    Type("bear that never ever");  // pasted; what is new is cut
    EXPECT_EQ(field->Text(), "the bear that never eve sleeps");

    fill("wolf");
    // Shift stays down while Press sends the arrows, which selects "lf" from the end backwards.
    input.PressKey(Key::Shift);
    Press({Key::Left, Key::Left});
    input.ReleaseKey(Key::Shift);
    Type("od");
    EXPECT_EQ(field->Text(), "wood");

    // A touch gives up the selection and sets the cursor in front of byte 2, so the r is put in
    // instead of replacing everything.
    Press({Key::SelectAll});
    Touch(2);  // to go on writing
    Type("r");
    EXPECT_EQ(field->Text(), "worod");
    // An arrow also gives up the selection, and Right goes to its end, not one letter further.
    Press({Key::SelectAll, Key::Right});
    Type("s");
    EXPECT_EQ(field->Text(), "worods");
}

TEST_F(Field, APastedLineEndStaysOutWhereEnterSends) {
    Show(R"(<InputField name="f" submit="ok" width="300" height="68"/><Button name="ok" y="-200" width="99" height="68"/>)");
    // Where a button is named to submit to, a line end inside the text becomes one space, and
    // those at the beginning and the end vanish.
    Type("\nmoon\r\nlight\n\n");
    EXPECT_EQ(field->Text(), "moon light");
    window->Destroy();
    Show(R"(<InputField name="f" width="300" height="68"/>)");  // of a panel that takes several commands at once
    Type("one\r\ntwo");
    EXPECT_EQ(field->Text(), "one\ntwo");
}

TEST_F(Field, ATouchReplacesAPassword) {
    Show(R"(<InputField name="f" password="true" value="wrong" width="200" height="68"/>)");
    // Show has already given the field the keys; they are taken away so that the first click is
    // the one that starts the editing.
    field->Deactivate();
    // The first click selects the old password, so "ri" replaces it. The second meets a field that
    // already has the keys and must not select again, or "ght" would wipe out "ri".
    for (const char* part : {"ri", "ght"}) {
        test::Click("W/f");
        Type(part);
    }
    EXPECT_EQ(field->Text(), "right");
    test::StepSeconds(1);
    test::Click("W/f");
    test::Click("W/f");  // a second touch takes all of it, too
    Type("new");
    EXPECT_EQ(field->Text(), "new");
    // Left stands between e and w, so Backspace takes the e and both steps work on single letters
    // behind the mask.
    Press({Key::Left, Key::Backspace});
    EXPECT_EQ(field->Text(), "nw");
}

TEST_F(Field, WhatTheProgramSetsLeavesTheCursorInPlace) {
    Show(R"(<InputField name="f" x="0" y="0" width="400" height="68"/>)");
    field->OnValueChanged().Add({field.Get(), [&](std::string text) {  // takes out what it does not want
                                     if (const std::size_t at = text.find('#'); at != text.npos) field->SetText(text.erase(at, 1));
                                 }});
    Type("Wren");
    // The cursor is between "Wr" and "en". When the listener takes the # out again, it must return
    // there, or the r would land elsewhere.
    Press({Key::Left, Key::Left});
    Type("#");
    Type("r");
    EXPECT_EQ(field->Text(), "Wrren");
    // This text does not continue the old one, and the cursor is expected at its end.
    field->SetText("another text");
    Type("!");
    EXPECT_EQ(field->Text(), "another text!");
}

TEST_F(Field, TabLeadsOnAndEnterPressesTheFormsButton) {
    Show(R"(<InputField name="a" submit="ok" y="100" width="200" height="68"/>
        <InputField name="off" interactable="false" y="0" width="200" height="68"/>
        <InputField name="b" submit="ok" y="-100" width="200" height="68" value="old"/><Button name="ok" y="-200" width="99" height="68"/>)");
    int pressed = 0;
    // The window owns this listener, and the counter lives on the stack, so the button must not be
    // pressed after the test ends.
    window->Get<Button>("ok")->OnClick().Add({window.Get(), [&] { ++pressed; }});
    // Everything up to Frames goes in within one frame, so the order must be kept: "Mira" belongs
    // to a, then Tab skips the field that cannot be used, and "saw" goes to b, replacing "old".
    input.Type("Mira");
    input.PressKey(Key::Tab);
    input.PressKey(Key::S);  // as a keyboard does: the letter's key, which also steers, then its text
    input.Type("saw");       // in the same frame
    test::Frames(1);
    EXPECT_EQ(window->Get<InputField>("a")->Text(), "Mira");
    EXPECT_EQ(window->Get<InputField>("b")->Text(), "saw");
    input.PressKey(Key::Tab);  // round to the first, once
    // Two frames pass with Tab still down; the step must happen once, or the keys would have moved
    // on from a.
    test::Frames(2);
    EXPECT_TRUE(window->Get<InputField>("a")->IsFocused());
    EXPECT_TRUE(input.WantsText());
    Press({Key::End, Key::Return});
    EXPECT_EQ(pressed, 1);
    test::Click("W/ok");
    EXPECT_EQ(pressed, 2);
    Type("!");  // who has sent a line by touch types the next one
    EXPECT_EQ(window->Get<InputField>("a")->Text(), "Mira!");

    // The cover is fully transparent but still lies above the button. Enter has to respect it as a
    // touch would, so the count stays at 2.
    Ref<Node> wait = test::ShowWindow(R"(<Canvas name="Wait" sortingOrder="9"><Image color="#00000000" left="0" right="0" top="0" bottom="0"/></Canvas>)");
    Press({Key::Return});
    EXPECT_EQ(pressed, 2) << "something lies over the button";
    wait->Destroy();
    window->Get<Button>("ok")->SetInteractable(false);
    Press({Key::Return});
    EXPECT_EQ(pressed, 2);
}

TEST_F(Field, OneFieldHasTheKeys) {
    Show(R"(<InputField name="a" y="100" width="200" height="68"/><InputField name="b" y="-100" width="200" height="68"/>)");
    const Ref<InputField> other = window->Get<InputField>("b");
    std::string ended;
    // Both fields write to one string, so it shows the order in which they ended as well as their
    // texts.
    for (const Ref<InputField>& each : {field, other}) each->OnEndEdit().Add({each.Get(), [&](std::string text) { ended += text + ";"; }});
    Type("one");
    // Activating the second field ends the first by itself, and its end event comes exactly once.
    other->Activate();  // while the first one has them
    EXPECT_FALSE(field->IsFocused());
    EXPECT_EQ(ended, "one;");
    Type("two");
    // Unlike a password, this text is not selected by the touch, so the ! is added and "one"
    // stays.
    test::Click("W/a");
    Type("!");
    EXPECT_EQ(field->Text() + other->Text(), "one!two");
    EXPECT_EQ(ended, "one;two;");

    field->Owner().Destroy();
    test::Frames(1);
    EXPECT_FALSE(input.WantsText()) << "it ended while it had them";
    // With no field active this text must vanish, not wait for the field that is touched next.
    Type("lost");
    test::Click("W/b");
    Type("!");
    EXPECT_EQ(other->Text(), "two!");
}

TEST_F(Field, APictureStandsForAPartOfTheText) {
    Show(R"(<InputField name="f" x="0" y="0" width="300" height="68"/>)");
    constexpr float kWide = 30;
    // The callback reports the byte range and the width of each picture: "[laugh]" is 7 bytes,
    // shown as a space 30 wide.
    field->SetPictures({field.Get(), [](std::string_view text, std::vector<InputField::Picture>& pictures) {
                            for (std::size_t at = text.find("[laugh]"); at != text.npos; at = text.find("[laugh]", at + 1))
                                pictures.push_back({at, at + 7, kWide});
                        }});
    const float start = input.Caret()->x;
    Type("[laugh]");
    EXPECT_NEAR(input.Caret()->x, start + kWide, 1.5f);
    Type("[laugh]hi");
    // Two steps left pass h and i and end behind the second picture. Backspace then removes all 7
    // bytes of it at once.
    Press({Key::Left, Key::Left});
    EXPECT_NEAR(input.Caret()->x, start + 2 * kWide, 1.5f);
    Press({Key::Backspace});
    EXPECT_EQ(field->Text(), "[laugh]hi");
    test::StepSeconds(1);
    // Five short of the picture's right edge is past its middle, so the cursor goes behind it and
    // never between its bytes.
    test::Click(Vec2{start + kWide - 5, 320});  // on the right half of the picture
    Type("o");
    EXPECT_EQ(field->Text(), "[laugh]ohi");
    float hidden = 0;
    field->OnScrolled().Add({field.Get(), [&](float by) { hidden = by; }});
    // Thirteen pictures of 30 make 390, more than the field's width of 300, so the beginning must
    // scroll out to keep the cursor in sight.
    for (int i = 0; i < 12; ++i) Type("[laugh]");
    EXPECT_GT(hidden, 100);
    EXPECT_TRUE(IsCursorSeen());
    // Back at the beginning nothing is hidden any more, and the listener must be told so.
    Press({Key::Home});
    EXPECT_EQ(hidden, 0);
}
