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

// The field that hears the keys.
Ref<InputField> focused;

// What is pasted into a line that Enter sends.
std::string InOneLine(std::string_view text) {
    text = text.substr(0, text.find_last_not_of("\r\n") + 1);
    return ReplaceAll(ReplaceAll(text, "\r\n", " "), "\n", " ");
}

// Backspace takes the marks of a letter one by one, and a face whole.
std::string_view WithoutMark(std::string_view letter) {
    std::string_view rest = letter;
    TakeCodePoint(rest);
    std::size_t last = 0;
    while (!rest.empty()) {
        last = letter.size() - rest.size();
        if (TakeCodePoint(rest) >= 0x2000) return "";
    }
    return letter.substr(0, last);
}

bool IsBlank(std::string_view text) { return Trim(text).empty(); }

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
    m_padding = m_label->Padding();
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
    Follow();
}

// A text too large for the field shows the part where the player types.
void InputField::Follow() {
    const Rect room = m_padding.Inside(m_label->Owner().LocalRect());
    Insets padding = m_label->Padding();
    if (m_lines || m_label->Wrap()) {
        const float high = m_label->PreferredHeight() - padding.Sum().y, hidden = m_padding.top - padding.top;
        const Rect caret = CaretAt(m_caret);
        const float wanted = hidden + std::max(room.y - caret.y, 0.f) - std::max(caret.Top() - room.Top(), 0.f);
        padding.top = m_padding.top - std::clamp(wanted, 0.f, std::max(high - room.height, 0.f));
    } else {
        const float wide = m_label->PreferredWidth() - padding.Sum().x, hidden = m_padding.left - padding.left;
        const bool fits = wide <= room.width;
        const int row = static_cast<int>(m_label->Alignment()) / 3 * 3;
        m_label->SetAlignment(static_cast<TextAnchor>(row));
        const Rect caret = CaretAt(m_caret);
        const float wanted = hidden + std::max(caret.Right() - room.Right(), 0.f) - std::max(room.x - caret.x, 0.f);
        padding.left = m_padding.left - (fits ? 0 : std::clamp(wanted, 0.f, wide + caret.width - room.width));
    }
    if (padding == m_label->Padding()) return;
    m_label->SetPadding(padding);
    m_onScrolled.Send(m_padding.left - padding.left);
}

void InputField::Put(std::string text, std::size_t caret) {
    if (m_limit > 0) text = First16(text, static_cast<std::size_t>(m_limit));
    const bool isChange = text != m_text;
    m_text = std::move(text);
    m_caret = m_anchor = std::min(caret, m_text.size());
    if (!isChange) return;
    Show();
    m_onValueChanged.Send(m_text);
}

// ---- editing

void InputField::Activate() {
    if (m_focused || !m_interactable || !IsActiveAndEnabled()) return;
    if (focused) focused->Deactivate();  // keys go to one field
    focused = this;
    m_focused = true;
    if (m_caret == m_anchor) m_caret = m_anchor = m_text.size();
    Input::Instance().SetWantsText(true);
}

void InputField::Deactivate() {
    if (!m_focused) return;
    m_focused = false;
    m_anchor = m_caret;
    focused = nullptr;
    Input::Instance().SetWantsText(false);
    if (m_line) m_line->Owner().SetActive(false);
    m_onEndEdit.Send(m_text);
}

void InputField::OnPointerClick(PointerData& data) {
    const bool isNew = !m_focused;
    Activate();
    if (m_password && isNew) return Select();  // nobody adds to what he cannot read
    if (!m_focused || data.dragged || data.position == Vec2{}) return;
    const std::size_t place = PlaceUnder(data);
    const bool isQuick = Clock::UnscaledTime() - std::exchange(m_clickedAt, Clock::UnscaledTime()) < 0.4f;
    const bool isSecond = isQuick && place == m_caret && !m_password;
    m_caret = isSecond ? EndOf(TextPiece::Word, m_text, place) : place;
    m_anchor = isSecond ? BeginOf(TextPiece::Word, m_text, m_caret) : place;
}

void InputField::OnDrag(PointerData& data) {
    if (!m_focused) return;
    m_caret = PlaceUnder(data);
    PointerData from = data;
    from.position = data.pressPosition;
    m_anchor = PlaceUnder(from);
}

// ---- where letters stand

Rect InputField::CaretAt(std::size_t place) {
    if (m_password) {
        std::string_view before = std::string_view(m_text).substr(0, place);
        for (place = 0; !before.empty(); ++place) TakeCodePoint(before);
    }
    const TextLayout& layout = m_label->LastLayout();
    const Rect room = m_label->Padding().Inside(m_label->Owner().LocalRect());
    const float height = m_label->FontSize() * 1.2f;
    // Where the first letter will stand.
    const int anchor = static_cast<int>(m_label->Alignment());
    Vec2 at{room.x + room.width * static_cast<float>(anchor % 3) / 2, room.Top() - height / 2 - (room.height - height) * static_cast<float>(anchor / 3) / 2};
    if (const auto& characters = layout.Characters(); !characters.empty()) {
        const std::size_t character = place < m_label->Text().size() ? layout.CharacterAt(place) : characters.size();
        if (character < characters.size()) at.x = characters[character].x;
        else if (layout.Lines().back().first < character) at.x = characters.back().x + characters.back().width;  // else a new line, still empty
        for (const TextLine& written : layout.Lines())
            if (written.first <= character) at.y = written.baseline + m_label->FontSize() * 0.35f;
    }
    return {at.x, at.y - height / 2, 2, height};
}

