#include "BattleMainUIForceArrowPageItem.h"

#include <algorithm>

#include "battle/InPutSys.h"
#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "resources/ParamConfigMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

using engine::Vec2;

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
    if (!flash) DSpriteHelper::SetSprite(m_imgArrow, "zjm_icon_jiantou1");
}
void BattleMainUIForceArrowPageItem::Flash() {
    if (!m_bPlayArrowImg) return;
    DSpriteHelper::SetSprite(m_imgArrow, m_bCurArrowIsYellow ? "zjm_icon_jiantou1" : "zjm_icon_jiantou2");
    m_bCurArrowIsYellow = !m_bCurArrowIsYellow;
}

void BattleMainUIForceArrowPageItem::SetTargetPos(const VyxVector3& target, float width, float height) {
    m_targetPos = target;
    m_parentWidth = width;
    m_parentHeight = height;
    UpdateItemPos({});
}

void BattleMainUIForceArrowPageItem::UpdateItemPos(std::span<const engine::Rect> covered) {
    const auto self = InPutSys::Instance().ControllActor();
    if (!self) return;
    const engine::Vec3 way = m_targetPos.ToVec3() - self->VyxPosition().ToVec3();
    const float distance = Length(way), scale = distance < MAX_SIZE_DISTANCE ? distance / MAX_SIZE_DISTANCE : 1;
    if (distance > 0) m_go->SetUp(way);
    m_go->SetLocalScale({scale, scale, 1});
    m_go->SetPosition(UISys::ConvertToUISpace(m_targetPos));
    const Vec2 target = m_go->LocalPosition().Flat();
    PlacePicture(target, distance);
    m_go->SetLocalPosition(engine::Vec3(KeepClear(KeepOnPage(target), covered)));
}

// It hangs beside the point, towards the player; at the edge with room for the phone's notch. On the last steps it would
// lie on the player's face: then it points back from behind.
void BattleMainUIForceArrowPageItem::PlacePicture(Vec2 target, float distance) {
    constexpr float kLastSteps = 2, kBesideThing = 8, kBesideEdge = 88;
    engine::Node& picture = m_imgArrow->Owner();
    const bool isBehind = distance < kLastSteps;
    const Vec2 half = HalfPage();
    const float toEdge = std::min(half.x - std::abs(target.x), half.y - std::abs(target.y));
    const float beside = (isBehind ? kBesideThing : std::clamp(kBesideEdge - toEdge, kBesideThing, kBesideEdge)) + picture.Height() / 2;
    picture.SetLocalPosition({0, isBehind ? beside : -beside, 0});
    picture.SetLocalEuler({0, 0, isBehind ? 180.f : 0.f});
}

Vec2 BattleMainUIForceArrowPageItem::HalfPage() const {
    constexpr Vec2 kReference{1138, 640};
    const float aspect = m_parentWidth / m_parentHeight;
    return UISys::DesignSceneScale > 1 ? Vec2{kReference.x / 2, kReference.x / 2 / aspect} : Vec2{kReference.y / 2 * aspect, kReference.y / 2};
}

// What lies outside moves to the edge, on the line to the middle.
Vec2 BattleMainUIForceArrowPageItem::KeepOnPage(Vec2 place) const {
    const Vec2 half = HalfPage();
    const float outside = std::max(std::abs(place.x) / half.x, std::abs(place.y) / half.y);
    return outside > 1 ? place * (1 / outside) : place;
}

// Towards the middle until the picture, which hangs beside the point, is free.
Vec2 BattleMainUIForceArrowPageItem::KeepClear(Vec2 place, std::span<const engine::Rect> covered) const {
    constexpr float kStep = 4, kAround = 8;
    const engine::Node& picture = m_imgArrow->Owner();
    const float size = picture.Width() * m_go->LocalScale().x + 2 * kAround, length = Length(place);
    const Vec2 beside = (m_go->Parent()->ToLocal(picture.Position()) - m_go->LocalPosition()).Flat();
    for (float left = length; left > 0; left -= kStep) {
        const Vec2 at = place * (left / length), middle = at + beside;
        const engine::Rect taken{middle.x - size / 2, middle.y - size / 2, size, size};
        if (std::ranges::none_of(covered, [&](const engine::Rect& rect) { return rect.Overlaps(taken); })) return at;
    }
    return place;
}
