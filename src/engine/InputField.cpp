#include "InputField.h"

#include <SDL_clipboard.h>

#include <algorithm>
#include <utility>

#include "Canvas.h"
#include "Clock.h"
#include "Pointer.h"
#include "ScrollView.h"
#include "Text.h"

namespace engine {
namespace {

const RegisterComponent<InputField> registered;

bool IsInside(std::string_view text, std::size_t place) { return place < text.size() && (static_cast<unsigned char>(text[place]) & 0xC0) == 0x80; }

}  // namespace

void InputField::Wake() {
    m_placeholder = Owner().Get<Label>(kPlaceholder);
    if (!m_placeholder) m_placeholder = Owner().Get<Label>();
    m_label = Owner().Get<Label>(kText);
    if (!m_label) {
        Ref<Node> node = Node::Create(kText, &Owner());
        node->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {}});
        m_label = node->Add<Label>();
    }
    m_label->SetMarkup(false);
    m_label->Owner().GetOrAdd<engine::Clip>();
    Ref<Node> line = Node::Create("Caret", &m_label->Owner());
    line->SetSizeDelta({2, m_label->FontSize() * 1.2f});
    line->SetActive(false);
    m_line = line->Add<Image>();
    m_line->SetTakesHits(false);
    m_line->SetColor(m_label->Color());
    m_line->SetAlpha(0.9f);
    Show();
}

std::string InputField::Shown() const {
    if (!m_password) return m_text;
    std::string stars;
    for (std::string_view rest = m_text; !rest.empty(); TakeCodePoint(rest)) stars += '*';
    return stars;
}

void InputField::Show() {
    if (!m_label) return;
    m_label->SetText(Shown());
    if (m_placeholder) m_placeholder->SetEnabled(m_text.empty());
    // A line too long for the field shows its end, where the player types.
    if (m_lines || m_label->Wrap()) return;
    bool fits = m_label->PreferredWidth() <= m_label->Owner().Width();
    auto row = static_cast<int>(m_label->Alignment()) / 3 * 3;
    m_label->SetAlignment(static_cast<TextAnchor>(row + (fits ? 0 : 2)));
}

void InputField::SetText(std::string_view text) {
    std::string cut = m_limit > 0 ? First16(text, static_cast<std::size_t>(m_limit)) : std::string(text);
    if (cut == m_text) return;
    m_text = std::move(cut);
    m_caret = m_text.size();
    m_allSelected = false;
    Show();
    m_onValueChanged.Send(m_text);
}

// ---- editing

void InputField::Select() { m_allSelected = !m_text.empty(); }

void InputField::Activate() {
    if (m_focused || !m_interactable || !IsActiveAndEnabled()) return;
    m_focused = true;
    m_caret = m_text.size();
    Input::Instance().SetWantsText(true);
}

void InputField::Deactivate() {
    if (!m_focused) return;
    m_focused = m_allSelected = false;
    Input::Instance().SetWantsText(false);
    if (m_line) m_line->Owner().SetActive(false);
    m_onEndEdit.Send(m_text);
}

void InputField::OnPointerClick(PointerData&) {
    if (m_focused) return;
    Activate();
    if (m_password) Select();  // nobody adds to what he cannot read
}

void InputField::Update() {
    if (!m_focused) return;
    for (const Touch& touch : Input::Instance().Touches())
        if (touch.phase == TouchPhase::Began)
            if (Ref<Node> hit = Pointer::Hit(touch.position); !hit || !hit->IsBelow(Owner())) return Deactivate();
    const std::vector<Input::Typed> typed = Input::Instance().TakeTyped();
    Take(typed);
    if (!m_focused) return;
    // The line at the caret blinks.
    Node& line = m_line->Owner();
    line.SetActive(m_allSelected || std::fmod(Clock::UnscaledTime(), 1.f) < 0.5f);
    std::string_view before = std::string_view(m_text).substr(0, m_caret);
    std::size_t place = m_caret;
    if (m_password)
        for (place = 0; !before.empty(); ++place) TakeCodePoint(before);
    const TextLayout& layout = m_label->LastLayout();
    Rect room = m_label->Padding().Inside(m_label->Owner().LocalRect());
    // Where the first letter will stand.
    const int anchor = static_cast<int>(m_label->Alignment());
    const float half = m_label->FontSize() * 0.6f;
    Vec2 at{room.x + room.width * static_cast<float>(anchor % 3) / 2, room.Top() - half - (room.height - 2 * half) * static_cast<float>(anchor / 3) / 2};
    if (const auto& characters = layout.Characters(); !characters.empty()) {
        std::size_t character = place < m_label->Text().size() ? layout.CharacterAt(place) : characters.size();
        if (character < characters.size()) at.x = characters[character].x;
        else if (layout.Lines().back().first < character) at.x = characters.back().x + characters.back().width;  // else a new line, still empty
        for (const TextLine& written : layout.Lines())
            if (written.first <= character) at.y = written.baseline + m_label->FontSize() * 0.35f;
    }
    Vec2 size{2, m_label->FontSize() * 1.2f};
    if (const auto& rows = layout.Lines(); m_allSelected && !rows.empty()) {  // or a veil over what typing replaces
        float left = room.Right(), right = room.x;
        for (const TextCharacter& character : layout.Characters()) {
            left = std::min(left, character.x);
            right = std::max(right, character.x + character.width);
        }
        const float low = rows.back().baseline - m_label->FontSize() * 0.25f;
        size = {right - left, rows.front().top - low};
        at = {left + size.x / 2, low + size.y / 2};
    }
    m_line->SetAlpha(size.x > 2 ? 0.35f : 0.9f);
    line.SetSizeDelta(size);
    line.SetLocalPosition(Vec3(at));
    if (Ref<Canvas> canvas = Canvas::Of(line)) {
        const Vec2 low = canvas->WorldToScreen(line.ToWorld(Vec3(size * -0.5f))), high = canvas->WorldToScreen(line.ToWorld(Vec3(size * 0.5f)));
        Input::Instance().SetCaret({low.x, low.y, high.x - low.x, high.y - low.y});
    }
}