// The border between letters that is nearest.
std::size_t InputField::PlaceAt(Vec2 point) {
    const TextLayout& layout = m_label->LastLayout();
    const auto& characters = layout.Characters();
    const auto& lines = layout.Lines();
    if (characters.empty()) return 0;
    std::size_t line = 0;
    while (line + 1 < lines.size() && point.y < lines[line + 1].top) ++line;
    const std::size_t end = line + 1 < lines.size() ? lines[line + 1].first - 1 : characters.size();
    std::size_t character = lines[line].first;
    while (character < end && characters[character].x + characters[character].width / 2 < point.x) ++character;
    std::size_t place = character < characters.size() ? characters[character].byte : m_label->Text().size();
    if (!m_password) return place == 0 || place >= m_text.size() ? place : BeginOf(TextPiece::Letter, m_text, place + 1);
    std::string_view rest = m_text;
    for (; place > 0; --place) TakeCodePoint(rest);
    return m_text.size() - rest.size();
}

std::size_t InputField::PlaceUnder(const PointerData& data) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    return canvas ? PlaceAt(m_label->Owner().ToLocal(canvas->ScreenToWorld(data.position)).Flat()) : m_caret;
}

void InputField::Update() {
    if (!m_focused) return;
    Take(Input::Instance().TakeTyped());
    if (!m_focused) return;
    for (const Touch& touch : Input::Instance().Touches())
        if (touch.phase == TouchPhase::Began) {  // the button that sends leaves the keyboard open for the next line
            const Ref<Node> hit = Pointer::Hit(touch.position);
            if (!hit || !(hit->IsBelow(Owner()) || (m_submit && hit->IsBelow(m_submit->Owner())))) return Deactivate();
        }
    Follow();
    // The line at the caret blinks; or a veil lies over what typing replaces.
    Rect mark = CaretAt(m_caret);
    const std::size_t from = std::min(m_caret, m_anchor), to = std::max(m_caret, m_anchor);
    if (from < to) {
        const Rect first = CaretAt(from), last = CaretAt(to);
        mark = {first.x, last.y, last.x - first.x, first.Top() - last.y};
        if (last.y < first.y) {  // several lines
            const Rect room = m_label->Padding().Inside(m_label->Owner().LocalRect());
            mark.x = room.x, mark.width = room.width;
        }
    }
    Node& line = m_line->Owner();
    line.SetActive(from < to || std::fmod(Clock::UnscaledTime(), 1.f) < 0.5f);
    m_line->SetAlpha(from < to ? 0.35f : 0.9f);
    line.SetSizeDelta({mark.width, mark.height});
    line.SetLocalPosition(Vec3(mark.Middle()));
    if (Ref<Canvas> canvas = Canvas::Of(line)) {
        const Vec2 size = line.Size(), low = canvas->WorldToScreen(line.ToWorld(Vec3(size * -0.5f))),
                   high = canvas->WorldToScreen(line.ToWorld(Vec3(size * 0.5f)));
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
        else Write(m_submit ? InOneLine(std::get<std::string>(typed[i])) : std::get<std::string>(typed[i]));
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
    const Input& input = Input::Instance();
    const TextPiece piece = input.Held(Key::Control) && !m_password ? TextPiece::Word : TextPiece::Letter;
    const std::size_t from = std::min(m_caret, m_anchor), to = std::max(m_caret, m_anchor);
    const bool selects = input.Held(Key::Shift), isSelected = from < to;
    const auto next = [&] {
        std::size_t end = EndOf(piece, m_text, m_caret);
        while (piece == TextPiece::Word && end < m_text.size() && IsBlank(std::string_view(m_text).substr(m_caret, end - m_caret)))
            end = EndOf(piece, m_text, end);
        return end;
    };
    const auto previous = [&] {
        std::size_t begin = BeginOf(piece, m_text, m_caret);
        while (piece == TextPiece::Word && begin > 0 && IsBlank(std::string_view(m_text).substr(begin, m_caret - begin))) begin = BeginOf(piece, m_text, begin);
        return begin;
    };
    const auto move = [&](std::size_t place) {
        m_caret = place;
        if (!selects) m_anchor = place;
    };
    const Rect caret = CaretAt(m_caret);
    constexpr float kFar = 1e6f;
    switch (key) {
        case Key::Backspace:
            return isSelected ? Write("") : Replace(previous(), m_caret, WithoutMark(std::string_view(m_text).substr(previous(), m_caret - previous())));
        case Key::Delete: return isSelected ? Write("") : Replace(m_caret, next(), "");
        case Key::Left: return move(isSelected && !selects ? from : previous());
        case Key::Right: return move(isSelected && !selects ? to : next());
        case Key::Up: return m_lines ? move(PlaceAt({caret.x, caret.Top() + caret.height / 4})) : void();
        case Key::Down: return m_lines ? move(PlaceAt({caret.x, caret.y - caret.height / 4})) : void();
        case Key::Home: return move(m_lines ? PlaceAt({-kFar, caret.Middle().y}) : 0);
        case Key::End: return move(m_lines ? PlaceAt({kFar, caret.Middle().y}) : m_text.size());
        case Key::SelectAll: return Select();
        case Key::Copy:
        case Key::Cut:  // nothing gets out of a field that hides what it holds
            if (!isSelected || m_password) return;
            SDL_SetClipboardText(m_text.substr(from, to - from).c_str());
            return key == Key::Cut ? Write("") : void();
        case Key::Return: return m_lines ? Write("\n") : m_submit ? Pointer::Click(m_submit->Owner()) : Deactivate();
        default: return;  // a letter that also steers: its text comes next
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
    Put(std::move(text), caret);
}

void InputField::Change(LookState& state) const {
    if (!m_interactable) LookUnable(state);
}

}  // namespace engine
