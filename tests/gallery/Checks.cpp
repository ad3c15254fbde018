#include "Checks.h"

#include <algorithm>
#include <optional>

#include "engine/Canvas.h"
#include "engine/Format.h"
#include "engine/Label.h"
#include "engine/Pointer.h"
#include "engine/Screen.h"

using namespace engine;

namespace {

// From the window on.
std::string PathOf(const Node& node) {
    std::string name = node.Name().empty() ? "#" + std::to_string(node.SiblingIndex()) : node.Name();
    Ref<Node> parent = node.Parent();
    Ref<Canvas> canvas = parent ? parent->Get<Canvas>() : nullptr;
    return !parent || (canvas && canvas->IsRoot()) ? name : PathOf(*parent) + "/" + name;
}

Rect WorldRect(const Node& node) {
    Vec3 corners[4];
    node.WorldCorners(corners);
    auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    auto [low, high] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, low, right - left, high - low};
}

Rect Common(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

bool Holds(const Rect& outer, const Rect& inner) {
    constexpr float kNear = 1;
    return outer.x <= inner.x + kNear && outer.y <= inner.y + kNear && outer.Right() >= inner.Right() - kNear && outer.Top() >= inner.Top() - kNear;
}

Rect ScreenRect(const Canvas& canvas) {
    Vec3 low = canvas.ScreenToWorld({}), high = canvas.ScreenToWorld(Screen::Size());
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// In canvas units; nothing when all of it fits.
std::optional<Vec2> Missing(Label& label) {
    constexpr float kUnseen = 1.5f;
    Vec2 size = label.Owner().Size(), needs{0, label.PreferredHeight(size.x)};
    for (const TextLine& line : label.LastLayout().Lines()) needs.x = std::max(needs.x, line.width + label.Padding().Sum().x);
    if (label.BestFit() && !label.LastLayout().Lines().empty()) needs.y = size.y;  // its layout takes what fits
    Vec2 missing{std::max(0.f, needs.x - size.x), std::max(0.f, needs.y - size.y)};
    return missing.x > kUnseen || missing.y > kUnseen ? std::optional(missing) : std::nullopt;
}

}  // namespace

std::vector<std::string> gallery::FindCutTexts() {
    std::vector<std::string> faults;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        Ref<Label> label = node.Get<Label>();
        if (!label || !label->IsActiveAndEnabled() || label->Text().empty() || label->Alpha() == 0) return;
        if (std::optional<Vec2> missing = Missing(*label))
            faults.push_back(Format("{0}: \"{1}\" needs {2} x {3} more", PathOf(node), label->Text(), missing->x, missing->y));
        else if (!state.clip && !Holds(ScreenRect(*state.canvas), WorldRect(node)))
            faults.push_back(Format("{0}: \"{1}\" leaves the screen", PathOf(node), label->Text()));
    });
    return faults;
}

std::vector<std::string> gallery::FindSmallTexts() {
    constexpr float kReadable = 18;
    std::vector<std::string> faults;
    Canvas::VisitAll([&](Node& node, const LookState&) {
        Ref<Label> label = node.Get<Label>();
        if (!label || !label->IsActiveAndEnabled() || !label->BestFit() || label->Text().empty() || label->Alpha() == 0) return;
        if (const float size = label->LastLayout().Size(); size < kReadable) faults.push_back(Format("{0}: \"{1}\" is written in size {2}", PathOf(node), label->Text(), size));
    });
    return faults;
}

std::vector<std::string> gallery::FindOverlappingTouchAreas() {
    struct Area { Node* node; Rect rect; };
    std::vector<Area> areas;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        if (!node.HasRect() || !(Pointer::Takes(node, PointerEvent::Click) || Pointer::Takes(node, PointerEvent::Down))) return;
        Rect rect = WorldRect(node);
        if (state.clip) rect = Common(rect, *state.clip);
        if (rect.width <= 0 || rect.height <= 0) return;
        Ref<Node> hit = Pointer::Hit(state.canvas->WorldToScreen(Vec3(rect.Middle())));
        if (hit && hit->IsBelow(node)) areas.push_back({&node, rect});  // else something else lies over it
    });
    std::vector<std::string> faults;
    for (std::size_t i = 0; i < areas.size(); ++i) {
        for (std::size_t k = i + 1; k < areas.size(); ++k) {
            const Area &below = areas[i], &above = areas[k];
            Rect common = Common(below.rect, above.rect);
            constexpr float kUnfelt = 2;
            if (common.width <= kUnfelt || common.height <= kUnfelt || Holds(below.rect, above.rect) || above.node->IsBelow(*below.node)) continue;
            faults.push_back(Format("{0} and {1} share {2} x {3}", PathOf(*below.node), PathOf(*above.node), common.width, common.height));
        }
    }
    return faults;
}
