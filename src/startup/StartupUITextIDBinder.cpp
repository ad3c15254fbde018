/*
 * Looks up the text for m_textID, writes it to the label on the same object and returns how that
 * went.
 */
#include "StartupUITextIDBinder.h"

#include "StartupTextConfigMgr.h"

static const engine::RegisterComponent<StartupUITextIDBinder> registered;

std::int32_t StartupUITextIDBinder::UpdateBindLabel() {
    const engine::Ref<engine::Label> label = Owner().Get<engine::Label>();
    if (!label) return 1;
    const std::string text = StartupTextConfigMgr::Instance().GetText(m_textID);
    label->SetText(m_needNewline ? StartupTextConfigMgr::WithLineBreaks(text) : text);
    return text.empty() ? 2 : 0;
}
