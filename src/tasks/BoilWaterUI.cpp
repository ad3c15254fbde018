/*
 * Lets fingers drag two pieces of wood onto a target spot and turns a temperature dial further
 * with each piece dropped there. Drag events go through GetCurrentMoveWood, which ties a finger to
 * one piece until OnEndDrag releases it. A drop near enough leads to OnWoodMoveFinish, which
 * changes the fire and starts the dial. The count in m_finishWood then picks the fire, the dial's
 * angle and the moment when OnPointComplete reports the task.
 */
#include "BoilWaterUI.h"

#include "WoodItem.h"
#include "core/GameTimerMgr.h"
#include "ui/AudioSys.h"
#include "ui/UIEffectHelper.h"

using engine::Tween;

static const RegisterWindow<BoilWaterUI> registered;

void BoilWaterUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rectBG, "m_rectBG");
    Bind(m_rectTargetPos, "m_rectBG/m_rectTargetPos");
    Bind(m_tfEffSmallFireNode, "m_rectBG/m_tfEffSmallFireNode");
    Bind(m_tfEffBigFireNode, "m_rectBG/m_tfEffBigFireNode");
    Bind(m_tfEffectWindNode, "m_rectBG/m_tfEffectWindNode");
    Bind(m_rectTemperaturePoint, "m_rectBG/m_rectTemperaturePoint");
}

void BoilWaterUI::BindMemberProperty() {
    constexpr std::uint32_t kSmallFire = 6, kBigFire = 7, kWind = 8;
    UIEffectHelper::CreateUIEffectGoById(kSmallFire, m_tfEffSmallFireNode);
    UIEffectHelper::CreateUIEffectGoById(kBigFire, m_tfEffBigFireNode);
    UIEffectHelper::CreateUIEffectGoById(kWind, m_tfEffectWindNode);
    for (const auto& node : {m_tfEffSmallFireNode, m_tfEffBigFireNode, m_tfEffectWindNode}) node->SetActive(false);
}

void BoilWaterUI::OnInitDataAction() {
    for (const char* name : {"m_rectBG/m_itemWoodOne", "m_rectBG/m_itemWoodTwo"}) {
        const auto wood = CreateWidget<WoodItem>(name);
        wood->Init();
        // The begin of a drag runs the same handler as its course, so the piece is gripped and
        // placed from the first event on.
        wood->BindBeginDragEvent({this, &BoilWaterUI::OnDrag});
        wood->BindDragEvent({this, &BoilWaterUI::OnDrag});
        wood->BindEndDragEvent({this, &BoilWaterUI::OnEndDrag});
        m_woodItems.push_back(wood);
    }
    m_tfEffSmallFireNode->SetActive(true);
}

void BoilWaterUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_effTimer); }

// ---- wood

engine::Ref<WoodItem> BoilWaterUI::GetCurrentMoveWood(const engine::PointerData& finger) const {
    // A finger that already holds a piece gets the same one back, so the piece does not change in
    // mid-drag. Otherwise the search below grips one: Take runs inside the predicate, and find_if
    // stops at its first success, so a finger gets one piece at most. The result is null when no
    // piece can be taken, as for a third finger.
    const auto held = std::ranges::find_if(m_woodItems, [&](const auto& wood) { return wood->grip.Is(finger); });
    if (held != m_woodItems.end()) return *held;
    const auto free = std::ranges::find_if(m_woodItems, [&](const auto& wood) { return wood->node()->Active() && wood->grip.Take(finger); });
    return free == m_woodItems.end() ? nullptr : *free;
}

void BoilWaterUI::OnDrag(WoodItem&, engine::PointerData& pointer) {
    if (const auto wood = GetCurrentMoveWood(pointer)) wood->Take(Finger::PlaceIn(*m_rectBG, pointer.position));
}

void BoilWaterUI::OnEndDrag(WoodItem&, engine::PointerData& pointer) {
    const auto wood = GetCurrentMoveWood(pointer);
    if (!wood) return;
    // The piece must be looked up before this, since the lookup goes by the grip that is given up
    // here.
    wood->grip.Release(pointer);
    // The finger's place counts, not that of the wood. With a target 100 high, a release up to 50
    // from its position is a hit.
    const float distance = Length(Finger::PlaceIn(*m_rectBG, pointer.position) - m_rectTargetPos->AnchoredPosition());
    if (distance > m_rectTargetPos->Height() / 2) return wood->PutBack();
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameBoilWater);
    OnWoodMoveFinish(*wood);
}

void BoilWaterUI::OnWoodMoveFinish(WoodItem& wood) {
    wood.Burn();
    if (++m_finishWood == 1) {
        m_tfEffSmallFireNode->SetActive(false);
        BigFireNodeDisplay();
    } else {  // it flares up anew
        m_tfEffBigFireNode->SetActive(false);
        GameTimerMgr::Instance().DestroyTimer(m_effTimer);
        // The big fire is switched off now and on again by a frame timer, so that its node really
        // goes through an inactive state. The timer before it is destroyed first, which leaves one
        // at most for OnDestroy to clear.
        m_effTimer = GameTimerMgr::Instance().CreateOnceFrameTimer("ResetEffect", {this, &BoilWaterUI::BigFireNodeDisplay});
    }
    m_isWon = m_finishWood == m_woodItems.size();
    PointTween();
    m_tfEffectWindNode->SetActive(true);
}

// ---- the dial

void BoilWaterUI::PointTween() {
    constexpr float kWarm = 0, kHot = 300;
    const auto config = Config();
    if (!config) return;
    const bool isFirst = m_finishWood == 1;
    // A second piece may land while the dial still turns for the first, and two tweens would pull
    // at the same angle.
    Tween::CancelAll(m_rectTemperaturePoint);
    Tween::RotateZ(m_rectTemperaturePoint, isFirst ? kWarm : kHot, config->Param[isFirst ? 0 : 1]).OnComplete({this, &BoilWaterUI::OnPointComplete});
}
void BoilWaterUI::OnPointComplete() {
    // Both turns end here. After the first, 1 of 2 pieces is burnt and nothing happens; after the
    // second the counts match.
    if (m_finishWood == m_woodItems.size()) TaskComplete(true, 0, true);
}
