/*
 * Keeps two texts in step: the field, which holds short names, and the encoded line, in which each
 * name found is replaced by its token. A change of the field is cleared of surrogates, encoded
 * through the dictionary of names and shown by the rich text, and sending uses the same encoding.
 * Scrolling moves the rich text along.
 */
#include "social/ChatInputLine.h"

#include "core/DStringUtil.h"
#include "engine/Text.h"
#include "ui/LocalizationManager.h"
#include "ui/RichTextCfgHelper.h"

// A limit of 0 stands for none: AddInput then skips its check.
static std::int32_t InThisLanguage(std::int32_t limit) {
    switch (LocalizationManager::Instance().CurrentLanguageType()) {
        case ResDef::RES_LANGUAGE_TYPE_CH:
        case ResDef::RES_LANGUAGE_TYPE_TW:
        case ResDef::RES_LANGUAGE_TYPE_JP:
        case ResDef::RES_LANGUAGE_TYPE_KR: return limit;
        default: return 0;
    }
}

// The rich text's x is read before anything scrolls, because PlaceLine measures from it every
// time.
ChatInputLine::ChatInputLine(Ref<engine::InputField> input, Ref<RichTextItem> richText, std::int32_t limit)
    : m_chatInput(input), m_inputRichText(richText), m_inputChatLength(InThisLanguage(limit)), m_inputTextStartX(richText->Owner().AnchoredPosition().x) {
    m_chatInput->OnValueChanged().Add({this, &ChatInputLine::OnInputChange});
    m_chatInput->OnScrolled().Add({this, &ChatInputLine::PlaceLine});
    m_chatInput->SetPictures({this, &ChatInputLine::FindFaces});
    m_chatInput->SetCharacterLimit(m_inputChatLength);
}

void ChatInputLine::Clear() {
    m_chatInput->SetText("");
    m_showInfoToSenderDic.Clear();
}

void ChatInputLine::AddInput(const std::string& link, const std::string& showInfo) {
    const std::size_t length = engine::Length16(showInfo) + engine::Length16(m_chatInput->Text());
    // With a limit of 50, a name of 5 units still fits after 45, but not after 46.
    if (m_inputChatLength > 0 && length > static_cast<std::size_t>(m_inputChatLength)) return;
    if (link != showInfo) {
        // One name can stand for only one token, so a second link of the same name is not taken.
        if (m_showInfoToSenderDic.ContainsKey(showInfo)) return;
        m_showInfoToSenderDic.Add(showInfo, link);
    }
    m_chatInput->Insert(showInfo);
    m_chatInput->Activate();  // the player goes on typing
}

std::string ChatInputLine::EncodeShowInfoToSender(std::string text) {
    std::vector<std::string> changed;
    for (const auto& [name, token] : m_showInfoToSenderDic) {
        // "see Sword" becomes "see [1|Sword|7|2|0|9]" if that is the token of Sword.
        if (const std::size_t at = text.find(name); at != text.npos) text.replace(at, name.size(), token);
        else changed.push_back(name);
    }
    // Removed only now, so that the dictionary does not change while it is walked through.
    for (const std::string& name : changed) m_showInfoToSenderDic.Remove(name);
    return text;
}

void ChatInputLine::OnInputChange(std::string text) {
    if (DStringUtil::RemoveSurrogate(text)) return m_chatInput->SetText(text);  // which comes here again
    m_inputRichText->UpdateLabel(EncodeShowInfoToSender(text));
}

// What the rich text shows as a picture is one letter to whoever types.
void ChatInputLine::FindFaces(std::string_view text, std::vector<engine::InputField::Picture>& faces) {
    // In "hi[ok]" the brackets are at 2 and 5, so the picture covers 2 up to, but not including,
    // 6.
    for (std::size_t from = text.find('['), to; from != text.npos && (to = text.find(']', from)) != text.npos; from = text.find('[', to))
        if (RichTextCfgHelper::GetExpressionData(text.substr(from, to + 1 - from)))
            faces.push_back({from, to + 1, static_cast<float>(m_inputRichText->m_iconSize)});
}

void ChatInputLine::PlaceLine(float hidden) {
    engine::Node& line = m_inputRichText->Owner();
    // Counted from the start and not from the last place, so that steps do not add up: start 10
    // and 30 hidden give -20.
    line.SetAnchoredPosition({m_inputTextStartX - hidden, line.AnchoredPosition().y});
}
