/*
 * Lets the player edit a text with keys, taps and drags. The cursor `m_caret` and the selection's
 * other end `m_anchor` are byte offsets into `m_text`, equal when nothing is selected.
 * `m_typedInto` names the one field that gets what is typed. `Update` hands this to `Take`, and
 * edits run through `Replace` into `Put`, which stores the text, shows it and tells the listeners.
 * Then `Follow` scrolls the label and `ShowMark` draws the cursor, in this order, because places
 * are measured in the label as it is scrolled.
 */
#include "InputField.h"

#include <SDL_clipboard.h>

#include <algorithm>
#include <utility>

#include "Canvas.h"
#include "Clock.h"
#include "Font.h"
#include "Pointer.h"
#include "ScrollView.h"

namespace engine {

// The line at the cursor, or a veil over what is selected.
class TypingMark : public Graphic {
public:
    void Show(std::vector<Rect> areas, float alpha) {
        SetAlpha(alpha);
        // Called each frame while editing, but the mesh is built anew just when the rectangles
        // differ, as when the cursor blinks.
        if (areas == m_areas) return;
        m_areas = std::move(areas);
        SetDirty();
    }

protected:
    void Build(Mesh& mesh) override {
        for (const Rect& area : m_areas)
            mesh.AddQuad({{area.x, area.Top()}, m_color, {}}, {{area.Right(), area.Top()}, m_color, {}}, {{area.Right(), area.y}, m_color, {}},
                         {{area.x, area.y}, m_color, {}});
    }

private:
    std::vector<Rect> m_areas;
};

namespace {

const RegisterComponent<InputField> registered;

constexpr float kLineWidth = 2, kBlink = 0.5f, kDoubleClick = 0.4f;

// What is pasted where Enter sends.
std::string InOneLine(std::string_view text) {
    // Line breaks at both ends go, those between become blanks: "\na\nb\n" gives "a b". For a text
    // of nothing but breaks the search finds no place, the minimum takes its whole length, and the
    // result is empty.
    text.remove_prefix(std::min(text.find_first_not_of('\n'), text.size()));
    return ReplaceAll(text.substr(0, text.find_last_not_of('\n') + 1), "\n", " ");
}

// Backspace takes the marks of a letter one by one, and a face whole, whatever signs it is made of.
std::string_view WithoutLastMark(std::string_view letter) {
    constexpr char32_t kFirstSymbol = 0x2000;  // joiners and faces lie behind it
    std::size_t last = 0;
    for (std::string_view rest = letter; !rest.empty();) {
        // Where the last sign begins. An "e" of one byte with a combining accent behind it gives
        // 1, so the "e" remains; a symbol anywhere behind the first sign takes the whole letter.
        last = letter.size() - rest.size();
        if (TakeCodePoint(rest) >= kFirstSymbol && last > 0) return "";
    }
    return letter.substr(0, last);
}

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
    // Places in the text serve as places in the label, so what is typed must not be read as
    // markup.
    m_label->SetMarkup(false);
    // The label's own padding, kept before `Follow` begins to overwrite it with scrolled values.
    m_padding = m_label->Padding();
    Node& text = m_label->Owner();
    text.GetOrAdd<engine::Clip>();
    Ref<Node> mark = Node::Create("Mark", &text);
    // Stretched over the label with the same pivot, so that rectangles measured in the label hold
    // for the mark unchanged.
    mark->SetAnchors({{0, 0}, {1, 1}, text.Pivot(), {}, {}});
    m_mark = mark->Add<TypingMark>();
    m_mark->SetTakesHits(false);
    m_mark->SetColor(m_label->Color());
    m_caret = m_anchor = m_text.size();
    Show();
}

// ---- the text

void InputField::SetText(std::string_view text) {
    if (text == m_text) return;
    const std::string_view behind = std::string_view(m_text).substr(m_caret);
    // The cursor stays before the same ending. With "ab" before it and "cd" behind, a new text
    // "abXcd" puts it at 5 - 2 = 3; a text that ends otherwise puts it at the end. `behind` points
    // into `m_text`, so this is worked out before `Put` replaces that.
    Put(std::string(text), text.size() - (text.ends_with(behind) ? behind.size() : 0));
}

void InputField::Put(std::string text, std::size_t caret) {
    if (m_limit > 0) text = First16(text, static_cast<std::size_t>(m_limit));
    const bool isChange = text != m_text;
    m_text = std::move(text);
    // The limit may have cut the text shorter than the place asked for.
    caret = std::min(caret, m_text.size());
    Mark(caret, caret);
    if (!isChange) return;
    Show();
    // Sent last, when text, cursor and label agree, since a listener may set the text again.
    m_onValueChanged.Send(m_text);
}

void InputField::Insert(std::string_view text) { Replace(std::min(m_caret, m_anchor), std::max(m_caret, m_anchor), text); }

// What is new is cut, not what stands there.
void InputField::Replace(std::size_t from, std::size_t to, std::string_view by) {
    const std::string before = m_text.substr(0, from), after = m_text.substr(to);
    std::string fits(by);
    if (m_limit > 0) {
        const std::size_t limit = static_cast<std::size_t>(m_limit);
        // With a limit of 10, 4 before and 5 behind, 1 is left for the new text. The inner minimum
        // keeps the unsigned difference from wrapping when the rest is already over the limit.
        fits = First16(by, limit - std::min(limit, Length16(before) + Length16(after)));
        // Nothing fits: the selection stays too. An empty `by` is a deletion and goes on.
        if (fits.empty() && !by.empty()) return;
    }
    const std::size_t caret = before.size() + fits.size();
    Put(before + fits + after, caret);
}

void InputField::Mark(std::size_t anchor, std::size_t caret) {
    m_anchor = anchor;
    m_caret = caret;
    // Restarts the blinking, so a cursor that has just moved is lit. `OnPointerClick` also reads
    // this as the time of the last click, and clearing `m_clicked` lets no key pressed in between
    // pass for a first click.
    m_movedAt = Clock::UnscaledTime();
    m_clicked = false;
}

std::size_t InputField::After(std::size_t place, TextPiece piece) const {
    // A picture stands for several bytes but is one step: for one from 3 to 7, `After` leads from
    // 3 to 7 and `Before` from 7 to 3, and neither stops inside.
    for (const Picture& picture : m_pictures)
        if (place >= picture.from && place < picture.to) return picture.to;
    return EndOf(piece, m_text, place);
}

std::size_t InputField::Before(std::size_t place, TextPiece piece) const {
    for (const Picture& picture : m_pictures)
        if (place > picture.from && place <= picture.to) return picture.from;
    return BeginOf(piece, m_text, place);
}

// ---- fingers

void InputField::Activate() {
    if (IsFocused() || !m_interactable || !IsActiveAndEnabled()) return;
    // The new field is entered before the old one is left, so the old one's listener already finds
    // the focus moved. `Leave` does not touch the wish for text, which therefore holds without a
    // break.
    const Ref<InputField> last = std::exchange(m_typedInto, this);
    Input::Instance().SetWantsText(true);
    if (last) last->Leave();
}

void InputField::Deactivate() {
    if (!IsFocused()) return;
    // Given up before `Leave` tells the listener: a second call from there returns at once.
    m_typedInto = nullptr;
    Input::Instance().SetWantsText(false);
    Leave();
}

void InputField::Leave() {
    m_anchor = m_caret;
    if (m_mark) m_mark->Show({}, 0);
    m_onEndEdit.Send(m_text);
}

void InputField::OnPointerClick(PointerData& data) {
    if (data.dragged) return;
    // Read first, because `Activate` changes the focus and `Mark` resets both click values.
    const bool isNew = !IsFocused(), isSecond = m_clicked && Clock::UnscaledTime() - m_movedAt < kDoubleClick;
    Activate();
    if (!IsFocused()) return;
    if (m_password && (isNew || isSecond)) {  // nobody adds to what he cannot read
        Select();
    } else {
        // The word is sought from the letter under the finger, the cursor's place from the nearest
        // gap. A second click takes the word just if the first one left the cursor in it.
        const std::size_t end = After(PlaceUnder(data.position, true), TextPiece::Word), begin = Before(end, TextPiece::Word);
        const std::size_t place = PlaceUnder(data.position);
        if (isSecond && m_caret >= begin && m_caret <= end) Mark(begin, end);
        else Mark(place, place);
    }
    // After `Mark`, which clears it.
    m_clicked = true;
}

void InputField::OnBeginDrag(PointerData& data) {
    Activate();
    // From where the finger went down, not from where the drag was noticed; `OnDrag` then moves
    // the cursor alone and the anchor stays.
    const std::size_t place = PlaceUnder(data.pressPosition);
    Mark(place, place);
}

void InputField::OnDrag(PointerData& data) { Mark(m_anchor, PlaceUnder(data.position)); }

// ---- keys

void InputField::Update() {
    if (!IsFocused()) return;
    // Before the touches, so that letters typed ahead of a tap elsewhere still go into this field.
    Take(Input::Instance().TakeTyped());
    for (const Touch& touch : Input::Instance().Touches())
        if (touch.phase == TouchPhase::Began) {
            const Ref<Node> hit = Pointer::Hit(touch.position);
            // Who has sent a line types the next one.
            if (!hit || !(hit->IsBelow(Owner()) || (m_submit && hit->IsBelow(m_submit->Owner())))) Deactivate();
        }
    if (!IsFocused()) return;
    Follow();
    ShowMark();
}

void InputField::Take(std::span<const Input::Typed> typed) {
    // A key such as Return can end the editing; what is left of the list is then dropped.
    for (std::size_t i = 0; i < typed.size() && IsFocused(); ++i) {
        const Key* key = std::get_if<Key>(&typed[i]);
        if (key && *key == Key::Tab) {
            Ref<InputField> next = NextField();
            if (!next) continue;
            next->Activate();
            next->Select();
            // What follows the Tab belongs to the next field: "a", Tab, "b" puts "a" here and "b"
            // there.
            return next->Take(typed.subspan(i + 1));
        }
        if (key) {
            Press(*key);
        } else {
            const std::string text = ReplaceAll(std::get<std::string>(typed[i]), "\r\n", "\n");
            Insert(m_submit ? InOneLine(text) : text);
        }
    }
}

// In the order of the window's tree, after the last the first. None when it is the only one.
Ref<InputField> InputField::NextField() const {
    Ref<Node> window = &Owner();
    while (window->Parent() && !window->Get<Canvas>()) window = window->Parent();
    std::vector<Ref<InputField>> fields = window->GetAllInChildren<InputField>();
    // This field stays in the list even when it is unable, since its place there tells which is
    // next.
    std::erase_if(fields, [&](const Ref<InputField>& field) { return field.Get() != this && !(field->m_interactable && field->IsActiveAndEnabled()); });
    for (std::size_t i = 0; i < fields.size(); ++i)
        if (fields[i].Get() == this && fields.size() > 1) return fields[(i + 1) % fields.size()];
    return nullptr;
}

void InputField::Press(Key key) {
    const std::size_t from = std::min(m_caret, m_anchor), to = std::max(m_caret, m_anchor);
    const bool isSelected = from < to, selects = Input::Instance().Held(Key::Shift);
    const Rect caret = CaretAt(m_caret);
    // With Shift the anchor stays and the selection grows or shrinks; without it both ends move
    // together.
    const auto move = [&](std::size_t place) { Mark(selects ? m_anchor : place, place); };
    const auto moveTo = [&](float x, float lines) { move(PlaceAt({x, caret.Middle().y + lines * caret.height})); };
    constexpr float kFar = 1e6f;
    switch (key) {
        case Key::Backspace: {
            if (isSelected) return Insert("");
            const std::size_t begin = Before(m_caret);
            const std::string letter = m_text.substr(begin, m_caret - begin);
            // A star or a picture shows no single marks, so its letter goes whole; another letter
            // loses its last mark first.
            const bool isWhole = m_password || std::ranges::any_of(m_pictures, [&](const Picture& picture) { return picture.from == begin; });
            return Replace(begin, m_caret, isWhole ? "" : WithoutLastMark(letter));
        }
        case Key::Delete: return isSelected ? Insert("") : Replace(m_caret, After(m_caret), "");
        case Key::Left: return move(isSelected && !selects ? from : Before(m_caret));
        case Key::Right: return move(isSelected && !selects ? to : After(m_caret));
        case Key::Up: return moveTo(caret.x, 1);
        case Key::Down: return moveTo(caret.x, -1);
        case Key::Home: return moveTo(-kFar, 0);
        case Key::End: return moveTo(kFar, 0);
        case Key::SelectAll: return Select();
        case Key::Copy:
        case Key::Cut:  // nothing gets out of a field that hides what it holds
            if (!isSelected || m_password) return;
            SDL_SetClipboardText(m_text.substr(from, to - from).c_str());
            return key == Key::Cut ? Insert("") : void();
        case Key::Return: return m_lines ? Insert("\n") : m_submit ? Submit() : Deactivate();
        default: return;  // a letter that also steers: its text comes next
    }
}

void InputField::Submit() {
    const Node& button = m_submit->Owner();
    const Ref<Canvas> canvas = Canvas::Of(button);
    // The button is pressed just if a finger at its middle would meet it, so one that is covered
    // stays unpressed.
    const Ref<Node> hit = canvas ? Pointer::Hit(canvas->WorldToScreen(button.ToWorld(Vec3(button.LocalRect().Middle())))) : nullptr;
    if (hit && hit->IsBelow(button)) Pointer::Click(m_submit->Owner());
}

// ---- what shows

// For each letter of a password up to here.
std::string InputField::Stars(std::size_t end) const {
    std::string stars;
    for (std::size_t place = 0; place < end; place = After(place)) stars += '*';
    return stars;
}

void InputField::Show() {
    if (!m_label) return;
    // Found anew before anything else, because `Stars` and the cursor step over letters by way of
    // `After`, which asks this list.
    m_pictures.clear();
    if (m_text.find('\n') == m_text.npos) m_findPictures(m_text, m_pictures);
    m_label->SetText(m_password ? Stars(m_text.size()) : m_text);
    if (m_placeholder) m_placeholder->SetEnabled(m_text.empty());
    Follow();
}

// A text too large for the field shows the part where the player types. The label has room for all of it then, so that
// its alignment plays no part.
void InputField::Follow() {
    if (!m_label) return;
    const Rect room = m_padding.Inside(m_label->Owner().LocalRect()), caret = CaretAt(m_caret);
    const TextLayout& layout = m_label->LastLayout();
    const float saved = SavedByPictures(m_text.size());
    float left = caret.x, right = caret.x, top = caret.Top(), bottom = caret.y;
    // The extent of the text, widened from the cursor. Below, places count from its left and top
    // edges, so the present scrolling drops out.
    for (const TextCharacter& letter : layout.Characters()) {
        left = std::min(left, letter.x);
        right = std::max(right, letter.x + letter.width - saved);
    }
    if (!layout.Lines().empty()) top = layout.Lines().front().top, bottom = layout.Lines().back().baseline - Font::kDescent * layout.Size();
    // Hides as much as is needed to show the part between two places, and answers what is hidden behind it.
    const auto show = [](float& hidden, float from, float to, float length, float shown) {
        const float beyond = std::max(length - shown, 0.f);
        // For a text 300 long in a room of 200, with nothing hidden and the cursor from 250 to
        // 252, 52 are hidden before and 48 behind. Together with the room that makes 300, just
        // what the label needs.
        hidden = std::clamp(std::min(std::max(hidden, to - shown), from), 0.f, beyond);
        return beyond - hidden;
    };
    const float before = m_hidden.x;
    // A label that wraps does not scroll sideways. Otherwise the line's width is added, for a
    // cursor behind the last letter.
    const float behind = m_label->Wrap() ? 0 : show(m_hidden.x, caret.x - left, caret.Right() - left, right + kLineWidth - left, room.width);
    const float below = show(m_hidden.y, top - caret.Top(), top - caret.y, top - bottom, room.height);
    m_label->SetPadding({m_padding.top - m_hidden.y, m_padding.right - behind, m_padding.bottom - below, m_padding.left - m_hidden.x});
    if (m_hidden.x != before) m_onScrolled.Send(m_hidden.x);
}

void InputField::ShowMark() {
    const std::size_t from = std::min(m_caret, m_anchor), to = std::max(m_caret, m_anchor);
    const Rect caret = CaretAt(m_caret);
    std::vector<Rect> areas;
    for (std::size_t place = from, next; place < to; place = next) {  // one a line
        next = After(place);
        const Rect left = CaretAt(place), right = CaretAt(next);
        if (areas.empty() || areas.back().y != left.y) areas.push_back(left);
        // When the next place lies on another line, half a letter's size is added, so that a
        // selected line break can be seen.
        areas.back().width = (right.y == left.y ? right.x : left.x + m_label->FontSize() / 2) - areas.back().x;
    }
    // Lit for the first half of each second since the last move: at 1.2 seconds the rest is 0.2
    // and it shows, at 1.7 it does not.
    const bool isLit = std::fmod(Clock::UnscaledTime() - m_movedAt, 2 * kBlink) < kBlink;
    if (from == to && isLit) areas.push_back(caret);
    m_mark->Show(areas, from == to ? 0.9f : 0.35f);

    if (const Ref<Canvas> canvas = Canvas::Of(Owner())) {
        const Node& text = m_label->Owner();
        // Both corners are converted, so that the canvas's scale goes into the size as well.
        const Vec2 low = canvas->WorldToScreen(text.ToWorld({caret.x, caret.y})), high = canvas->WorldToScreen(text.ToWorld({caret.Right(), caret.Top()}));
        Input::Instance().SetCaret({low.x, low.y, high.x - low.x, high.y - low.y});
    }
}

// ---- where letters stand

std::size_t InputField::CharacterAt(std::size_t place) {
    const TextLayout& layout = m_label->LastLayout();
    // The label holds one star of one byte for each letter, so the number of stars up to here is
    // the place in it.
    if (m_password) place = Stars(place).size();
    return place < m_label->Text().size() ? layout.CharacterAt(place) : layout.Characters().size();
}

float InputField::LeftOf(std::size_t character) {
    const auto& characters = m_label->LastLayout().Characters();
    // Behind the last letter its right edge counts. There must be at least one letter; `CaretAt`
    // answers for an empty label before it asks.
    return character < characters.size() ? characters[character].x : characters.back().x + characters.back().width;
}

float InputField::SavedByPictures(std::size_t end) {
    float saved = 0;
    for (const Picture& picture : m_pictures)
        if (picture.to <= end) saved += LeftOf(CharacterAt(picture.to)) - LeftOf(CharacterAt(picture.from)) - picture.width;
    return saved;
}

Rect InputField::CaretAt(std::size_t place) {
    const TextLayout& layout = m_label->LastLayout();
    const auto& characters = layout.Characters();
    const float size = m_label->FontSize(), height = size * 1.2f;
    const Rect room = m_label->Padding().Inside(m_label->Owner().LocalRect());
    // Where the first letter of a line will stand.
    const int anchor = static_cast<int>(m_label->Alignment());
    // The alignment counts three columns, then three rows: 4 is column 1 and row 1, which gives
    // half of the width here and half of the spare height below.
    const float start = room.x + room.width * static_cast<float>(anchor % 3) / 2;
    if (characters.empty()) return {start, room.Top() - height - (room.height - height) * static_cast<float>(anchor / 3) / 2, kLineWidth, height};
    const std::size_t character = CharacterAt(place);
    // Sought from the last line back, so a place where a line begins belongs to that line and not
    // to the end of the one above.
    const auto line = std::ranges::find_if(layout.Lines().rbegin(), layout.Lines().rend(), [&](const TextLine& written) { return written.first <= character; });
    float x = LeftOf(character) - SavedByPictures(place);
    // After a final line break the last line has no letter yet, and `LeftOf` would answer with the
    // end of the line above.
    if (character == characters.size() && line->first == character) x = start;
    if (x > room.x) x -= kLineWidth / 2;                              // between two letters
    if (m_label->Wrap()) x = std::min(x, room.Right() - kLineWidth);  // blanks may stand beyond
    // For size 20 the cursor is 24 high and reaches from 5 below the baseline to 19 above it.
    return {x, line->baseline + size * 0.35f - height / 2, kLineWidth, height};
}

std::size_t InputField::PlaceAt(Vec2 point, bool letter) {
    const TextLayout& layout = m_label->LastLayout();
    const auto& lines = layout.Lines();
    // One more than the last place, so that the end of the text can be reached when no line
    // follows.
    std::size_t line = 0, place = 0, end = m_text.size() + 1;
    while (line + 1 < lines.size() && point.y < lines[line + 1].top) ++line;
    const auto beginOf = [&](std::size_t i) { return lines[i].first < layout.Characters().size() ? layout.Characters()[lines[i].first].byte : m_text.size(); };
    if (line > 0) place = beginOf(line);
    if (line + 1 < lines.size()) end = beginOf(line + 1);  // there the next line begins
    while (place < m_text.size()) {
        const std::size_t next = After(place);
        const float left = CaretAt(place).x, right = next < end ? CaretAt(next).x : left;
        // Between edges at 10 and 20, a point at 14 gives the place before the letter and one at
        // 16 the place behind it; with `letter` both give the letter itself. The place where the
        // next line begins is never taken, as the cursor would show there.
        if (next >= end || point.x < (letter ? right : (left + right) / 2)) break;
        place = next;
    }
    return place;
}

std::size_t InputField::PlaceUnder(Vec2 screen, bool letter) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    // Without a canvas nothing can be measured, and the cursor stays where it is.
    return canvas ? PlaceAt(m_label->Owner().ToLocal(canvas->ScreenToWorld(screen)).Flat(), letter) : m_caret;
}

void InputField::Change(LookState& state) const {
    if (!m_interactable) LookUnable(state);
}

}  // namespace engine
