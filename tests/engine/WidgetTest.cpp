#include "Window.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Slider.h"
#include "engine/Toggle.h"

using namespace engine;

TEST(Toggle, InAGroupOneIsOnAndBothReport) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><Node name="g" ToggleGroup.allowSwitchOff="false">
        <Toggle name="a" group="g" on="true" x="-100" width="68" height="68"/><Toggle name="b" group="g" x="100" width="68" height="68"/></Node></Canvas>)");
    std::string heard;
    for (const Ref<Toggle>& toggle : window->GetAllInChildren<Toggle>())
        toggle->OnChanged().Add({toggle.Get(), [&heard, name = toggle->Owner().Name()](bool on) { heard += name + (on ? "+" : "-"); }});
    test::Click("W/g/b");
    EXPECT_EQ(heard, "a-b+");
    test::Click("W/g/b");  // stays on
    window->Get<Toggle>("g/b")->SetIsOn(true);
    window->Get<Toggle>("g/a")->SetIsOnSilently(false);
    EXPECT_EQ(heard, "a-b+");
}

TEST(Slider, IsClampedAndFollowsTheFinger) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><Slider name="s" max="10" x="0" y="0" width="240" height="68">
        <Image name="Fill" left="0" top="0" bottom="0" width="0"/><Image name="Handle" left="0" top="10" width="40" height="48"/></Slider></Canvas>)");
    Ref<Slider> slider = window->Get<Slider>("s");
    int changes = 0;
    slider->OnChanged().Add({slider.Get(), [&](float) { ++changes; }});
    slider->SetValue(50);
    slider->SetValue(std::nanf(""));
    slider->SetValue(10);
    EXPECT_EQ(slider->Value(), 10);
    EXPECT_EQ(changes, 1);
    test::Press("W/s");
    EXPECT_NEAR(slider->Value(), 5, 0.01f);
    EXPECT_NEAR(window->Find("s/Fill")->Width(), 120, 0.1f);
    test::Move({569 + 60, 320});
    EXPECT_NEAR(slider->Value(), 8, 0.05f);
    test::Release();
}

TEST(InputField, TakesWhatIsTyped) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><InputField name="f" limit="8" x="0" y="0" width="200" height="68" text="Name"/></Canvas>)");
    Ref<InputField> field = window->Get<InputField>("f");
    Input& input = Input::Instance();
    std::string ended;
    field->OnEndEdit().Add({field.Get(), [&](std::string text) { ended = text; }});
    // A listener that sets the text again must not run for ever.
    field->OnValueChanged().Add({field.Get(), [&](std::string text) { field->SetText(text.substr(0, text.find('!'))); }});
    EXPECT_TRUE(window->Get<Label>("f")->Enabled());
    test::Click("W/f");
    EXPECT_TRUE(input.WantsText());
    input.Type("日本\n語😀!");  // 7 units: a pasted block keeps its line feed
    test::Frames(1);
    EXPECT_EQ(field->Text(), "日本\n語😀");
    EXPECT_FALSE(window->Get<Label>("f")->Enabled());
    input.PressKey(Key::Backspace);
    input.PressKey(Key::Home);
    input.Type("ab");
    input.Type("cdef");  // two fit
    test::Frames(1);
    EXPECT_EQ(field->Text(), "abcd日本\n語");
    test::Click(Vec2{5, 5});
    EXPECT_EQ(ended, "abcd日本\n語");
    EXPECT_FALSE(input.WantsText());
    field->Select();
    field->Activate();
    input.Type("x");
    test::Frames(1);
    EXPECT_EQ(field->Text(), "x");
}

TEST(InputField, ANewLineBeginsAtTheLeft) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><InputField name="f" lines="true" Label.align="UpperLeft" width="300" height="200"/></Canvas>)");
    const auto caretAfter = [&](const char* typed) {
        Input::Instance().Type(typed);
        test::Frames(2);
        return window->Find("f/Text/Caret")->LocalPosition().x;
    };
    test::Click("W/f");
    const float start = caretAfter("");
    EXPECT_GT(caretAfter("Hello"), start + 20);
    EXPECT_NEAR(caretAfter("\n"), start, 2);
    EXPECT_GT(caretAfter("you"), start + 10);
}

TEST(InputField, ATouchReplacesAPassword) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><InputField name="f" password="true" value="wrong" width="200" height="68"/></Canvas>)");
    for (const char* part : {"ri", "ght"}) {
        test::Click("W/f");
        Input::Instance().Type(part);
        test::Frames(1);
    }
    EXPECT_EQ(window->Get<InputField>("f")->Text(), "right");
}

TEST(InputField, TabLeadsOnAndEnterPressesTheFormsButton) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><InputField name="a" submit="ok" y="100" width="200" height="68"/>
        <InputField name="off" interactable="false" y="0" width="200" height="68"/>
        <InputField name="b" submit="ok" y="-100" width="200" height="68" value="old"/><Button name="ok" y="-200" width="99" height="68"/></Canvas>)");
    int pressed = 0;
    window->Get<Button>("ok")->OnClick().Add({window.Get(), [&] { ++pressed; }});
    Input& input = Input::Instance();
    test::Click("W/a");
    input.Type("Mira");
    input.PressKey(Key::Tab);
    input.PressKey(Key::S);  // as a keyboard does: the letter's key, which also steers, then its text
    input.Type("saw");       // in the same frame
    test::Frames(1);
    EXPECT_EQ(window->Get<InputField>("a")->Text(), "Mira");
    EXPECT_EQ(window->Get<InputField>("b")->Text(), "saw");
    input.PressKey(Key::Tab);  // round to the first, once
    test::Frames(2);
    EXPECT_TRUE(window->Get<InputField>("a")->IsFocused());
    EXPECT_TRUE(input.WantsText());
    input.PressKey(Key::Return);
    test::Frames(2);
    EXPECT_EQ(pressed, 1);
    window->Get<Button>("ok")->SetInteractable(false);
    input.PressKey(Key::Return);
    test::Frames(1);
    EXPECT_EQ(pressed, 1);
}

namespace {

struct Boot : Component {
    int confirmed = 0;
    bool OnMessage(std::string_view method, const std::string&) override { return method == "ConfirmOnClick" && ++confirmed; }
};
const RegisterComponent<Boot> registered;

}  // namespace

TEST(Button, CallsWhatItsTemplateNames) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><Boot name="boot"/>
        <Button name="yes" target="boot" method="ConfirmOnClick" x="0" y="0" width="100" height="70"/></Canvas>)");
    test::Click("W/yes");
    window->Get<Button>("yes")->SetInteractable(false);
    test::Click("W/yes");
    EXPECT_EQ(window->Get<Boot>("boot")->confirmed, 1);
}
