// A drawn layer of the user interface. The topmost one fills the screen; those inside may have a place of their own in
// the order of drawing.
#pragma once
#include <functional>

#include "DrawList.h"
#include "Look.h"
#include "Node.h"

namespace engine {

class Canvas : public Component {
public:
    // The nearest at or above a node.
    static Ref<Canvas> Of(const Node& node) { return node.GetInParent<Canvas>(); }
    bool IsRoot() const;
    Ref<Canvas> Root();

    // Without it the canvas is drawn in the order of the one above.
    bool OverrideSorting() const { return m_overrideSorting; }
    void SetOverrideSorting(bool own) { m_overrideSorting = own; }
    // Kept also while the canvas is hidden.
    std::int32_t SortingOrder() const { return m_sortingOrder; }
    void SetSortingOrder(std::int32_t order) { m_sortingOrder = order; }
    std::int32_t SortingLayer() const { return m_sortingLayer; }
    void SetSortingLayer(std::int32_t layer) { m_sortingLayer = layer; }

    // How far the interface's camera stands from it. Kept only: it looks straight at the canvas.
    float PlaneDistance() const { return m_planeDistance; }

    // Pixels a canvas unit.
    float ScaleFactor() const;
    // Pixels from the lower left corner of the screen to the canvas's plane and back.
    Vec3 ScreenToWorld(Vec2 screen) const;
    Vec2 WorldToScreen(Vec3 world) const;

    // All shown nodes on all canvases, each with what holds for it, in the order of the tree.
    static void VisitAll(const std::function<void(Node&, const LookState&)>& visit);

    static void Fields(auto field) {
        field("overrideSorting", &Canvas::m_overrideSorting);
        field("sortingOrder", &Canvas::m_sortingOrder);
        field("sortingLayer", &Canvas::m_sortingLayer);
        field("planeDistance", &Canvas::m_planeDistance);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;
    void Measure() override;
    void Draw(DrawList& list) override;

private:
    void Visit(const std::function<void(Node&, const LookState&)>& visit) const;
    bool m_overrideSorting = false;
    std::int32_t m_sortingOrder = 0, m_sortingLayer = 0;
    float m_planeDistance = 100;
    Vec2 m_filled;
};

// Which screens show more of the canvas: at 0 all are as wide as the reference size, at 1 all as high.
class CanvasScaler : public Component {
public:
    Vec2 ReferenceSize() const { return m_referenceSize; }
    float Match() const { return m_match; }
    void SetMatch(float match) { m_match = match; }

    static void Fields(auto field) {
        field("referenceSize", &CanvasScaler::m_referenceSize);
        field("match", &CanvasScaler::m_match);
    }

private:
    Vec2 m_referenceSize{1138, 640};
    float m_match = 1;
};

}  // namespace engine
