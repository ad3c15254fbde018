// Outlines on nodes that Physics2D answers questions about. They count while their node is active.
#pragma once
#include <vector>

#include "Component.h"

namespace engine {

class Collider2D : public Component {
public:
    bool isTrigger = false;  // counts like any other: rooms and gates are areas
    static void Fields(auto field) { field("isTrigger", &Collider2D::isTrigger); }

    // In the node's space.
    virtual std::vector<Vec2> Outline() const = 0;
    // An open chain holds nothing.
    virtual bool Closed() const { return true; }

    // As the queries see it: where the node stood when it was taken over.
    const std::vector<Vec2>& WorldOutline() const { return m_world; }
    const Rect& Bounds() const { return m_bounds; }
    bool OverlapPoint(Vec2 world) const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Physics2D;
    void TakeOver();
    std::vector<Vec2> m_world;
    Rect m_bounds;
    std::uint32_t m_moves = 0;
    int m_number = ++s_last;  // the order of creation
    static inline int s_last = 0;
};

class BoxCollider2D : public Collider2D {
public:
    Vec2 offset, size{1, 1};
    static void Fields(auto field) {
        Collider2D::Fields(field);
        field("offset", &BoxCollider2D::offset);
        field("size", &BoxCollider2D::size);
    }
    std::vector<Vec2> Outline() const override;
};

class PolygonCollider2D : public Collider2D {
public:
    std::vector<Vec2> points;  // may be concave
    static void Fields(auto field) {
        Collider2D::Fields(field);
        field("points", &PolygonCollider2D::points);
    }
    std::vector<Vec2> Outline() const override { return points; }
};

class EdgeCollider2D : public Collider2D {
public:
    std::vector<Vec2> points;
    static void Fields(auto field) {
        Collider2D::Fields(field);
        field("points", &EdgeCollider2D::points);
    }
    std::vector<Vec2> Outline() const override { return points; }
    bool Closed() const override { return false; }
};

class CircleCollider2D : public Collider2D {
public:
    Vec2 offset;
    float radius = 0.5f;
    static void Fields(auto field) {
        Collider2D::Fields(field);
        field("offset", &CircleCollider2D::offset);
        field("radius", &CircleCollider2D::radius);
    }
    std::vector<Vec2> Outline() const override;
};

class CapsuleCollider2D : public Collider2D {
public:
    Vec2 offset, size{1, 2};  // round at the ends of the longer side
    static void Fields(auto field) {
        Collider2D::Fields(field);
        field("offset", &CapsuleCollider2D::offset);
        field("size", &CapsuleCollider2D::size);
    }
    std::vector<Vec2> Outline() const override;
};

// A capsule with its middle at zero; a square size gives a circle.
std::vector<Vec2> CapsuleOutline(Vec2 size);

}  // namespace engine
