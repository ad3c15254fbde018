/*
 * Looks up the node's label once and keeps it, then fills it with the configured text of m_textID.
 */
#include "UITextIDBinder.h"

#include "engine/Format.h"
#include "platform/BuiltinTextConfigMgr.h"

namespace {
const engine::RegisterComponent<UITextIDBinder> registered;
}

engine::Ref<engine::Label> UITextIDBinder::LabelBind() {
    if (!m_labelBind) m_labelBind = Owner().Get<engine::Label>();
    return m_labelBind;
}

std::int32_t UITextIDBinder::UpdateBindLabel() {
    if (!LabelBind()) return 1;
    if (m_textID == 0) return 3;
    std::string text = BuiltinTextConfigMgr::Instance().GetText(m_textID);
    // A number without a text stays visible: 12 shows as id:12.
    m_labelBind->SetText(text.empty() ? engine::Format("id:{0}", m_textID) : text);
    return text.empty() ? 2 : 0;
}
