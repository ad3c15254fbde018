/*
 * Draws some stars at random and offers them one after another, to be dragged onto the crystal.
 * m_FinishStarNum is both the number of stars delivered and the index of the next, so
 * NextDisplayStar serves the start, every delivery and the end. After the last star two effects
 * follow each other by timers, and then the task completes.
 */
#include "HarvestEnergyGameUI.h"

#include "Feedback.h"
#include "MoveStarItem.h"
#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "engine/Random.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<HarvestEnergyGameUI> registered;

void HarvestEnergyGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rectCrystal, "BG/m_rectCrystal");
    Bind(m_imgCharge, "BG/m_rectCrystal/m_imgCharge");
    Bind(m_tfEffOneNode, "BG/m_rectCrystal/m_tfEffOneNode");
    Bind(m_tfEffTwoNode, "BG/m_rectCrystal/m_tfEffTwoNode");
    Bind(m_rectTrans, "BG/m_rectTrans");
}

void HarvestEnergyGameUI::BindMemberProperty() {
    constexpr std::uint32_t kFull = 10, kCharged = 11;
    UIEffectHelper::CreateUIEffectGoById(kFull, m_tfEffOneNode);
    UIEffectHelper::CreateUIEffectGoById(kCharged, m_tfEffTwoNode);
    // Both effects are made beforehand and wait under hidden nodes; switching a node on is all
    // that the end has to do.
    m_tfEffOneNode->SetActive(false);
    m_tfEffTwoNode->SetActive(false);
}

void HarvestEnergyGameUI::OnInitDataAction() {
    constexpr float kUsual = 4;
    const auto config = Config();
    if (!config) return;
    std::vector<Ref<MoveStarItem>> stars;
    for (const Ref<Node>& node : m_rectTrans->Children()) {
        stars.push_back(CreateWidget<MoveStarItem>(node));
        stars.back()->SetParam();
    }
    // A 0 in the row stands for the usual four, and fractions round up: 2.5 asks for 3 stars.
    const auto wanted = static_cast<std::size_t>(std::ceil(config->Param[2] == 0 ? kUsual : config->Param[2]));
    // Without this the loop below would go on drawing from an empty list.
    if (wanted > stars.size()) return Close();
    while (m_MoveItems.size() < wanted) {
        const auto drawn = stars.begin() + engine::RandomInt(0, static_cast<std::int32_t>(stars.size()));
        (*drawn)->BindBeginDragEvent({this, &HarvestEnergyGameUI::OnDrag});
        (*drawn)->BindDragEvent({this, &HarvestEnergyGameUI::OnDrag});
        (*drawn)->BindEndDragEvent({this, &HarvestEnergyGameUI::OnEndDrag});
        m_MoveItems.push_back(*drawn);
        // A drawn star leaves the list, so none is chosen twice. Those left over get no drag
        // handlers.
        stars.erase(drawn);
    }
    NextDisplayStar();
}

void HarvestEnergyGameUI::OnDestroy() {
    // Both timers call into this window, so they must not outlive it.
    GameTimerMgr::Instance().DestroyTimer(m_effPlayTimer);
    GameTimerMgr::Instance().DestroyTimer(m_waitTaskTimer);
}

void HarvestEnergyGameUI::OnDrag(MoveStarItem& star, engine::PointerData& pointer) {
    // Serves the beginning of a drag as well as its course. The star is checked first, so a finger
    // on another star cannot take the grip.
    if (star.IsCurrentMove() && m_grip.Take(pointer)) star.Follow(Finger::PlaceIn(*m_rectTrans, pointer.position));
}

void HarvestEnergyGameUI::OnEndDrag(MoveStarItem& star, engine::PointerData& pointer) {
    if (!star.IsCurrentMove() || !m_grip.Release(pointer)) return;
    // The grip is free again by now, so after a miss any finger may try anew.
    if (!Finger::IsIn(*m_rectCrystal, pointer.position)) return star.ResetPosition();
    star.Finish();
    ++m_FinishStarNum;
    // The star is counted before the fill is set: the first of four gives 0.25.
    m_imgCharge->SetFillAmount(static_cast<float>(m_FinishStarNum) / static_cast<float>(m_MoveItems.size()));
    Feedback::Pop(m_rectCrystal);
    NextDisplayStar();
}

void HarvestEnergyGameUI::NextDisplayStar() {
    if (m_FinishStarNum < m_MoveItems.size()) return m_MoveItems[m_FinishStarNum]->Offer();
    // Whoever leaves while the effects play has won all the same, since the base class reports it
    // on the way out.
    m_isWon = true;
    m_tfEffOneNode->SetActive(true);
    m_effPlayTimer = GameTimerMgr::Instance().CreateOnceTimer("EffPlayOne", 2 * Config()->Param[0], {this, &HarvestEnergyGameUI::Finish});
}
void HarvestEnergyGameUI::Finish() {
    m_tfEffTwoNode->SetActive(true);
    m_waitTaskTimer = GameTimerMgr::Instance().CreateOnceTimer("OnEffectFinish", Config()->Param[1], {this, &HarvestEnergyGameUI::OnTaskComplete});
}
