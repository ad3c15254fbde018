/*
 * Spins an arrow over eight runes and brings it to rest at the one given by the next task. The
 * arrow flashes until it is clicked, then speeds up, and after its playing time the window asks
 * once for the task to be completed. It keeps turning until the task data has supplied the rune,
 * and only then works out an even slowdown that ends there. The rune is lit and the window closes
 * after Param[5] seconds.
 */
#include "SelectFuWenUI.h"

#include "SelectFuWenUIItem.h"
#include "TaskConfigMgr.h"
#include "TaskSys.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "events/ITaskLogicEvent.h"
#include "ui/AudioSys.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<SelectFuWenUI> registered;

namespace {

constexpr int kRunes = 8;
constexpr float kCircle = 360, kBetweenRunes = kCircle / kRunes;
// Each rune lies 45 degrees clockwise of the one before: rune 1 at 0, rune 2 at -45, rune 8 at
// -315. The layout and the arrow's target both use this, so they agree.
float RotationOf(std::int32_t rune) { return kBetweenRunes * static_cast<float>(1 - rune); }

}  // namespace

void SelectFuWenUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_tfFuWenNode, "BG/m_tfFuWenNode");
    Bind(m_itemFuWen, "BG/m_tfFuWenNode/m_itemFuWen");
    BindClick("BG/m_btnArrow", &SelectFuWenUI::OnClickArrowBtn);
    Bind(m_imgArrow, "BG/m_btnArrow/m_imgArrow");
}

void SelectFuWenUI::BindMemberProperty() {
    AdjustIconNum(m_itemList, kRunes, m_tfFuWenNode, m_itemFuWen);
    for (std::int32_t rune = 1; rune <= kRunes; ++rune) {
        SelectFuWenUIItem& item = *m_itemList[static_cast<std::size_t>(rune - 1)];
        // All runes share the centre, and only their rotation spreads them round the wheel.
        item.node()->SetLocalPosition({});
        item.node()->SetLocalEuler({0, 0, RotationOf(rune)});
        item.InitItemID(rune);
        item.UpdateState(false);
    }
}

void SelectFuWenUI::RegisterEvent() { AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &SelectFuWenUI::OnTaskDataChange}); }

void SelectFuWenUI::OnInitDataAction() {
    // Comes before the timer, which needs the flash time read here.
    ResetAnimData();
    GameTimerMgr::Instance().CreateLoopTimer(m_arrowTimer, "SelectFuWenUIArrowFlash", m_flashTime, {this, &SelectFuWenUI::FlashArrowShow});
}

void SelectFuWenUI::OnDestroy() {
    DestroyTimer();
    AudioSys::GameMgr().StopAudioClip(m_soundId);
    MiniGameBaseUI::OnDestroy();
}
void SelectFuWenUI::DestroyTimer() {
    GameTimerMgr::Instance().DestroyTimer(m_arrowTimer);
    GameTimerMgr::Instance().DestroyTimer(m_closeTimer);
}

void SelectFuWenUI::ResetAnimData() {
    const auto config = Config();
    if (!config) return;
    ShowArrow(false);
    m_imgArrow->Owner().SetLocalEuler({});
    m_bPlayRotation = m_bInitStopData = false;
    m_playTime = m_stopTime = 0;
    m_maxPlayTime = config->Param[1];
    m_playASpeed = config->Param[2];
    m_maxPlaySpeed = config->Param[3];
    m_flashTime = config->Param[4];
}

// The next step's stone is among the tasks as soon as this one is done.
void SelectFuWenUI::OnTaskDataChange() {
    const Ref<Battle> battle = BattleContext::CurBattle();
    const std::int32_t stone = battle ? battle->TaskSys().GetMiniGameIDByType(ResDef::StartCover) : 0;
    // A stone of 0 leaves the rune as it was, so the arrow goes on turning until a later change
    // brings one.
    if (stone != 0) m_selectFuWenID = static_cast<std::int32_t>(TaskConfigMgr::Instance().GetMiniGameBaseCfg(stone)->Param[0]);
}

