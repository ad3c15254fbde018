#include "MeetingChatInputMgr.h"

#include "ui/LocalizationManager.h"

namespace {

std::int32_t Limit() {
    constexpr std::int32_t kLimit = 60;
    return LocalizationManager::Instance().CurrentLanguageType() == ResDef::RES_LANGUAGE_TYPE_EN ? 0 : kLimit;
}

}  // namespace

MeetingChatInputMgr::MeetingChatInputMgr(Ref<engine::InputField> input, Ref<RichTextItem> richText) : ChatInputLine(input, richText, Limit()) {}
