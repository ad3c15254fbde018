// A text that the player types.
#pragma once
#include <span>

#include "Button.h"
#include "Image.h"
#include "Input.h"
#include "Label.h"
#include "Look.h"
#include "PointerEvents.h"

namespace engine {

class InputField : public Component, public PointerClickHandler, public DragHandler, public Look {
public:
    // The node below it that shows what was typed. The field's own label, or that of a child "Placeholder", says what
    // to type while there is nothing.
    static constexpr const char* kText = "Text";
    static constexpr const char* kPlaceholder = "Placeholder";

    const std::string& Text() const { return m_text; }
    // Cut to the limit. Tells the listeners when it is a change; they may set it again.
    void SetText(std::string_view text) {
        if (text != m_text) Put(std::string(text), text.size());
    }
    Event<std::string>& OnValueChanged() { return m_onValueChanged; }
    // With the text, when the player is done with it.
    Event<std::string>& OnEndEdit() { return m_onEndEdit; }

    // By how much a long line has moved to the left.
    Event<float>& OnScrolled() { return m_onScrolled; }

    void SetCharacterLimit(std::int32_t units) { m_limit = units, Put(m_text, m_caret); }
    bool Interactable() const { return m_interactable; }

    // Selects everything, so that typing replaces it.
    void Select() { m_anchor = 0, m_caret = m_text.size(); }
    // Then it hears the keys. Enter presses the button that its template names as "submit", and Tab leads to the
    // window's next field.
    void Activate();
    void Deactivate();
    bool IsFocused() const { return m_focused; }

    // The cursor goes where the finger touches, a second touch takes the word, and a drag all that it passes.
    void OnPointerClick(PointerData& data) override;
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

private:
    void Put(std::string text, std::size_t caret);
    void Show();
    void Take(std::span<const Input::Typed> typed);
    void Press(Key key);
    Ref<InputField> NextField() const;
    void Replace(std::size_t from, std::size_t to, std::string_view by);
    // In place of what is selected.
    void Write(std::string_view text) { Replace(std::min(m_caret, m_anchor), std::max(m_caret, m_anchor), text); }
    std::string Shown() const;

    // Places in the text, in bytes, and on the label.
    Rect CaretAt(std::size_t place);
    std::size_t PlaceAt(Vec2 point);
    std::size_t PlaceUnder(const PointerData& data);
    void Follow();

    std::string m_text;
    std::int32_t m_limit = 0;  // in 16-bit units; 0: none
    bool m_password = false, m_lines = false, m_interactable = true;

    Ref<Button> m_submit;
    bool m_focused = false;
    std::size_t m_caret = 0, m_anchor = 0;  // in bytes; what lies between them is selected
    float m_clickedAt = -1;
    Insets m_padding;  // of the label while its text begins at the edge
    Ref<Label> m_label, m_placeholder;
    Ref<Image> m_line;  // at the caret
    Event<std::string> m_onValueChanged, m_onEndEdit;
    Event<float> m_onScrolled;
};

}  // namespace engine