void InputField::Take(std::span<const Input::Typed> typed) {
    for (std::size_t i = 0; i < typed.size() && m_focused; ++i) {
        const Key* key = std::get_if<Key>(&typed[i]);
        if (key && *key == Key::Tab) {
            Ref<InputField> next = NextField();
            if (!next) continue;
            Deactivate();
            next->Activate();
            next->Select();
            return next->Take(typed.subspan(i + 1));
        }
        if (key) Press(*key);
        else Replace(m_allSelected ? 0 : m_caret, m_allSelected ? m_text.size() : m_caret, std::get<std::string>(typed[i]));
    }
}

// In the order of the window's tree, after the last the first. None when it is the only one.
Ref<InputField> InputField::NextField() const {
    Ref<Node> window = &Owner();
    while (window->Parent() && !window->Get<Canvas>()) window = window->Parent();
    std::vector<Ref<InputField>> fields = window->GetAllInChildren<InputField>();
    std::erase_if(fields, [&](const Ref<InputField>& field) { return field.Get() != this && !(field->m_interactable && field->IsActiveAndEnabled()); });
    for (std::size_t i = 0; i < fields.size(); ++i)
        if (fields[i].Get() == this && fields.size() > 1) return fields[(i + 1) % fields.size()];
    return nullptr;
}

void InputField::Press(Key key) {
    const bool wasSelected = std::exchange(m_allSelected, false);
    if (wasSelected && (key == Key::Backspace || key == Key::Delete)) return Replace(0, m_text.size(), "");
    switch (key) {
        case Key::Backspace: return Replace(Previous(m_caret), m_caret, "");
        case Key::Delete: return Replace(m_caret, Next(m_caret), "");
        case Key::Left: m_caret = Previous(m_caret); break;
        case Key::Right: m_caret = Next(m_caret); break;
        case Key::Home: m_caret = 0; break;
        case Key::End: m_caret = m_text.size(); break;
        case Key::SelectAll: Select(); break;
        case Key::Copy:
        case Key::Cut:  // nothing gets out of a field that hides what it holds
            m_allSelected = wasSelected;
            if (!wasSelected || m_password) break;
            SDL_SetClipboardText(m_text.c_str());
            if (key == Key::Cut) Replace(0, m_text.size(), "");
            break;
        case Key::Return:
            if (m_lines) Replace(m_caret, m_caret, "\n");
            else if (m_submit) Pointer::Click(m_submit->Owner());
            else Deactivate();
            break;
        default: m_allSelected = wasSelected;  // a letter that also steers: its text comes next
    }
}

void InputField::Replace(std::size_t from, std::size_t to, std::string_view by) {
    std::string text = m_text.substr(0, from);
    text += by;
    std::size_t caret = text.size();
    text += std::string_view(m_text).substr(to);
    if (m_limit > 0 && Length16(text) > static_cast<std::size_t>(m_limit) && by.size() > 0) {  // what is typed is cut, not what stands there
        std::size_t others = Length16(m_text) - Length16(std::string_view(m_text).substr(from, to - from));
        std::size_t room = static_cast<std::size_t>(m_limit) - std::min(others, static_cast<std::size_t>(m_limit));
        if (std::string fits = First16(by, room); fits.size() < by.size()) return fits.empty() ? void() : Replace(from, to, fits);
    }
    SetText(text);
    if (m_text == text) m_caret = caret;  // a listener may have set another
}

std::size_t InputField::Next(std::size_t from) const {
    if (from < m_text.size()) ++from;
    while (IsInside(m_text, from)) ++from;
    return from;
}

std::size_t InputField::Previous(std::size_t from) const {
    if (from > 0) --from;
    while (from > 0 && IsInside(m_text, from)) --from;
    return from;
}

void InputField::Change(LookState& state) const {
    if (!m_interactable) LookUnable(state);
}

}  // namespace engine
