/*
 * Places one arrow on the page and swaps its picture while it flashes. SetTargetPos has to come
 * first, as it stores the target and the page size from which HalfPage works. UpdateItemPos then
 * turns the node from the player towards the target, scales it by distance and keeps it on the
 * page; PlacePicture moves the picture from there to a spot that FreePlace finds clear. Flashing
 * runs on its own timer and touches only the sprite.
 */
#include "BattleMainUIForceArrowPageItem.h"

#include <algorithm>
#include <limits>

#include "battle/InPutSys.h"
#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "resources/ParamConfigMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

using engine::Vec2;

// Read once for each arrow, as the member is const: a changed parameter reaches only arrows made
// later.
BattleMainUIForceArrowPageItem::BattleMainUIForceArrowPageItem()
    : MAX_SIZE_DISTANCE(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::BattleForceTipArrowNormalizeDistance)) {}

void BattleMainUIForceArrowPageItem::ScriptGenerator() { Bind(m_imgArrow, "m_imgArrow"); }
void BattleMainUIForceArrowPageItem::OnCreate() {
    GameTimerMgr::Instance().CreateLoopTimer(m_timer, "BattleMainUIForceArrowPageItem",
                                             ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::BattleForceTipArrowFlashTime),
                                             {this, &BattleMainUIForceArrowPageItem::Flash});
}
void BattleMainUIForceArrowPageItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

void BattleMainUIForceArrowPageItem::SetArrowState(bool flash) {
    m_bPlayArrowImg = flash;
    // The still picture is set here because Flash returns early from now on and would leave
    // whichever one was showing.
    if (!flash) DSpriteHelper::SetSprite(m_imgArrow, "zjm_icon_jiantou1");
}
void BattleMainUIForceArrowPageItem::Flash() {
    if (!m_bPlayArrowImg) return;
    // The flag starts as false, so the first tick shows the second picture and the next tick the
    // first.
    DSpriteHelper::SetSprite(m_imgArrow, m_bCurArrowIsYellow ? "zjm_icon_jiantou1" : "zjm_icon_jiantou2");
    m_bCurArrowIsYellow = !m_bCurArrowIsYellow;
}

void BattleMainUIForceArrowPageItem::SetTargetPos(const VyxVector3& target, float width, float height) {
    m_targetPos = target;
    m_parentWidth = width;
    m_parentHeight = height;
    // Gives the arrow a place at once, with nothing to avoid yet; the page's next update passes
    // the covered rectangles.
    UpdateItemPos({});
}

void BattleMainUIForceArrowPageItem::UpdateItemPos(std::span<const engine::Rect> covered) {
    const auto self = InPutSys::Instance().ControllActor();
    if (!self) return;
    const engine::Vec3 way = m_targetPos.ToVec3() - self->VyxPosition().ToVec3();
    const float distance = Length(way), scale = distance < MAX_SIZE_DISTANCE ? distance / MAX_SIZE_DISTANCE : 1;
    // With no distance there is no direction, so the node keeps its last one; its scale is 0 then.
    if (distance > 0) m_go->SetUp(way);
    m_go->SetLocalScale({scale, scale, 1});
    m_go->SetPosition(UISys::ConvertToUISpace(m_targetPos));
    // Read before the next line moves the node to the edge: PlacePicture needs the true target,
    // even outside the page, to aim and to measure the room.
    const Vec2 target = m_go->LocalPosition().Flat();
    m_go->SetLocalPosition(engine::Vec3(KeepOnPage(target)));
    PlacePicture(target, distance, covered);
}

