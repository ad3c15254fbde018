// A text that the player types.
#pragma once
#include <span>
#include <vector>

#include "Button.h"
#include "Input.h"
#include "Label.h"
#include "Look.h"
#include "PointerEvents.h"
#include "Text.h"

namespace engine {

class TypingMark;

class InputField : public Component, public PointerClickHandler, public BeginDragHandler, public DragHandler, public Look {
public:
    // The node below it that shows what was typed. The field's own label, or that of a child "Placeholder", says what
    // to type while there is nothing.
    static constexpr const char* kText = "Text";
    static constexpr const char* kPlaceholder = "Placeholder";

    const std::string& Text() const { return m_text; }
    // Cut to the limit. Tells the listeners when it is a change; they may set it again. The cursor stays before what
    // followed it, else it goes to the end.
    void SetText(std::string_view text);
    // As if it were typed: at the cursor, or in place of what is selected. What is too long is cut.
    void Insert(std::string_view text);
    Event<std::string>& OnValueChanged() { return m_onValueChanged; }
    // With the text, when the player is done with it.
    Event<std::string>& OnEndEdit() { return m_onEndEdit; }

    void SetCharacterLimit(std::int32_t units) { m_limit = units, Put(m_text, m_caret); }
    bool Interactable() const { return m_interactable; }

    // Selects everything, so that typing replaces it.
    void Select() { Mark(0, m_text.size()); }
    // Then it hears the keys, and no other does. Enter presses the button that its template names as "submit", unless
    // something covers it, and Tab leads to the window's next field.
    void Activate();
    void Deactivate();
    bool IsFocused() const { return m_typedInto.Get() == this; }

    // For who draws the text himself, one line from the left, with pictures for some of its parts: the cursor passes such
    // a part in one step, and Backspace takes it whole.
    struct Picture {
        std::size_t from, to;  // bytes
        float width;
    };
    void SetPictures(Handler<std::string_view, std::vector<Picture>&> find) { m_findPictures = std::move(find), Show(); }
    // With how much of a long line is hidden before what shows.
    Event<float>& OnScrolled() { return m_onScrolled; }

    // The cursor goes where the finger touches, a second touch selects the word, and a drag all that it passes.
    void OnPointerClick(PointerData& data) override;
    void OnBeginDrag(PointerData& data) override;
    void OnDrag(PointerData& data) override;
    void Change(LookState& state) const override;

    static void Fields(auto field) {
        field("value", &InputField::m_text);
        field("limit", &InputField::m_limit);
        field("password", &InputField::m_password);
        field("lines", &InputField::m_lines);
        field("interactable", &InputField::m_interactable);
        field("submit", &InputField::m_submit);
    }

protected:
    void Wake() override;
    void OnDisable() override { Deactivate(); }
    void Update() override;
    void Arrange() override { Follow(); }

private:
    void Put(std::string text, std::size_t caret);
    void Replace(std::size_t from, std::size_t to, std::string_view by);
    void Mark(std::size_t anchor, std::size_t caret);
    void Leave();

    void Take(std::span<const Input::Typed> typed);
    void Press(Key key);
    void Submit();
    Ref<InputField> NextField() const;

    // The other end of the letter or word that begins or ends here.
    std::size_t After(std::size_t place, TextPiece piece = TextPiece::Letter) const;
    std::size_t Before(std::size_t place, TextPiece piece = TextPiece::Letter) const;

    void Show();
    void ShowMark();
    void Follow();
    std::string Stars(std::size_t end) const;
    // Of the label, and where it begins; by how much pictures make the text shorter.
    std::size_t CharacterAt(std::size_t place);
    float LeftOf(std::size_t character);
    float SavedByPictures(std::size_t end);
    Rect CaretAt(std::size_t place);
    // The border between letters that is nearest, or where the letter below begins.
    std::size_t PlaceAt(Vec2 point, bool letter = false);
    std::size_t PlaceUnder(Vec2 screen, bool letter = false);

    static inline Ref<InputField> m_typedInto;

    std::string m_text;
    std::int32_t m_limit = 0;  // in 16-bit units; 0: none
    bool m_password = false, m_lines = false, m_interactable = true;
    Ref<Button> m_submit;

    std::size_t m_caret = 0, m_anchor = 0;  // in bytes; what lies between them is selected
    float m_movedAt = 0;
    bool m_clicked = false;  // that moved it
    Handler<std::string_view, std::vector<Picture>&> m_findPictures;
    std::vector<Picture> m_pictures;

    Ref<Label> m_label, m_placeholder;
    Ref<TypingMark> m_mark;
    Insets m_padding;  // of the label, while all of its text shows
    Vec2 m_hidden;     // to the left of what shows, and above it
    Event<std::string> m_onValueChanged, m_onEndEdit;
    Event<float> m_onScrolled;
};

}  // namespace engine
