// The line in which a chat message is typed. A link stands in the field as a short name and is sent as its token; a rich
// text over the field shows links and expressions as the readers will see them. It scrolls in the node around it.
#pragma once
#include <string>
#include <vector>

#include "engine/InputField.h"
#include "resources/VyxDictionary.h"
#include "ui/RichTextItem.h"

class ChatInputLine : public engine::Ending {
public:
    template <class T> using Ref = engine::Ref<T>;

    // `limit`: the longest text in Chinese, Japanese and Korean, in 16-bit units. Words of letters are longer: there only the
    // message has an end.
    ChatInputLine(Ref<engine::InputField> input, Ref<RichTextItem> richText, std::int32_t limit);

    std::string GetInputInfo() { return EncodeShowInfoToSender(m_chatInput->Text()); }  // what is sent
    // At the cursor. An expression is its own name. What would make the text too long is not taken.
    void AddInput(const std::string& link, const std::string& showInfo);

protected:
    void Clear();
    Ref<engine::InputField> m_chatInput;
    Ref<RichTextItem> m_inputRichText;
    VyxDictionary<std::string, std::string> m_showInfoToSenderDic;  // names of links in the field, and their tokens

private:
    void OnInputChange(std::string text);
    void FindFaces(std::string_view text, std::vector<engine::InputField::Picture>& faces);
    void PlaceLine(float hidden);
    // Forgets links whose names the player has changed.
    std::string EncodeShowInfoToSender(std::string text);

    const std::int32_t m_inputChatLength;
    const float m_inputTextStartX;
};
