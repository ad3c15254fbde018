/*
 * Opens an SDL window and turns its events into the touches, keys and text of engine::Input. Open
 * hands Pump to Input, and from then on each pump empties the event queue through Take, then lets
 * Steer and ShowTyping act on what has changed. Mouse, fingers and arrow keys all end up as
 * numbered touches, so their numbers must not collide. Places pass through OnScreen on the way in
 * and InWindow on the way out, because the window counts from its top and the game's screen from
 * its bottom.
 */
#include "Window.h"

#include <SDL.h>

#include <algorithm>

#include "engine/Cameras.h"
#include "engine/GraphicsContext.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Picture.h"
#include "engine/Pointer.h"
#include "engine/Screen.h"

using engine::Input;
using engine::Key;
using engine::Vec2;

namespace {

// The first finger shares 0 with the mouse, and further fingers start at 2, so 1 stays free for
// the keys.
constexpr std::int32_t kMouse = 0, kKeys = 1;  // their touches

// Where the joystick lies and how far it bends, in parts of the screen's height.
constexpr Vec2 kJoystick{175 / 640.0f, 128 / 640.0f};
// On a screen 640 pixels high the joystick's middle is at (175, 128), and the finger strays at
// most 45 pixels from it.
constexpr float kReach = 45 / 640.0f;

constexpr const char* kName = "Duskwick";

// The letter on the key. Keyboards of other scripts bear the English ones as well, in their usual places.
SDL_Keycode LetterOf(const SDL_Keysym& key) {
    // A symbol above 0x7F is no ASCII letter, so the key's place decides. The C key of a Russian
    // keyboard gives U+0441 and becomes SDLK_a + 2, which is SDLK_c. A French keyboard keeps its
    // own letters, since they are ASCII already.
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    return isLetter && key.sym > 0x7F ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
}

// What is pressed together with Ctrl.
std::optional<Key> ShortcutOf(const SDL_Keysym& key) {
    // V is missing here because TakeKey pastes before it asks for a shortcut.
    switch (LetterOf(key)) {
        case SDLK_a: return Key::SelectAll;
        case SDLK_c: return Key::Copy;
        case SDLK_x: return Key::Cut;
        default: return std::nullopt;
    }
}

std::optional<Key> KeyOf(const SDL_Keysym& key) {
    // Known by their place, whatever letters they write.
    switch (key.scancode) {
        case SDL_SCANCODE_W: return Key::W;
        case SDL_SCANCODE_A: return Key::A;
        case SDL_SCANCODE_S: return Key::S;
        case SDL_SCANCODE_D: return Key::D;
        default: break;
    }
    // The remaining keys go by their symbol. Android's back button counts as Escape, and a key
    // without a meaning here yields nothing, so that TakeKey passes no key on.
    switch (key.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK: return Key::Escape;
        case SDLK_UP: return Key::Up;
        case SDLK_DOWN: return Key::Down;
        case SDLK_LEFT: return Key::Left;
        case SDLK_RIGHT: return Key::Right;
        case SDLK_F1: return Key::F1;
        case SDLK_F3: return Key::F3;
        case SDLK_F4: return Key::F4;
        case SDLK_F6: return Key::F6;
        case SDLK_F10: return Key::F10;
        case SDLK_F11: return Key::F11;
        case SDLK_BACKSPACE: return Key::Backspace;
        case SDLK_DELETE: return Key::Delete;
        case SDLK_HOME: return Key::Home;
        case SDLK_END: return Key::End;
        case SDLK_TAB: return Key::Tab;
        case SDLK_LSHIFT:
        case SDLK_RSHIFT: return Key::Shift;
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return Key::Return;
        default: return std::nullopt;
    }
}

// The hit node may be a part inside the joystick, so its parents are asked as well. Where nothing
// is hit, the loop does not run and the answer is no.
bool IsJoystick(Vec2 place) {
    for (engine::Ref<engine::Node> node = engine::Pointer::Hit(place); node; node = node->Parent())
        if (node->Name() == "TouchMove" || node->Name() == "m_rectTouch") return true;
    return false;
}

}  // namespace

Window& Window::Instance() {
    // Left alive until the process ends, so the pump that Open registers keeps a valid object.
    static auto* window = new Window;
    return *window;
}

