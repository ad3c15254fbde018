#include "MeetingChatInputMgr.h"

#include "battle/Battle.h"
#include "battle/BattleChatMgr.h"
#include "battle/BattleContext.h"
#include "ui/LocalizationManager.h"

namespace {

// Words of letters are longer: there only the message has an end.
std::int32_t Limit() {
    constexpr std::int32_t kLimit = 60;
    switch (LocalizationManager::Instance().CurrentLanguageType()) {
        case ResDef::RES_LANGUAGE_TYPE_CH:
        case ResDef::RES_LANGUAGE_TYPE_TW:
        case ResDef::RES_LANGUAGE_TYPE_JP:
        case ResDef::RES_LANGUAGE_TYPE_KR: return kLimit;
        default: return 0;
    }
}

}  // namespace

MeetingChatInputMgr::MeetingChatInputMgr(std::int32_t type, Ref<engine::InputField> input, Ref<RichTextItem> richText)
    : ChatInputLine(input, richText, Limit()), m_type(type) {
    ShowDraft();
    m_chatInput->OnValueChanged().Add({this, &MeetingChatInputMgr::KeepDraft});
}

void MeetingChatInputMgr::Say() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const std::string text = GetInputInfo();
    Clear();
    battle->ChatMgr().SayDraft(m_type, text);
}

void MeetingChatInputMgr::ShowDraft() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const std::string draft = battle->ChatMgr().drafts[m_type];
    m_chatInput->SetText(draft);  // which is kept as the draft again
}
void MeetingChatInputMgr::KeepDraft(std::string text) {
    if (const auto battle = BattleContext::CurBattle()) battle->ChatMgr().drafts[m_type] = std::move(text);
}
