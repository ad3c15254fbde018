/*
 * Sends the player's message through SettingNetMgr, and opens the frame rate panel on repeated
 * touches of a button in the title.
 */
#include "FeedBackUI.h"

#include "SettingNetMgr.h"
#include "core/GameTime.h"
#include "core/TimeUtil.h"
#include "devtools/DebugSys.h"
#include "engine/Button.h"
#include "engine/InputField.h"

static const RegisterWindow<FeedBackUI> registered;

void FeedBackUI::ScriptGenerator() {
    SettingSubUI::ScriptGenerator();
    BindClick("m_textTitle/m_btnFps", &FeedBackUI::OnClickFpsBtn);
    Bind(m_inputContent, "m_rectBg/m_inputContent");
    BindClick("m_rectBg/m_btnConfirm", &FeedBackUI::OnClickConfirmBtn);
}

void FeedBackUI::OnCreate() { m_inputContent->Activate(); }

void FeedBackUI::OnClickConfirmBtn() {
    constexpr std::int32_t kTextEmpty = 20200022, kTextWait = 20010079;
    const std::string& content = m_inputContent->Text();
    if (content.empty()) return UISys::Mgr().ShowTipMsg(kTextEmpty);
    // Zero still counts as waiting; only a negative result lets the message through.
    if (const std::int32_t seconds = TimeUtil::GetCanFeedBackCoolTime(); seconds >= 0) return UISys::Mgr().ShowTipMsg(kTextWait, seconds);
    SettingNetMgr::Instance().SendReflectionReq(content);
}

// For developers: three touches of the title in quick succession.
void FeedBackUI::OnClickFpsBtn() {
    constexpr float kSeconds = 5;
    constexpr std::int32_t kTouches = 3;
    // The time is that of the first touch in a series, not of the previous one. Touches at 10, 12
    // and 14 open the panel; with 10, 12 and 16 the last is 6 seconds after the first and starts a
    // new series at 1.
    if (GameTime::time - m_lastSeqClickFpsTime > kSeconds) {
        m_lastSeqClickFpsTime = GameTime::time;
        m_seqClickFpsCount = 0;
    }
    if (++m_seqClickFpsCount >= kTouches) DebugSys::Instance().OpenFpsPannel();
}