bool Window::Open() {
    // The task list calls the program by this name.
    for (const char* variable : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"}) setenv(variable, kName, 0);
    // Otherwise SDL would report a finger a second time as a mouse, and touch 0 would be pressed
    // twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");    // each finger is one
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // the input method shows what is being composed
    // 1048576 each way: if SDL fills in no bounds, the std::min below still picks the screen's own
    // size.
    SDL_Rect room{0, 0, 1 << 20, 1 << 20};
    if (SDL_Init(SDL_INIT_VIDEO) == 0) {
        // Without a display SDL draws into memory and calls it a success.
        if (!std::getenv("SDL_VIDEODRIVER") && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
            engine::LogError("No screen was found: start the game from a desktop, or with --headless");
            return false;
        }
        SDL_GetDisplayUsableBounds(0, &room);
        const int width = engine::Screen::Width(), height = engine::Screen::Height();
        // The window starts no larger than the game's screen, and smaller where the desktop has
        // less room. A 1280x720 screen on a desktop with 1920x1040 free is fitted into 1280x720.
        const engine::Fit fit = engine::FitInto(std::min(width, room.w), std::min(height, room.h), width, height);
        // SDL reads the GL attributes when it creates an OpenGL window, so they have to be set
        // before the next call.
        engine::GraphicsContext::Prepare();
        m_window = SDL_CreateWindow(kName, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, fit.width, fit.height,
                                    SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    }
    // Reached both when SDL did not start and when it made no window; SDL_GetError tells which.
    if (!m_window) {
        engine::LogError(std::string("No window can be opened: ") + SDL_GetError());
        return false;
    }
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_PumpEvents();  // the window manager tells them
    SDL_GetWindowBordersSize(m_window, &top, &left, &bottom, &right);
    // With 1040 pixels of room, a window 1040 high and a title of 30 need 1070, so the inside is
    // fitted again into 1010. The position then adds the left and top borders, to keep the frame
    // itself within the room.
    if (int width = 0, height = 0; SDL_GetWindowSize(m_window, &width, &height), height + top + bottom > room.h) {  // its title takes room, too
        const engine::Fit fit = engine::FitInto(room.w - left - right, room.h - top - bottom, width, height);
        SDL_SetWindowSize(m_window, fit.width, fit.height);
        SDL_SetWindowPosition(m_window, room.x + left + fit.x, room.y + top);
    }
    ShowIcon();
    // On a desktop SDL begins with text input switched on. Stopping it agrees with m_typing, which
    // starts false.
    SDL_StopTextInput();
    engine::GraphicsContext::Instance().UseWindow(m_window);
    engine::Cameras::Instance().DrawEveryFrame();
    Input::Instance().SetPump({this, &Window::Pump});
    return true;
}

void Window::ShowIcon() {
    const std::optional<std::string> bytes = engine::ReadPackaged("icon.png");
    std::optional<engine::Pixels> picture = bytes ? engine::DecodePicture(*bytes) : std::nullopt;
    if (!picture) return;
    // The surface only borrows the picture's bytes, four to a pixel, so the picture has to outlive
    // it. SDL keeps its own copy of the icon, which is why the surface can go right after.
    SDL_Surface* icon =
        SDL_CreateRGBSurfaceWithFormatFrom(picture->bytes.data(), picture->width, picture->height, 32, picture->width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(m_window, icon);
    SDL_FreeSurface(icon);
}

void Window::ShowFirstPicture() {
    const std::optional<std::string> bytes = engine::ReadPackaged("start.jpg");
    const std::optional<engine::Pixels> picture = bytes ? engine::DecodePicture(*bytes, nullptr, engine::BackgroundEighths()) : std::nullopt;
    if (!picture) return;
    // The background is larger than the canvas, so that it fills every shape of screen.
    constexpr Vec2 kBackground{1422, 854}, kCanvas{1138, 640};
    const Vec2 screen = engine::Screen::Size();
    // The canvas is scaled until it just fits the screen. At 1280x720 the unit is about 1.125, and
    // the screen covers 0.80 of the background's width and 0.75 of its height. At 2560x1080 the
    // width would come to 1.07, more than there is, so both parts are divided by 1.07 and become 1
    // and 0.70.
    const float unit = std::min(screen.x / kCanvas.x, screen.y / kCanvas.y);
    const Vec2 part{screen.x / unit / kBackground.x, screen.y / unit / kBackground.y};
    engine::GraphicsContext::Instance().ShowMiddle(*picture, part * (1 / std::max({part.x, part.y, 1.0f})));
}

Vec2 Window::OnScreen(int x, int y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window, &width, &height);
    const engine::Fit fit = engine::FitInto(width, height, engine::Screen::Width(), engine::Screen::Height());
    // The picture may have margins in the window, so these are taken off before scaling, and a
    // place in a margin lands outside the screen. With no margin, a window half as large as a
    // screen 720 high turns (100, 50) into (200, 620). The lower limit of 1 avoids a division by
    // zero in a tiny window.
    const float scale = engine::Screen::Size().x / static_cast<float>(std::max(fit.width, 1));
    return {static_cast<float>(x - fit.x) * scale, engine::Screen::Size().y - static_cast<float>(y - fit.y) * scale};
}

// The way back from OnScreen, cut to whole pixels: in the same half-sized window (200, 620)
// becomes (100, 50).
SDL_Point Window::InWindow(Vec2 place) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window, &width, &height);
    const engine::Fit fit = engine::FitInto(width, height, engine::Screen::Width(), engine::Screen::Height());
    const float scale = static_cast<float>(fit.width) / engine::Screen::Size().x;
    return {fit.x + static_cast<int>(place.x * scale), fit.y + static_cast<int>((engine::Screen::Size().y - place.y) * scale)};
}

