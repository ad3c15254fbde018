// An image that fingers meet only inside the polygon on its node, if there is one.
#pragma once
#include "engine/Collider2D.h"
#include "engine/Image.h"
#include "engine/Node.h"

class VyxImage : public engine::Image {
public:
    void SetActive(bool active) { Owner().SetActive(active); }
    const engine::Ref<engine::PolygonCollider2D>& Polygon() const;
    bool IsHit(engine::Vec3 world) const override { return !Polygon() || Polygon()->OverlapPoint(world.Flat()); }

private:
    mutable engine::Ref<engine::PolygonCollider2D> m_polygon;
};
