/*
 * Walks the nodes of the canvases and returns one line of text for each fault found, so an empty
 * list means that a check passed. Rectangles are compared in world units, while Pointer::Hit wants
 * a screen point, so points go through the canvas of their node first. The checks for covered
 * things rely on VisitAll passing nodes in the order of drawing, later ones on top. What they find
 * holds for the moment of the call and has to be asked again after the scene changes.
 */
#include "Checks.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>

#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Format.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Pattern.h"
#include "engine/Pointer.h"
#include "engine/Screen.h"
#include "engine/Toggle.h"
#include "platform/BuiltinTextConfigMgr.h"
#include "ui/UIButtonSound.h"

using namespace engine;

namespace {

// From the window on.
std::string PathOf(const Node& node) {
    // A node without a name is told from its siblings by its index, such as "#2".
    std::string name = node.Name().empty() ? "#" + std::to_string(node.SiblingIndex()) : node.Name();
    Ref<Node> parent = node.Parent();
    Ref<Canvas> canvas = parent ? parent->Get<Canvas>() : nullptr;
    // Climbs until the parent carries a root canvas, whose own name is left out; a nested canvas
    // does not end the path. A node "a" in "window" under the root gives "window/a".
    return !parent || (canvas && canvas->IsRoot()) ? name : PathOf(*parent) + "/" + name;
}

// The upright box around the four corners. Taking the least and the greatest of them keeps width
// and height from being negative when a node is turned or mirrored.
Rect WorldRect(const Node& node) {
    Vec3 corners[4];
    node.WorldCorners(corners);
    // With a braced list minmax returns copies; with two plain arguments it would return
    // references.
    auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    auto [low, high] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, low, right - left, high - low};
}

// The shared part. Where the two do not meet, width or height is negative: 0 to 100 and 150 to 250
// give a width of -50. Callers therefore have to test both sizes before they use the result.
Rect Common(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

// The inner one may stick out by up to one unit on each side, so that rounding is not reported as
// a fault.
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
    // The width starts at 0 and grows to the widest line plus padding. A line of 210 with 4 of
    // padding in a label 200 wide misses 14.
    Vec2 size = label.Owner().Size(), needs{0, label.PreferredHeight(size.x)};
    for (const TextLine& line : label.LastLayout().Lines()) needs.x = std::max(needs.x, line.width + label.Padding().Sum().x);
    if (label.BestFit() && !label.LastLayout().Lines().empty()) needs.y = size.y;  // its layout takes what fits
    Vec2 missing{std::max(0.f, needs.x - size.x), std::max(0.f, needs.y - size.y)};
    // One direction beyond the tolerance is enough, and then both amounts are returned, so one of
    // them may be 0.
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
        // Without BestFit a label is not shrunk to its room, so only labels with it are measured.
        // Exactly 18 still passes.
        if (!label || !label->IsActiveAndEnabled() || !label->BestFit() || label->Text().empty() || label->Alpha() == 0) return;
        if (const float size = label->LastLayout().Size(); size < kReadable)
            faults.push_back(Format("{0}: \"{1}\" is written in size {2}", PathOf(node), label->Text(), size));
    });
    return faults;
}

std::vector<std::string> gallery::FindEmptyPlaces(const Reasons& mayBeEmpty) {
    std::vector<std::string> faults;
    std::vector<Pattern> spared;
    // The "$" ties the pattern to the end of the path, so "window/m_textTip" excuses that place
    // but not a child of it. The reason is not evaluated; it tells a reader why the entry is
    // there.
    for (const auto& [path, reason] : mayBeEmpty) spared.emplace_back(path + "$");
    Canvas::VisitAll([&](Node& node, const LookState&) {
        if (!node.Name().starts_with("m_")) return;
        const Ref<Label> label = node.Get<Label>();
        const Ref<Image> image = node.Get<Image>();
        // Asked of each "m_" node with a label, whereas a missing picture counts only under
        // "m_img". An inactive or disabled one passes both, as it is not expected to show
        // anything.
        const bool saysNothing = label && label->IsActiveAndEnabled() && label->Text().empty();
        // One with a colour is a plain ground.
        const bool showsNothing =
            node.Name().starts_with("m_img") && image && image->IsActiveAndEnabled() && !image->MainTexture() && image->Color() == engine::Color{};
        if (!saysNothing && !showsNothing) return;
        const std::string path = PathOf(node);
        if (std::ranges::any_of(spared, [&](const Pattern& pattern) { return pattern.Matches(path); })) return;
        faults.push_back(path + (saysNothing ? " says nothing" : " shows nothing"));
    });
    return faults;
}