void Window::Pump() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) Take(event);
    // Comes after the queue is empty, so that the axes and the caret are read with this pump's
    // events already taken in.
    Steer();
    ShowTyping();
    // The swap interval is set only when the count changes. As m_vsync starts at -1, the first
    // pump sets it for any other count.
    if (m_vsync != engine::Loop::Instance().VsyncCount()) {
        m_vsync = engine::Loop::Instance().VsyncCount();
        SDL_GL_SetSwapInterval(m_vsync);
    }
}

void Window::Take(const SDL_Event& event) {
    Input& input = Input::Instance();
    switch (event.type) {
        case SDL_QUIT: engine::Loop::Instance().Quit(); break;
        case SDL_WINDOWEVENT: {
            // Worked out anew at every window event, so minimizing and restoring need no cases of
            // their own.
            const bool isHidden = SDL_GetWindowFlags(m_window) & SDL_WINDOW_MINIMIZED;
            engine::Loop::Instance().SetPaused(isHidden);
            engine::Cameras::Instance().SetHidden(isHidden);
            engine::Cameras::Instance().ShowAgain();
            // Nobody tells when the button is let go over another window.
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input.Cancel(kMouse);
            break;
        }
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) input.Press(kMouse, OnScreen(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION: input.Move(kMouse, OnScreen(event.motion.x, event.motion.y)); break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) input.Release(kMouse, OnScreen(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL: input.Turn(event.wheel.preciseY); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: TakeFinger(event.tfinger); break;
        case SDL_KEYDOWN:
        case SDL_KEYUP: TakeKey(event.key); break;
        case SDL_TEXTINPUT:
            if (!m_control) input.Type(event.text.text);  // some keyboards write letters with Ctrl, too
            break;
        default: break;
    }
}

// Gives each finger a slot that it keeps until it is lifted, and makes the touch's number from the
// slot. Fingers 7 and 9 take slots 0 and 1 and become touches 0 and 2. When 7 lifts, 9 stays touch
// 2, and the next finger takes the free slot 0.
void Window::TakeFinger(const SDL_TouchFingerEvent& event) {
    constexpr SDL_FingerID kNobody = -1;
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window, &width, &height);
    // SDL gives a finger's place as a fraction of the window, hence the multiplication.
    const Vec2 at = OnScreen(static_cast<int>(event.x * static_cast<float>(width)), static_cast<int>(event.y * static_cast<float>(height)));
    auto finger = std::find(m_fingers.begin(), m_fingers.end(), event.fingerId);
    if (finger == m_fingers.end()) finger = std::find(m_fingers.begin(), m_fingers.end(), kNobody);
    // The list only grows. Taking a slot out would renumber the fingers behind it in the middle of
    // their touches.
    if (finger == m_fingers.end()) finger = m_fingers.insert(finger, kNobody);
    *finger = event.type == SDL_FINGERUP ? kNobody : event.fingerId;
    const auto place = static_cast<std::int32_t>(finger - m_fingers.begin());
    const std::int32_t id = place ? kKeys + place : kMouse;  // the first one is the mouse
    Input& input = Input::Instance();
    if (event.type == SDL_FINGERDOWN) input.Press(id, at);
    else if (event.type == SDL_FINGERMOTION) input.Move(id, at);
    else input.Release(id, at);
}

void Window::TakeKey(const SDL_KeyboardEvent& event) {
    Input& input = Input::Instance();
    // Read on release too, so letting go of Ctrl clears it before the next text arrives.
    m_control = event.keysym.mod & KMOD_CTRL;
    std::optional<Key> key = KeyOf(event.keysym);
    if (event.type == SDL_KEYUP) {
        if (key) input.ReleaseKey(*key);
        return;
    }
    if (m_control) {
        if (LetterOf(event.keysym) == SDLK_v) return Paste();
        // The shortcut replaces the plain key: Ctrl with A selects everything and does not also
        // press the A that steers.
        if (const std::optional<Key> shortcut = ShortcutOf(event.keysym)) key = shortcut;
    }
    // Held down, only the keys that edit a text repeat.
    if (key && (!event.repeat || input.WantsText())) input.PressKey(*key);
}

void Window::Paste() {
    // SDL allocates the text for the caller, who has to give it back with SDL_free. An empty
    // clipboard yields an empty string.
    char* text = SDL_GetClipboardText();
    Input::Instance().Type(text);
    SDL_free(text);
}

// Input methods write below the caret, and a phone's keyboard leaves it free.
void Window::ShowTyping() {
    const Input& input = Input::Instance();
    const std::optional<engine::Rect> caret = input.Caret();
    if (caret && m_caret != caret) {
        // The caret's top comes first because y is turned over in the window; that way the height
        // comes out positive.
        const SDL_Point from = InWindow({caret->x, caret->Top()}), to = InWindow({caret->Right(), caret->y});
        const SDL_Rect place{from.x, from.y, to.x - from.x, to.y - from.y};
        SDL_SetTextInputRect(&place);
    }
    // Stored when there is no caret, too, so a caret that returns to the same place is reported
    // again.
    m_caret = caret;
    // SDL hears only of changes. The caret's place was set just before, so an input method that
    // opens now already has it.
    if (m_typing != caret.has_value()) {
        m_typing = caret.has_value();
        m_typing ? SDL_StartTextInput() : SDL_StopTextInput();
    }
}

// On the phone the arrow keys and WASD are a second finger, on the joystick. Where something else lies there, they press
// nothing.
void Window::Steer() {
    Input& input = Input::Instance();
    const Vec2 direction{input.Axis("Horizontal"), input.Axis("Vertical")};
    const bool steers = !(direction == Vec2{}) && !input.WantsText() && engine::Phone::Instance().platform == engine::Platform::Android;
    const float height = engine::Screen::Size().y;
    // A direction longer than 1 is shortened, a weaker one kept. At a height of 640, right alone
    // puts the finger at (220, 128), and right with up, of length 1.41, moves it by about 32 each
    // way instead of 45.
    const Vec2 rest = kJoystick * height, finger = rest + direction * (kReach * height / std::max(engine::Length(direction), 1.0f));
    if (!steers) {
        // m_steering holds a value exactly while the finger is down, so the release is sent once,
        // at the last place. Starting to type also lifts the finger.
        if (m_steering) input.Release(kKeys, *m_steering);
        m_steering.reset();
        return;
    }
    // Asked only before the press; a finger that is already down keeps steering whatever appears
    // beneath it.
    if (!m_steering && !IsJoystick(rest)) return;
    // Pressed in the middle first and then moved, so the joystick gets a drag from its rest
    // position.
    if (!m_steering) input.Press(kKeys, rest);
    if (!m_steering || !(*m_steering == finger)) input.Move(kKeys, finger);
    m_steering = finger;
}
