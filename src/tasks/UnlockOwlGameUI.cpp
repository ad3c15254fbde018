/*
 * Opens a lock tap by tap. A tap that counts shows the next picture and begins a pause, in which
 * further taps are ignored until OnUpdate has counted it down. The last picture also pops the owl
 * and completes the task.
 */
#include "tasks/UnlockOwlGameUI.h"

#include "core/GameTime.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "tasks/Feedback.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<UnlockOwlGameUI> registered;

void UnlockOwlGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_imgOwl, "BG/m_imgOwl");
    BindClick(m_btnLock, "BG/Lock/m_btnLock", &UnlockOwlGameUI::OnClickLockBtn);
    m_imgLock = m_btnLock->Owner().Get<Image>();
}

void UnlockOwlGameUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    // A 0 in the table stands for one second. Without a config both times stay 0, and the pause
    // ends with the first frame that takes any time.
    m_lockImgChangeTime = config->Param[0] == 0 ? 1 : config->Param[0];
    m_delayCloseTime = config->Param[1] == 0 ? 1 : config->Param[1];
}

void UnlockOwlGameUI::OnClickLockBtn() {
    constexpr const char* kLocks[] = {"icon_mty_lock", "icon_mty_lock2", "icon_mty_lock3", "icon_mty_unlock"};
    // Four pictures make 3 the open one, reached by the taps 0 to 1, 1 to 2 and 2 to 3. Later taps
    // are turned away, so the task completes once.
    constexpr std::int32_t kOpen = std::ssize(kLocks) - 1;
    if (!m_canClick || m_currentImgIndex == kOpen) return;
    m_canClick = false;
    m_clickBtnTime = 0;
    DSpriteHelper::SetSprite(m_imgLock, kLocks[++m_currentImgIndex]);
    Feedback::Shake(&m_btnLock->Owner());
    if (m_currentImgIndex < kOpen) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMinigameOwlLock);
    Feedback::Pop(m_imgOwl);
    TaskComplete(true, m_delayCloseTime, true);
}

void UnlockOwlGameUI::OnUpdate() {
    if (m_canClick) return;
    m_clickBtnTime += GameTime::deltaTime;
    m_canClick = m_clickBtnTime > m_lockImgChangeTime;
}
