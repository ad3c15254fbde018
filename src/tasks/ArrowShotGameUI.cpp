/*
 * Runs a shooting game in which a click on a bat sends an arrow to where the bat will be when the
 * arrow lands. The end of the flight calls HitBat, which drops the bat and reports the hit through
 * TaskComplete. HitBat does not raise m_shootNum itself: the count comes from the task data in
 * UpdateTaskData, which also writes the progress text and closes the window once the target is
 * reached.
 */
#include "tasks/ArrowShotGameUI.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "events/ITaskLogicEvent.h"
#include "tasks/Feedback.h"
#include "tasks/TaskSys.h"
#include "ui/AudioSys.h"

static const RegisterWindow<ArrowShotGameUI> registered;

void ArrowShotGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_tfBatNode, "BG/Sky/m_tfBatNode");
    Bind(m_itemBat, "BG/Sky/m_tfBatNode/m_itemBat");
    Bind(m_tfArrowNode, "BG/m_tfArrowNode");
    Bind(m_tfBulletNode, "BG/m_tfBulletNode");
    Bind(m_itemBullet, "BG/m_tfBulletNode/m_itemBullet");
    Bind(m_textProgress, "BG/Progress/m_textProgress");
}

void ArrowShotGameUI::RegisterEvent() { AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &ArrowShotGameUI::UpdateTaskData}); }

void ArrowShotGameUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return Close();
    const auto& given = config->Param;
    m_bulletShootTime = given[4];
    m_autoCloseTime = given[5];
    AdjustIconNum(m_itemList, engine::ToInteger<std::int32_t>(given[0]), m_tfBatNode, m_itemBat);
    for (const auto& bat : m_itemList) {
        // The speed range has to be set first, because ResetBatState draws the bat's speed from
        // it.
        bat->InitSpeed(given[2], given[3]);
        bat->ResetBatState(true);
        bat->BindClickEvent({this, &ArrowShotGameUI::OnClickBat});
    }
    UpdateTaskData();
}

void ArrowShotGameUI::UpdateTaskData() {
    const auto battle = BattleContext::CurBattle();
    // Without a battle or a task the earlier counts stay, at first 0 of 20.
    if (const auto task = battle ? battle->TaskSys().GetTaskDataByGameID(m_miniGameID) : nullptr) {
        m_targetCnt = task->GetTotalProgress();
        m_shootNum = static_cast<std::uint32_t>(task->GetCurProgress());
    }
    constexpr std::int32_t kTextHits = 20500001, kTextDone = 20500002;
    m_textProgress->SetText(TextConfigMgr::Instance().GetText(m_shootNum < m_targetCnt ? kTextHits : kTextDone, m_shootNum, m_targetCnt));
    if (m_shootNum >= m_targetCnt) AutoClose(m_autoCloseTime);  // on a slow network no hit was known to be the last
}

void ArrowShotGameUI::OnClickBat(ArrowShotGameUIBatItem& bat) {
    const float now = GameTime::realtimeSinceStartup();
    // The pause between shots equals the flight time. With 0.2 seconds, a click 0.1 seconds after
    // a shot is dropped, not queued.
    if (!bat.CanShoot() || now - m_lastShootTime < m_bulletShootTime) return;
    m_lastShootTime = now;
    // A bat at x 100 that flies right at 50 units a second is aimed at x 110 for a flight of 0.2
    // seconds. Local positions of bats, bow and arrows are mixed here, so their parent nodes must
    // share origin and scale.
    const engine::Vec3 aim = bat.GetShootPos(m_bulletShootTime), from = m_tfArrowNode->LocalPosition();
    m_tfArrowNode->SetUp(aim - from);
    Feedback::Pop(m_tfArrowNode);

    const Ref<Node> arrow = m_itemBullet->Copy(m_tfBulletNode, true);
    arrow->SetLocalPosition(from);
    arrow->SetLocalRotation(m_tfArrowNode->LocalRotation());
    engine::Tween::MoveLocal(arrow, aim, m_bulletShootTime).OnComplete({this, [this, arrow, hit = Ref<ArrowShotGameUIBatItem>(&bat)] {
                                                                            arrow->Destroy();
                                                                            HitBat(*hit);
                                                                        }});
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::ShotArrow);
}

void ArrowShotGameUI::HitBat(ArrowShotGameUIBatItem& bat) {
    const std::uint32_t left = m_targetCnt - m_shootNum - 1;  // the server's count may be ahead: then very many
    // A bat stays away when the others suffice for the hits still needed. With 3 bats and 20 hits
    // to reach, a count of 16 leaves 3 and the bat returns; a count of 17 leaves 2 and it is
    // hidden.
    bat.StartBeShoot(left < m_itemList.size());
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::ShotBat);
    TaskComplete(left == 0, m_autoCloseTime, left == 0);
}
