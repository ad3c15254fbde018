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

constexpr std::int32_t kMouse = 0, kKeys = 1;  // their touches

// Where the joystick lies and how far it bends, in parts of the screen's height.
constexpr Vec2 kJoystick{175 / 640.0f, 128 / 640.0f};
constexpr float kReach = 45 / 640.0f;

std::optional<Key> KeyOf(const SDL_Keysym& key) {
    const bool control = key.mod & KMOD_CTRL;
    switch (key.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK: return Key::Escape;
        case SDLK_UP: return Key::Up;
        case SDLK_DOWN: return Key::Down;
        case SDLK_LEFT: return Key::Left;
        case SDLK_RIGHT: return Key::Right;
        case SDLK_w: return Key::W;
        case SDLK_a: return control ? Key::SelectAll : Key::A;
        case SDLK_s: return Key::S;
        case SDLK_d: return Key::D;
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
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return Key::Return;
        default: return std::nullopt;
    }
}

bool IsJoystick(Vec2 place) {
    for (engine::Ref<engine::Node> node = engine::Pointer::Hit(place); node; node = node->Parent())
        if (node->Name() == "TouchMove" || node->Name() == "m_rectTouch") return true;
    return false;
}

}  // namespace

Window& Window::Instance() {
    static auto* window = new Window;
    return *window;
}

bool Window::Open() {
    SDL_Rect room{0, 0, 1 << 20, 1 << 20};
    if (SDL_Init(SDL_INIT_VIDEO) == 0) {
        SDL_GetDisplayUsableBounds(0, &room);
        const int width = engine::Screen::Width(), height = engine::Screen::Height();
        const engine::Fit fit = engine::FitInto(std::min(width, room.w), std::min(height, room.h), width, height);
        engine::GraphicsContext::Prepare();
        m_window = SDL_CreateWindow("Duskwick", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, fit.width, fit.height,
                                    SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    }
    if (!m_window) {
        engine::LogError(std::string("No window can be opened: ") + SDL_GetError());
        return false;
    }
    SDL_StopTextInput();
    engine::GraphicsContext::Instance().UseWindow(m_window);
    engine::Cameras::Instance().DrawEveryFrame();
    Input::Instance().SetPump({this, &Window::Pump});
    return true;
}

void Window::ShowFirstPicture() {
    const std::optional<std::string> bytes = engine::ReadPackaged("start.jpg");
    const std::optional<engine::Pixels> picture = bytes ? engine::DecodePicture(*bytes, nullptr, engine::BackgroundEighths()) : std::nullopt;
    if (!picture) return;
    // The background is larger than the canvas, so that it fills every shape of screen.
    constexpr Vec2 kBackground{1422, 854}, kCanvas{1138, 640};
    const Vec2 screen = engine::Screen::Size();
    const float unit = std::min(screen.x / kCanvas.x, screen.y / kCanvas.y);
    engine::GraphicsContext::Instance().ShowMiddle(*picture,
                                                   {std::min(screen.x / unit / kBackground.x, 1.0f), std::min(screen.y / unit / kBackground.y, 1.0f)});
}

Vec2 Window::OnScreen(int x, int y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window, &width, &height);
    const engine::Fit fit = engine::FitInto(width, height, engine::Screen::Width(), engine::Screen::Height());
    const float scale = engine::Screen::Size().x / static_cast<float>(std::max(fit.width, 1));
    return {static_cast<float>(x - fit.x) * scale, engine::Screen::Size().y - static_cast<float>(y - fit.y) * scale};
}

void Window::Pump() {
    Input& input = Input::Instance();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT: engine::Loop::Instance().Quit(); break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) engine::Loop::Instance().SetPaused(true);
                if (event.window.event == SDL_WINDOWEVENT_RESTORED) engine::Loop::Instance().SetPaused(false);
                engine::Cameras::Instance().ShowAgain();
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT) input.Press(kMouse, OnScreen(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION: input.Move(kMouse, OnScreen(event.motion.x, event.motion.y)); break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT) input.Release(kMouse, OnScreen(event.button.x, event.button.y));
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) Paste();
                else if (std::optional<Key> key = KeyOf(event.key.keysym)) {
                    // Held down, only the keys that edit a text repeat.
                    if (event.type == SDL_KEYUP) input.ReleaseKey(*key);
                    else if (!event.key.repeat || input.WantsText()) input.PressKey(*key);
                }
                break;
            case SDL_TEXTINPUT: input.Type(event.text.text); break;
            default: break;
        }
    }
    Steer();
    if (m_typing != input.WantsText()) {
        m_typing = input.WantsText();
        m_typing ? SDL_StartTextInput() : SDL_StopTextInput();
    }
    if (m_vsync != engine::Loop::Instance().VsyncCount()) {
        m_vsync = engine::Loop::Instance().VsyncCount();
        SDL_GL_SetSwapInterval(m_vsync);
    }
}

void Window::Paste() {
    char* text = SDL_GetClipboardText();
    Input::Instance().Type(text);
    SDL_free(text);
}

// On the phone the arrow keys and WASD are a second finger, on the joystick. Where something else lies there, they press
// nothing.
void Window::Steer() {
    Input& input = Input::Instance();
    const Vec2 direction{input.Axis("Horizontal"), input.Axis("Vertical")};
    const bool steers = !(direction == Vec2{}) && !input.WantsText() && engine::Phone::Instance().platform == engine::Platform::Android;
    const float height = engine::Screen::Size().y;
    const Vec2 rest = kJoystick * height, finger = rest + direction * (kReach * height / std::max(engine::Length(direction), 1.0f));
    if (!steers) {
        if (m_steering) input.Release(kKeys, *m_steering);
        m_steering.reset();
        return;
    }
    if (!m_steering && !IsJoystick(rest)) return;
    if (!m_steering) input.Press(kKeys, rest);
    if (!m_steering || !(*m_steering == finger)) input.Move(kKeys, finger);
    m_steering = finger;
}
