/*
 * Puts one arrow on screen for each vent linked to the current one. SetCurPipeNpcID gathers the
 * linked vents, brings the list of arrows to that number and aims each arrow by UpdateItem.
 * SpreadOut then compares their directions and moves arrows apart through SetRing. A click on an
 * arrow asks the current battle to move to the vent whose id it holds.
 */
#include "BattleMainUIPipelineArrowPage.h"

#include <algorithm>

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/NpcConfigMgr.h"
#include "battle/TransferMgr.h"
#include "engine/Button.h"
#include "ui/AudioSys.h"

void BattleMainUIPipelineArrowPageItem::UpdateItem(std::int32_t curNpcID, std::int32_t targetNpcID) {
    m_npcID = targetNpcID;
    const auto from = ActorManager::Instance().GetNpcActorByNpcID(curNpcID), to = ActorManager::Instance().GetNpcActorByNpcID(targetNpcID);
    // Without both actors there is no direction to work out, so the arrow keeps its former one.
    if (!from || !to) return;
    m_way = (to->VyxPosition().ToVec3() - from->VyxPosition().ToVec3()).Flat();
    m_go->SetUp(engine::Vec3(m_way));
}

void BattleMainUIPipelineArrowPageItem::SetRing(std::int64_t ring) {
    // Ring 0 stands at 120 and ring 2 at 120 + 88 * 2 = 296.
    constexpr float kInnermost = 120, kApart = 88;
    m_btnTrans->Owner().SetAnchoredPosition({0, kInnermost + kApart * static_cast<float>(ring)});
}

void BattleMainUIPipelineArrowPageItem::OnClickTransBtn() {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::CrossPipe);
    if (const auto battle = BattleContext::CurBattle()) battle->TransferMgr().ReqChangePipeline(m_npcID);
}

void BattleMainUIPipelineArrowPage::SetCurPipeNpcID(std::int32_t npcID) {
    const auto config = NpcConfigMgr::Instance().GetNpcCfg(npcID);
    if (!config) return;
    std::vector<std::int32_t> linked;
    // An entry of 0 names no vent, and a vent without an actor has no position to point at.
    for (const std::int32_t vent : config->NpcFuncParam)
        if (vent != 0 && ActorManager::Instance().GetNpcActorByNpcID(vent)) linked.push_back(vent);
    AdjustIconNum(m_itemList, static_cast<int>(linked.size()), m_go, m_itemArrow);
    for (std::size_t i = 0; i < linked.size(); ++i) m_itemList[i]->UpdateItem(npcID, linked[i]);
    // This must come last, since it compares the directions that UpdateItem has just stored in all
    // arrows.
    SpreadOut();
}

// Of arrows that would cover each other that to the nearest vent stands first.
void BattleMainUIPipelineArrowPage::SpreadOut() {
    constexpr float kSameWay = 0.75f;  // the cosine between them
    // The ring is the number of nearer vents in about the same direction. With lengths 3, 5 and 9
    // on one line the arrows get rings 0, 1 and 2.
    for (const auto& item : m_itemList)
        item->SetRing(std::ranges::count_if(m_itemList, [way = item->Way()](const auto& other) {
            const float length = Length(way), otherLength = Length(other->Way());
            return otherLength < length && Dot(way, other->Way()) > kSameWay * length * otherLength;
        }));
}
