/*
 * Runs a window that reveals its content after one second and closes itself after ten, unless it
 * stands for one of two exempt waits. ShowWaitUI sets the wait and the text, FinWaitUI decides
 * whether an ending belongs to that wait, and OnUpdate measures both limits from the time that
 * OnVisible noted.
 */
#include "WaitingUI.h"

#include "DSpriteHelper.h"
#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"

static const RegisterWindow<WaitingUI> registered;

void WaitingUI::ScriptGenerator() {
    Bind(m_goContain, "m_goContain");
    Bind(m_imgAni, "m_goContain/m_imgAni");
    Bind(m_textTip, "m_goContain/m_textTip");
}

void WaitingUI::BindMemberProperty() {
    m_defaultTip = m_textTip->Text();
    m_goContain->SetActive(false);
}

void WaitingUI::ShowWaitUI(std::uint32_t waitId, std::string_view tip) {
    m_funcID = waitId;
    m_hasTip = !tip.empty();
    m_textTip->SetText(m_hasTip ? tip : m_defaultTip);
}

bool WaitingUI::FinWaitUI(std::uint32_t waitId) {
    // An end for wait 7 is refused while the window stands for 8, so a late answer can't close a
    // newer wait.
    if (waitId != 0 && waitId != m_funcID) return false;
    m_funcID = 0;
    return true;
}

void WaitingUI::OnVisible() { m_uiLastShowTime = GameTime::unscaledTime; }

void WaitingUI::OnUpdate() {
    constexpr float kContentAfter = 1, kLongest = 10;
    constexpr std::uint32_t kAccount = 1000002, kUpload = 1000007;  // their ends are always told, however late
    constexpr int kPictures = 10;

    const float elapsed = GameTime::unscaledTime - m_uiLastShowTime;
    if (elapsed > kContentAfter) m_goContain->SetActive(true);
    // One picture a frame: the index runs from 0 to 9 and the names from dx_loading_1 to
    // dx_loading_10.
    m_imgsIndex = (m_imgsIndex + 1) % kPictures;
    DSpriteHelper::SetSprite(m_imgAni, "dx_loading_" + std::to_string(m_imgsIndex + 1));
    StepDots();
    if (elapsed > kLongest && m_funcID != kAccount && m_funcID != kUpload) Close();
}

void WaitingUI::StepDots() {
    constexpr std::int32_t kTextWait = 20020060;
    constexpr const char* kDots[] = {"", ".", "..", "..."};
    m_stringInternal -= GameTime::deltaTime;
    // The countdown goes on under a caller's own tip, but that text is left alone.
    if (m_hasTip || m_stringInternal > 0) return;
    m_stringInternal = 0.3f;
    m_stringIndex = (m_stringIndex + 1) % 4;
    m_textTip->SetText(TextConfigMgr::Instance().GetText(kTextWait, kDots[m_stringIndex]));
}