std::vector<std::string> gallery::FindSilentButtons() {
    std::vector<std::string> faults;
    Canvas::VisitAll([&](Node& node, const LookState&) {
        if (node.Name() == "ModalSprite") return;  // closes its window, which sounds by itself
        // The sound has to sit on the same node as the button or toggle; one on a parent or child
        // does not count.
        if ((node.Get<Button>() || node.Get<Toggle>()) && !node.Get<UIButtonSound>()) faults.push_back(PathOf(node) + " is silent");
    });
    return faults;
}

namespace {

// A touchable node and the part of it left after clipping, in world units. The pointer does not
// own the node, so an area must not outlive the scene it was taken from.
struct Area {
    Node* node;
    Rect rect;
};

bool TakesTouches(const Node& node) { return Pointer::Takes(node, PointerEvent::Click) || Pointer::Takes(node, PointerEvent::Down); }

// What a finger can press in its middle.
std::vector<Area> TouchAreas() {
    std::vector<Area> areas;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        if (!node.HasRect() || !TakesTouches(node)) return;
        Rect rect = WorldRect(node);
        // Cut before the middle is taken, so a button half scrolled out of a list is tried in the
        // part that still shows.
        if (state.clip) rect = Common(rect, *state.clip);
        if (rect.width <= 0 || rect.height <= 0) return;
        Ref<Node> hit = Pointer::Hit(state.canvas->WorldToScreen(Vec3(rect.Middle())));
        // IsBelow has to hold for the node itself too, as a plain button is hit directly; a hit on
        // its icon or text counts as well.
        if (hit && hit->IsBelow(node)) areas.push_back({&node, rect});  // else something else lies over it
    });
    return areas;
}

}  // namespace

std::vector<std::string> gallery::FindOverlappingTouchAreas() {
    const std::vector<Area> areas = TouchAreas();
    std::vector<std::string> faults;
    for (std::size_t i = 0; i < areas.size(); ++i) {
        // Starts after i, so a pair is reported once and a node is never compared with itself.
        for (std::size_t k = i + 1; k < areas.size(); ++k) {
            const Area &below = areas[i], &above = areas[k];
            Rect common = Common(below.rect, above.rect);
            constexpr float kUnfelt = 2;
            // Both sides of the shared part must exceed 2, so neighbours that touch along an edge
            // pass. So does an upper one inside a larger lower one, or a child that sticks out of
            // its parent.
            if (common.width <= kUnfelt || common.height <= kUnfelt || Holds(below.rect, above.rect) || above.node->IsBelow(*below.node)) continue;
            faults.push_back(Format("{0} and {1} share {2} x {3}", PathOf(*below.node), PathOf(*above.node), common.width, common.height));
        }
    }
    return faults;
}

std::vector<std::string> gallery::FindLostTouches() {
    std::map<const Node*, std::size_t> order;  // of drawing
    // The size before the insertion becomes the number, so the first node gets 0 and later, higher
    // drawn ones get more.
    Canvas::VisitAll([&](Node& node, const LookState&) { order.emplace(&node, order.size()); });
    std::vector<std::string> faults;
    for (const Area& area : TouchAreas()) {
        const Ref<Canvas> canvas = area.node->GetInParent<Canvas>();
        const Rect screen = ScreenRect(*canvas);
        // Both sides have to exceed half the screen; a wide but low button is still checked.
        if (area.rect.width > screen.width / 2 && area.rect.height > screen.height / 2) continue;  // the ground of a dialog
        std::set<std::string> covers;
        // Nine points at 10, 50 and 90 percent of each side. A cover that lies between them is not
        // noticed.
        for (const float x : {0.1f, 0.5f, 0.9f}) {
            for (const float y : {0.1f, 0.5f, 0.9f}) {
                const Vec3 point{area.rect.x + x * area.rect.width, area.rect.y + y * area.rect.height, 0};
                const Ref<Node> hit = Pointer::Hit(canvas->WorldToScreen(point));
                // Passes when the hit is the button or a part of it, or was drawn earlier and so
                // does not lie over it.
                if (!hit || hit->IsBelow(*area.node) || order[&*hit] < order[area.node]) continue;
                bool isUsed = false;
                // A hit on a plain picture is useful when an ancestor takes touches, so the search
                // climbs from the hit to the top.
                for (Ref<Node> node = hit; node && !isUsed; node = node->Parent()) isUsed = TakesTouches(*node);
                if (!isUsed) covers.insert(PathOf(*hit));
            }
        }
        // The set holds a cover once, even if several of the nine points hit it.
        for (const std::string& cover : covers) faults.push_back(Format("{0} takes touches of {1}", cover, PathOf(*area.node)));
    }
    return faults;
}

