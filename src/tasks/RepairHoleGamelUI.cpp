/*
 * Picks three random bricks of the wall as holes and pairs each with a loose brick that can be
 * dragged. A drag moves the brick with the finger that holds it, and a drop that fits is counted.
 * The third one wins and starts a timer, which completes the task after Param[0] seconds.
 */
#include "tasks/RepairHoleGamelUI.h"

#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "engine/Random.h"
#include "ui/AudioSys.h"

static const RegisterWindow<RepairHoleGamelUI> registered;

namespace {
constexpr const char* kLooseBricks[] = {"m_itemHoleOne", "m_itemHoleTwo", "m_itemHoleThree"};
}  // namespace

void RepairHoleGamelUI::OnInitDataAction() {
    if (!Config()) return;
    std::vector<Ref<Node>> wall = FindChild("m_rectBG/Wall")->Children();
    // Must run from high to low: erasing 17 leaves 12 and 6 where they were, while erasing 6 first
    // would shift the others down by one. The wall needs at least 18 children.
    constexpr int kNeverHoles[] = {17, 12, 6};
    for (int index : kNeverHoles) wall.erase(wall.begin() + index);
    for (const char* name : kLooseBricks) {
        const auto hole = wall.begin() + engine::RandomInt(0, static_cast<std::int32_t>(wall.size()));
        const auto brick = CreateWidget<WallItem>(FindChild("m_rectBG")->Find(name));
        // Uses the hole before the erase below, which takes it out of the list and leaves the
        // iterator invalid.
        brick->InitWall(*hole);
        // No other hole looks like this one, so each brick shows where it belongs.
        std::erase_if(wall, [picture = (*hole)->Get<Image>()->Sprite()](const auto& other) { return other->template Get<Image>()->Sprite() == picture; });
        brick->BindBeginDragEvent({this, &RepairHoleGamelUI::OnDrag});
        brick->BindDragEvent({this, &RepairHoleGamelUI::OnDrag});
        brick->BindEndDragEvent({this, &RepairHoleGamelUI::OnEndDrag});
    }
}

void RepairHoleGamelUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_waitTaskTimer); }

void RepairHoleGamelUI::OnDrag(WallItem& brick, engine::PointerData& data) {
    // Serves both the begin and the move of a drag, so the grip is asked for on each call.
    if (brick.grip.Take(data)) brick.MoveTo(Finger::PlaceIn(*brick.node()->Parent(), data.position));
}

void RepairHoleGamelUI::OnEndDrag(WallItem& brick, engine::PointerData& data) {
    // The drop is tried only when the holding finger lets go, and one that does not fit counts
    // nothing.
    if (!brick.grip.Release(data) || !brick.Drop(data.position)) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameRepairHole);
    m_isWon = ++m_finishHoleNum == std::ssize(kLooseBricks);
    if (m_isWon) m_waitTaskTimer = GameTimerMgr::Instance().CreateOnceTimer("DisplayTime", Config()->Param[0], {this, &RepairHoleGamelUI::OnTaskComplete});
}
