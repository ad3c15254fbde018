#include "social/ChatInputLine.h"

#include "core/DStringUtil.h"
#include "engine/Text.h"

ChatInputLine::ChatInputLine(Ref<engine::InputField> input, Ref<RichTextItem> richText, std::int32_t limit)
    : m_chatInput(input), m_inputRichText(richText), m_inputChatLength(limit), m_inputTextStartX(richText->Owner().AnchoredPosition().x) {
    m_chatInput->OnValueChanged().Add({this, &ChatInputLine::OnInputChange});
    m_chatInput->SetCharacterLimit(limit);
}

void ChatInputLine::Clear() {
    m_chatInput->SetText("");
    m_showInfoToSenderDic.Clear();
}

void ChatInputLine::AddInput(const std::string& link, const std::string& showInfo) {
    const std::size_t length = engine::Length16(showInfo) + engine::Length16(m_chatInput->Text());
    if (m_inputChatLength > 0 && length > static_cast<std::size_t>(m_inputChatLength)) return;
    if (link != showInfo) {
        if (m_showInfoToSenderDic.ContainsKey(showInfo)) return;
        m_showInfoToSenderDic.Add(showInfo, link);
    }
    m_chatInput->SetText(m_chatInput->Text() + showInfo);
}

std::string ChatInputLine::EncodeShowInfoToSender(std::string text) {
    std::vector<std::string> changed;
    for (const auto& [name, token] : m_showInfoToSenderDic) {
        if (const std::size_t at = text.find(name); at != text.npos) text.replace(at, name.size(), token);
        else changed.push_back(name);
    }
    for (const std::string& name : changed) m_showInfoToSenderDic.Remove(name);
    return text;
}

void ChatInputLine::OnInputChange(std::string text) {
    if (DStringUtil::RemoveSurrogate(text)) return m_chatInput->SetText(text);  // which comes here again
    m_inputRichText->UpdateLabel(EncodeShowInfoToSender(text));
    PlaceLine();
}

// A long line shows its end. The field's own text is not seen, but its caret: it goes where the line ends.
void ChatInputLine::PlaceLine() {
    engine::Node& line = m_inputRichText->Owner();
    const float room = line.Parent()->Width(), width = m_inputRichText->Width();
    line.SetAnchoredPosition({m_inputTextStartX - std::max(width - room, 0.f), line.AnchoredPosition().y});
    const auto typed = m_chatInput->Owner().Get<engine::Label>(engine::InputField::kText);
    if (!typed) return;
    const float shift = std::min(width, room) - std::min(typed->PreferredWidth(), room);
    typed->Owner().SetAnchoredPosition(typed->Owner().AnchoredPosition() + engine::Vec2{shift - std::exchange(m_typedShift, shift), 0});
}
