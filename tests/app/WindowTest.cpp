// What a keyboard, a mouse and a touch screen do to the phone.
#include "app/Window.h"

#include <SDL.h>

#include "engine/InputField.h"
#include "engine/Screen.h"
#include "engine/Window.h"

using engine::Input;
using engine::TouchPhase;

namespace {

// Raw SDL events go into SDL's own queue here, and the tests read engine::Input afterwards.
// Pushing an event changes nothing yet: test::Frames has to run before the input can show it, so
// each check follows at least one frame.
struct OnADesktop : testing::Test {
    Input& input = Input::Instance();
    OnADesktop() {
        // SDL reads this variable when its video part starts, so it is set ahead of Open. The 1
        // replaces a value that the environment may already hold.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        EXPECT_TRUE(Window::Instance().Open());
    }
    // The modifiers travel in the event itself. SDL_PushEvent does not touch SDL's own keyboard
    // state, so code that asked SDL_GetModState would not see them.
    static void Key(bool down, SDL_Scancode place, SDL_Keycode letter, Uint16 held = KMOD_NONE) {
        SDL_Event event{};
        event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
        event.key.keysym = {place, letter, held, 0};
        SDL_PushEvent(&event);
    }
    static void Written(const char* text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        // The field holds 32 bytes with the closing zero, and longer text is cut off without a
        // word. Cyrillic takes two bytes a letter, so "Катя" needs 8.
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        SDL_PushEvent(&event);
    }
    // SDL gives finger positions as parts of the window from 0 to 1, with y counted from the top.
    static void Finger(SDL_EventType what, SDL_FingerID finger, float x, float y) {
        SDL_Event event{};
        event.type = what;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }
    // "0 2*": the fingers on the screen, those that just left it with a star.
    std::string Fingers() const {
        std::string fingers;
        for (const engine::Touch& touch : input.Touches()) fingers += std::to_string(touch.id) + (touch.IsOver() ? "* " : " ");
        return fingers;
    }
};

}  // namespace

TEST_F(OnADesktop, KeysSteerByTheirPlaceWhateverTheyWrite) {
    // The place is what must decide; the letter is what the layout makes of it. The hexadecimal
    // letters are Unicode code points, which SDL uses as key codes.
    const struct {
        SDL_Scancode place;
        SDL_Keycode letter;
        float across, up;
    } keys[] = {{SDL_SCANCODE_W, SDLK_w, 0, 1},  // English
                {SDL_SCANCODE_A, 0x444, -1, 0},  // Russian
                {SDL_SCANCODE_S, 0xE2B, 0, -1},  // Thai
                {SDL_SCANCODE_W, SDLK_z, 0, 1},  // French
                {SDL_SCANCODE_UP, SDLK_UP, 0, 1}};
    for (const auto& key : keys) {
        // Two rows share the W place, so a failure is told apart by its letter.
        SCOPED_TRACE(key.letter);
        Key(true, key.place, key.letter);
        test::Frames(1);
        EXPECT_EQ(input.Axis("Horizontal"), key.across);
        EXPECT_EQ(input.Axis("Vertical"), key.up);
        Key(false, key.place, key.letter, KMOD_LCTRL);  // also when another key went down since
        test::Frames(1);
        // The rows share one Input, so both axes must be back at zero before the next key goes
        // down.
        EXPECT_EQ(input.Axis("Horizontal"), 0);
        EXPECT_EQ(input.Axis("Vertical"), 0);
    }
}

