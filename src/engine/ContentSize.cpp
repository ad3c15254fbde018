/*
 * Fits a node's size to the largest need among its active Content components, with a least size as
 * the lower bound. The setters only store a value and mark the layout; the work happens in
 * Measure, width before height.
 */
#include "ContentSize.h"

#include <algorithm>

#include "Image.h"
#include "Node.h"

namespace engine {
namespace {

const RegisterComponent<SizeToContent> registered;

}  // namespace

void SizeToContent::SetHorizontal(bool fits) {
    m_horizontal = fits;
    Owner().MarkLayout();
}

void SizeToContent::SetVertical(bool fits) {
    m_vertical = fits;
    Owner().MarkLayout();
}

void SizeToContent::SetLeast(Vec2 size) {
    m_least = size;
    Owner().MarkLayout();
}

// It grows from where it hangs, wherever its pivot is.
void SizeToContent::Measure() {
    std::vector<const Content*> contents;
    for (const auto& component : Owner().Components())
        if (auto* content = dynamic_cast<const Content*>(component.get()); content && component->IsActiveAndEnabled()) contents.push_back(content);
    // A picture is the ground of what else is there.
    if (contents.size() > 1) std::erase_if(contents, [](const Content* content) { return dynamic_cast<const Image*>(content); });
    Node& node = Owner();
    RectAnchors anchors = node.Anchors();
    // `anchors` is shared by both calls, so fitting the height keeps the new width. With both
    // anchors at 0.5 and the pivot at 0, growing by 20 moves the position by 20 * (0 - 0.5) = -10,
    // which spreads the growth evenly to both sides.
    auto fit = [&](float Vec2::*axis, float size) {
        float change = size - node.Size().*axis;
        if (change == 0) return;
        anchors.sizeDelta.*axis += change;
        anchors.position.*axis += change * (anchors.pivot.*axis - (anchors.anchorMin.*axis + anchors.anchorMax.*axis) / 2);
        node.SetAnchors(anchors);
    };
    if (m_horizontal) {
        float width = m_least.x;
        for (const Content* content : contents) width = std::max(width, content->PreferredWidth());
        fit(&Vec2::x, width);
    }
    // Comes after the width, because the height of wrapped contents is asked for at the width just
    // set.
    if (m_vertical) {
        float height = m_least.y;
        for (const Content* content : contents) height = std::max(height, content->PreferredHeight(node.Width()));
        fit(&Vec2::y, height);
    }
}

}  // namespace engine
