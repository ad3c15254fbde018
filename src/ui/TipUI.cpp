#include "TipUI.h"

#include <algorithm>

#include "core/BaseConfigInfo.h"
#include "core/GameTime.h"
#include "engine/Label.h"

static const RegisterWindow<TipUI> registered;

void TipUI::ScriptGenerator() { Bind(m_textTip, "BgImg/Text"); }

void TipUI::ShowNewTip(std::string_view tip) {
    if (std::find(m_waitTip.begin(), m_waitTip.end(), tip) != m_waitTip.end()) return;
    if (m_status == Status::Showing && m_waitTip.empty() && m_textTip->Text() == tip) return SetStatus(Status::Showing);  // a moment longer
    m_waitTip.emplace_back(tip);
    RefreshTip();
}

void TipUI::SetStatus(Status status) {
    m_status = status;
    m_statusTime = GameTime::unscaledTime;
    m_textTip->Owner().Parent()->SetActive(status == Status::Showing);  // no empty box between two tips
}

void TipUI::RefreshTip() {
    float scale = BaseConfigInfo::LocalAreaType == LocalAreaType::CN ? 1 : 2;
    float since = GameTime::unscaledTime - m_statusTime;
    if (m_status == Status::Idle && !m_waitTip.empty()) {
        m_textTip->SetText(m_waitTip.front());
        m_waitTip.pop_front();
        SetStatus(Status::Showing);
    } else if (m_status == Status::Showing && since > 1.0f * scale) {
        if (m_waitTip.empty()) return Close();
        m_textTip->SetText("");
        SetStatus(Status::Pause);
    } else if (m_status == Status::Pause && since > 0.2f * scale) {
        SetStatus(Status::Idle);
        if (m_waitTip.empty()) Close();
    }
}