// It lies beside the point, towards the player, and points at the target; at the edge with room for the phone's notch. On
// the last steps it would lie on the player: then it stands behind the target.
void BattleMainUIForceArrowPageItem::PlacePicture(Vec2 target, float distance, std::span<const engine::Rect> covered) {
    constexpr float kLastSteps = 2, kBesideThing = 8, kBesideEdge = 88, kAround = 16;
    engine::Node& picture = m_imgArrow->Owner();
    const Vec2 half = HalfPage(), towards = m_go->Up().Flat();
    const float scale = m_go->LocalScale().x, toEdge = std::min(half.x - std::abs(target.x), half.y - std::abs(target.y));
    const bool isBehind = distance < kLastSteps;
    // With 300 left to the edge the gap is 8, with 30 left it is 58, and for a target outside it
    // is 88. Half the picture's height is added, as its position is taken as its middle, and all
    // of it shrinks with the arrow.
    const float beside = ((isBehind ? kBesideThing : std::clamp(kBesideEdge - toEdge, kBesideThing, kBesideEdge)) + picture.Height() / 2) * scale;
    const Vec2 place = FreePlace(m_go->LocalPosition().Flat() + towards * (isBehind ? beside : -beside), picture.Width() * scale + kAround, covered);
    picture.SetPosition(m_go->Parent()->ToWorld(engine::Vec3(place)));
    // Aimed anew from where the picture ended up, since FreePlace may have moved it off the line
    // between player and target.
    picture.SetUp(engine::Vec3(target - place));
}

Vec2 BattleMainUIForceArrowPageItem::HalfPage() const {
    constexpr Vec2 kReference{1138, 640};
    const float aspect = m_parentWidth / m_parentHeight;
    // One side of the reference size is held and the other follows from the aspect. At an aspect
    // of 2 this gives 569 by 284.5 when the width is held, else 640 by 320.
    return UISys::DesignSceneScale > 1 ? Vec2{kReference.x / 2, kReference.x / 2 / aspect} : Vec2{kReference.y / 2 * aspect, kReference.y / 2};
}

// What lies outside moves to the edge, on the line to the middle.
Vec2 BattleMainUIForceArrowPageItem::KeepOnPage(Vec2 place) const {
    const Vec2 half = HalfPage();
    // The side that sticks out furthest sets the factor. With half a page of 569 by 320, the place
    // (1138, 160) gives 2 and moves to (569, 80).
    const float outside = std::max(std::abs(place.x) / half.x, std::abs(place.y) / half.y);
    return outside > 1 ? place * (1 / outside) : place;
}

// The nearest one on the page where a square of this size covers nothing.
Vec2 BattleMainUIForceArrowPageItem::FreePlace(Vec2 wished, float size, std::span<const engine::Rect> covered) const {
    constexpr float kNotch = 48;
    // The extra half unit keeps a candidate beside a rectangle from touching it: for size 80 and a
    // right edge at 100 it lies at 140.5, and its square begins at 100.5.
    const float reach = size / 2, clear = reach + 0.5f;
    // The notch takes room only at the left and right, on both sides alike.
    const Vec2 room = HalfPage() - Vec2{reach + kNotch, reach};
    const auto isFree = [&](Vec2 at) {
        const engine::Rect taken{at.x - reach, at.y - reach, size, size};
        return std::abs(at.x) <= room.x && std::abs(at.y) <= room.y &&
               std::ranges::none_of(covered, [&](const engine::Rect& rect) { return rect.Overlaps(taken); });
    };
    if (isFree(wished)) return wished;
    // The nearest free spot keeps the wished coordinate on an axis, or lies at the page's limit or
    // right beside a rectangle. Trying each such column with each row is therefore enough; three
    // rectangles give 9 by 9 places.
    std::vector<float> columns{wished.x, -room.x, room.x}, rows{wished.y, -room.y, room.y};
    for (const engine::Rect& rect : covered) {
        columns.insert(columns.end(), {rect.x - clear, rect.Right() + clear});
        rows.insert(rows.end(), {rect.y - clear, rect.Top() + clear});
    }
    Vec2 nearest = wished;
    float least = std::numeric_limits<float>::infinity();
    for (const float x : columns) {
        for (const float y : rows) {
            const float distance = Length(Vec2{x, y} - wished);
            // The cheap comparison comes first, so only places nearer than the best so far are
            // tested against the rectangles.
            if (distance >= least || !isFree({x, y})) continue;
            least = distance;
            nearest = {x, y};
        }
    }
    // Still the wished place if no candidate was free.
    return nearest;
}
