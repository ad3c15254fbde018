/*
 * Shows small windows from templates, touches them by path or by screen point, and checks their
 * values and the reports they send. Handlers record or count, so a report too many fails just like
 * a missing one. A component registered here stands in for the game code that a button calls.
 */
#include "Window.h"
#include "engine/Button.h"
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
    // Already on, so nothing is reported; the silent setter below changes the other toggle without
    // a report.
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
    // 50 is clamped to 10 and reported. NaN and the repeated 10 change nothing, hence a single
    // change.
    slider->SetValue(50);
    slider->SetValue(std::nanf(""));
    slider->SetValue(10);
    EXPECT_EQ(slider->Value(), 10);
    EXPECT_EQ(changes, 1);
    test::Press("W/s");
    EXPECT_NEAR(slider->Value(), 5, 0.01f);
    EXPECT_NEAR(window->Find("s/Fill")->Width(), 120, 0.1f);
    // The handle, 40 wide, leaves 200 of the 240 units to travel, so 60 to the right of the middle
    // adds 60 / 200 * 10 = 3 to the 5.
    test::Move({569 + 60, 320});
    EXPECT_NEAR(slider->Value(), 8, 0.05f);
    test::Release();
}

namespace {

struct Boot : Component {
    int confirmed = 0;
    // Another method gives false and is not counted, as && stops there. The count rises before it
    // is tested, so the first call already gives true.
    bool OnMessage(std::string_view method, const std::string&) override { return method == "ConfirmOnClick" && ++confirmed; }
};
// Has to exist before a template that uses Boot as an element is read.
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
