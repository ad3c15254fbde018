/*
 * Fills the typing line when a channel is opened. The old content goes first, then the hint for an
 * empty field is chosen, and last the unsent text or the draft is put in. Kept texts hold tokens,
 * so a lone link has to be turned back into its name.
 */
#include "social/ChatInputMgr.h"

#include "core/TextConfigMgr.h"
#include "social/ChatConfigMgr.h"
#include "social/ChatLinkParam.h"
#include "social/ChatSys.h"
#include "ui/TextGrammarData.h"

ChatInputMgr::ChatInputMgr(Ref<engine::InputField> input, Ref<RichTextItem> richText) : ChatInputLine(input, richText, 50) {}

void ChatInputMgr::InitInput(std::int32_t channel, const std::string& draft) {
    Clear();
    SetDefualtInputInfo(channel);
    // An unsent text goes before the draft, which is used only when there is none.
    const std::string unsent = ChatSys::Instance().GetUnSendText(ChatInputType::Chat);
    SetInpute(unsent.empty() ? draft : unsent);
}

// What to type, while nothing is typed.
void ChatInputMgr::SetDefualtInputInfo(std::int32_t channel) {
    const bool isOpen = static_cast<bool>(ChatConfigMgr::Instance().GetChannelCfg(channel));
    m_chatInput->Owner().Get<engine::Label>(engine::InputField::kPlaceholder)->SetText(isOpen ? TextConfigMgr::Instance().GetText(ID_LABEL_INPUT_TIP) : "");
}

// A text that is a link and nothing else stands as its name again.
void ChatInputMgr::SetInpute(const std::string& text) {
    const std::vector<TextGrammarData> runs = TextGrammarData::Parse(text, {});
    const bool isLink = runs.size() == 1 && runs[0].type == TextFormatType::Link;
    const std::vector<std::string> pieces = isLink ? ChatLinkParam::Pieces(text) : std::vector<std::string>();
    // The name must be known before SetText, whose change event encodes the field and would
    // otherwise find no token for it.
    if (!pieces.empty()) m_showInfoToSenderDic.Set(pieces[1], text);
    m_chatInput->SetText(pieces.empty() ? text : pieces[1]);
}