// ---- the arrow

void SelectFuWenUI::ShowArrow(bool lit) { UICommonCfg::SetSprite(m_imgArrow, lit ? "icon_zhuanpan_2" : "icon_zhuanpan_1"); }
void SelectFuWenUI::FlashArrowShow() { ShowArrow(m_curStateIsFlash = !m_curStateIsFlash); }
void SelectFuWenUI::ArrowRotateZ(float delta) {
    engine::Node& arrow = m_imgArrow->Owner();
    // The remainder keeps the angle within one turn however long the arrow spins.
    arrow.SetLocalEuler({0, 0, std::fmod(arrow.LocalEuler().z + delta, kCircle)});
}

void SelectFuWenUI::OnClickArrowBtn() {
    if (m_playTime > 0) return;  // it has its turn
    // Ends the flashing, which would otherwise switch the arrow off again after it is lit below.
    DestroyTimer();
    ShowArrow(true);
    m_bPlayRotation = true;
    if (m_soundId == 0) m_soundId = AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameStartCover);
}

void SelectFuWenUI::OnUpdate() {
    if (!m_bPlayRotation) return;
    m_playTime += GameTime::deltaTime;
    // At 90 degrees a second squared and a limit of 360, top speed is reached after 4 seconds.
    const float speed = std::min(m_playTime * m_playASpeed, m_maxPlaySpeed);
    // The time stays past the limit on later frames, so the flag lets the request go out only
    // once.
    if (m_playTime >= m_maxPlayTime && !std::exchange(m_isReqTaskComplete, true)) TaskComplete(false, 0, true);
    if (m_bInitStopData) return Slow(speed);
    ArrowRotateZ(-speed * GameTime::deltaTime);
    if (m_playTime >= m_maxPlayTime && m_selectFuWenID != 0) InitSelectFuWenAnimData();
}

// So evenly that it rests exactly at the rune.
void SelectFuWenUI::InitSelectFuWenAnimData() {
    m_bInitStopData = true;
    m_targetArrowRotation = RotationOf(m_selectFuWenID);
    const float angle = m_imgArrow->Owner().LocalEuler().z;
    // The way is measured clockwise, the direction of the spin. From 30 degrees to rune 3 at -90
    // it is 120, and an arrow already on its rune makes a full turn.
    float way = (angle < 0 ? angle + kCircle : angle) - m_targetArrowRotation;
    if (way <= 0) way += kCircle;
    // An even slowdown covers half of speed times time, hence the 2. A way of 120 at 360 degrees a
    // second takes two thirds of a second, slowing by 540 a second. This counts on the arrow
    // having reached m_maxPlaySpeed by now.
    m_stopNeedTime = 2 * way / m_maxPlaySpeed;
    m_stopaSpeed = m_maxPlaySpeed / m_stopNeedTime;
}

void SelectFuWenUI::Slow(float speed) {
    m_stopTime += GameTime::deltaTime;
    if (m_stopTime >= m_stopNeedTime) AnimPlayOverEvent();
    else ArrowRotateZ(-std::max(speed - m_stopTime * m_stopaSpeed, 0.f) * GameTime::deltaTime);
}

void SelectFuWenUI::AnimPlayOverEvent() {
    // Frames do not add up to the exact way, so the last bit is set directly.
    m_imgArrow->Owner().SetLocalEuler({0, 0, m_targetArrowRotation});
    m_bPlayRotation = false;
    for (const auto& item : m_itemList) item->UpdateFuWenImg(m_selectFuWenID);
    GameOver();
}

void SelectFuWenUI::GameOver() {
    if (const auto config = Config())
        m_closeTimer = GameTimerMgr::Instance().CreateOnceTimer("SelectFuWenUIClose", config->Param[5], {this, &SelectFuWenUI::Close});
}