std::vector<std::string> gallery::FindGroundThatDoesNotClose() {
    const std::string promise = BuiltinTextConfigMgr::Instance().GetText(20900011);
    std::vector<std::string> faults;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        const Ref<Label> label = node.Get<Label>();
        // Compares the whole text, so a label that says more than the promise is not examined.
        if (!label || !label->IsActiveAndEnabled() || label->Text() != promise) return;
        const Rect screen = ScreenRect(*state.canvas);
        std::set<std::string> covers;
        const auto look = [&](Vec3 point) {
            const Ref<Node> hit = Pointer::Hit(state.canvas->WorldToScreen(point));
            // Any hit but a "ModalSprite" with a Button breaks the promise. A touch that hits no
            // node is noted as well, since it closes nothing either.
            if (!hit || hit->Name() != "ModalSprite" || !hit->Get<Button>()) covers.insert(hit ? PathOf(*hit) : "nothing");
        };
        // The text itself may take the touch meant for the ground, so its own middle is tried too.
        look(Vec3(WorldRect(node).Middle()));
        // Seven places along each of the four edges, 28 points in all, each 1 percent of the
        // screen inside the edge so that they do not fall outside it.
        for (const float along : {0.01f, 0.2f, 0.35f, 0.5f, 0.65f, 0.8f, 0.99f}) {
            for (const float edge : {0.01f, 0.99f}) {
                look({screen.x + edge * screen.width, screen.y + along * screen.height, 0});
                look({screen.x + along * screen.width, screen.y + edge * screen.height, 0});
            }
        }
        for (const std::string& cover : covers) faults.push_back(Format("{0} promises to close, but {1} takes touches", PathOf(node), cover));
    });
    return faults;
}

namespace {

// Around the letters; empty without any.
Rect Ink(Label& label) {
    // Starts inside out, so the first letter sets all four bounds. Without letters the width stays
    // near -2e9, which callers sort out with their test for sizes of 0 or less.
    Vec3 low{1e9f, 1e9f, 0}, high{-1e9f, -1e9f, 0};
    for (const Vertex& vertex : label.LastLayout().Quads().vertices) {
        if (!vertex.glyph) continue;
        const Vec3 corner = label.Owner().ToWorld(vertex.position);
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y), 0};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y), 0};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

std::vector<std::string> gallery::FindTextsOnTexts() {
    // Kept in the order of drawing; what hides a text is looked for after that text in the list.
    // Its pointers are valid during this one check.
    struct Drawn {
        const Node* node;
        const Label* label;
        Rect rect;
    };  // without a label: something that hides what is below
    std::vector<Drawn> drawn;
    std::vector<std::string> faults;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        constexpr float kSolid = 0.95f, kTouching = 3;  // units that letters may share
        const Ref<Image> image = node.Get<Image>();
        // Added before the label of the same node, so a text counts as written on its own picture.
        // Below 95 percent opacity, with the alpha of the state multiplied in, a picture hides
        // nothing.
        if (image && image->IsActiveAndEnabled() && image->Alpha() * state.color.a >= kSolid) drawn.push_back({&node, nullptr, WorldRect(node)});
        const Ref<Label> label = node.Get<Label>();
        if (!label || !label->IsActiveAndEnabled() || label->Alpha() * state.color.a == 0) return;
        Rect ink = Ink(*label);
        if (state.clip) ink = Common(ink, *state.clip);
        if (ink.width <= 0 || ink.height <= 0) return;
        for (std::size_t i = 0; i < drawn.size(); ++i) {
            const Rect common = Common(drawn[i].rect, ink);
            if (!drawn[i].label || common.width <= kTouching || common.height <= kTouching) continue;
            // Only what was drawn between the two texts can hide the lower one, and this text is
            // not in the list yet. One picture has to cover the whole shared part; two halves do
            // not add up.
            if (std::any_of(drawn.begin() + static_cast<std::ptrdiff_t>(i), drawn.end(),
                            [&](const Drawn& above) { return !above.label && Holds(above.rect, common); }))
                continue;
            faults.push_back(Format("{0} \"{1}\" is written over {2} \"{3}\"", PathOf(node), label->Text(), PathOf(*drawn[i].node), drawn[i].label->Text()));
        }
        // Added after the loop, or the text would be compared with itself.
        drawn.push_back({&node, &*label, ink});
    });
    return faults;
}
