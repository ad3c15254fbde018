/*
 * Plays a bath that needs no input. Three timers follow each other, with their lengths in Param[0]
 * to Param[2]: a wait, the water with its sound, and a last wait before the task completes.
 */
#include "tasks/WashBodyGameUI.h"

#include "battle/UIActorWidget.h"
#include "core/GameTimerMgr.h"
#include "ui/AudioSys.h"

static const RegisterWindow<WashBodyGameUI> registered;

void WashBodyGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    constexpr std::uint32_t kEffectWater = 2;
    Bind(m_tfEffectNode, "BG/Front/m_tfEffectNode");
    // Made ahead and hidden; WaitingFinish only has to show it.
    CreateEffect(kEffectWater, m_tfEffectNode);
    m_tfEffectNode->SetActive(false);
}

void WashBodyGameUI::OnInitDataAction() {
    CreateWidget<UIActorWidget>("BG/m_rectModelNode")->UpdateMainPlayerModel();
    const auto config = Config();
    // Without a config there are no lengths for the timers, so the window closes.
    if (!config) return Close();
    GameTimerMgr::Instance().CreateOnceTimer("Waiting", config->Param[0], {this, &WashBodyGameUI::WaitingFinish});
}

void WashBodyGameUI::WaitingFinish() {
    m_audioGid = AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameWashBody);
    m_tfEffectNode->SetActive(true);
    GameTimerMgr::Instance().CreateOnceTimer("WashBodyTimer", Config()->Param[1], {this, &WashBodyGameUI::OnWashBodyFinish});
}

void WashBodyGameUI::OnWashBodyFinish() {
    StopSound();
    m_isWon = true;
    GameTimerMgr::Instance().CreateOnceTimer("WaitingClose", Config()->Param[2], {this, &WashBodyGameUI::OnTaskComplete});
}

// Called at the end of the bath and again by OnDestroy. The id is cleared at once, so the second
// call does not name the old sound again.
void WashBodyGameUI::StopSound() { AudioSys::GameMgr().StopAudioClip(std::exchange(m_audioGid, 0)); }