TEST_F(OnADesktop, TextsAreMarkedCopiedCutAndPastedOnEveryKeyboard) {
    engine::Ref<engine::Node> window = test::ShowWindow(R"(<Canvas name="W">
        <InputField name="name" left="0" top="0" width="300" height="60"/>
        <InputField name="password" password="true" left="0" top="100" width="300" height="60"/></Canvas>)");
    engine::Ref<engine::InputField> name = window->Get<engine::InputField>("name"), password = window->Get<engine::InputField>("password");
    auto press = [](SDL_Scancode place, SDL_Keycode letter, const char* written) {
        // Ctrl itself is never pushed down; that it is held is told by the flag in both events of
        // the letter. Its release comes last, as when a hand leaves the keys.
        Key(true, place, letter, KMOD_LCTRL);
        Written(written);  // some layouts send the letter all the same
        Key(false, place, letter, KMOD_LCTRL);
        Key(false, SDL_SCANCODE_LCTRL, SDLK_LCTRL);
        test::Frames(1);
    };
    test::Click("W/name");
    test::Frames(1);
    EXPECT_TRUE(SDL_IsTextInputActive());
    ASSERT_TRUE(input.Caret());
    EXPECT_TRUE(engine::Rect({0, 580, 300, 60}).Contains(input.Caret()->Middle()));  // there the input method writes

    Written("Катя");
    test::Frames(1);
    // Ctrl+A marks the whole text by the place of the key. The "ф" that comes with it must not be
    // written, as it would replace what was just marked.
    press(SDL_SCANCODE_A, 0x444, "ф");
    press(SDL_SCANCODE_C, 0x441, "с");
    EXPECT_EQ(name->Text(), "Катя");
    EXPECT_STREQ(SDL_GetClipboardText(), "Катя");
    press(SDL_SCANCODE_X, 0x447, "ч");
    EXPECT_EQ(name->Text(), "");
    // The first paste comes with the Russian letter and the second with the Latin one. Both work,
    // and the second adds to the first, hence the name twice.
    press(SDL_SCANCODE_V, 0x43C, "м");
    press(SDL_SCANCODE_V, SDLK_v, "");
    EXPECT_EQ(name->Text(), "КатяКатя");

    test::Click("W/password");
    Written("secret");
    test::Frames(1);
    // Marking and cutting a password changes neither the field nor the clipboard, which still
    // holds the name cut above.
    press(SDL_SCANCODE_A, SDLK_a, "");
    press(SDL_SCANCODE_X, SDLK_x, "");
    EXPECT_EQ(password->Text(), "secret");
    EXPECT_STREQ(SDL_GetClipboardText(), "Катя");
}

TEST_F(OnADesktop, EachFingerIsATouchOfItsOwn) {
    Finger(SDL_FINGERDOWN, 70, 0.25f, 0.75f);
    Finger(SDL_FINGERDOWN, 71, 0.5f, 0.5f);
    test::Frames(1);
    // SDL's finger numbers 70 and 71 turn into the small ids 0 and 2.
    EXPECT_EQ(Fingers(), "0 2 ");
    EXPECT_NEAR(input.Touches()[0].position.x, engine::Screen::Size().x * 0.25f, 2);
    // 0.75 from the top is 0.25 from the bottom, where the engine starts counting.
    EXPECT_NEAR(input.Touches()[0].position.y, engine::Screen::Size().y * 0.25f, 2);
    Finger(SDL_FINGERUP, 70, 0.25f, 0.75f);
    Finger(SDL_FINGERMOTION, 71, 0.75f, 0.5f);
    test::Frames(1);
    // A lifted finger stays in the list for one more frame, marked as over. A frame later it is
    // gone and its id can be given away.
    EXPECT_EQ(Fingers(), "0* 2 ");
    EXPECT_NEAR(input.Touches()[1].position.x, engine::Screen::Size().x * 0.75f, 2);
    Finger(SDL_FINGERDOWN, 72, 0.1f, 0.1f);  // takes the free place
    test::Frames(1);
    // The new finger gets the free id 0 but stands at the end of the list, so an index into
    // Touches is no id.
    EXPECT_EQ(Fingers(), "2 0 ");
}

TEST_F(OnADesktop, TheMouseLetsGoWhenAnotherWindowTakesOver) {
    SDL_Event event{};
    event.type = SDL_MOUSEBUTTONDOWN;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = event.button.y = 100;
    SDL_PushEvent(&event);
    test::Frames(2);
    EXPECT_TRUE(input.MouseButton());
    // The fields of an SDL_Event share their memory, so the button's values are wiped before it
    // becomes a window event.
    event = {};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    SDL_PushEvent(&event);
    test::Frames(1);
    // No button release was sent; the loss of focus alone ends the touch. The assertion also
    // guards the index below against an empty list.
    ASSERT_EQ(Fingers(), "0* ");
    EXPECT_EQ(input.Touches()[0].phase, TouchPhase::Cancelled);
}
