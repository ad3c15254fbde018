// Questions about the colliders of the world. Nothing here moves anything.
#pragma once
#include <span>
#include <vector>

#include "Collider2D.h"

namespace engine {

struct RaycastHit2D {
    Ref<Collider2D> collider;      // none: nothing was hit
    Vec2 point, normal, centroid;  // the centroid is the body's middle where it stopped
    float distance = 0, fraction = 0;
    explicit operator bool() const { return static_cast<bool>(collider); }
};

// A layer mask holds the bit of each layer that counts. "First" is the oldest. Directions are normalised; a zero one hits
// nothing.
class Physics2D {
public:
    static Physics2D& Instance();
    static constexpr std::uint32_t kAllLayers = ~0u;

    Ref<Collider2D> OverlapPoint(Vec2 point, std::uint32_t layers = kAllLayers) const;
    Ref<Collider2D> OverlapBox(Vec2 centre, Vec2 size, float angle, std::uint32_t layers = kAllLayers) const;
    // Fills `found` and gives the number written.
    int OverlapCircleNonAlloc(Vec2 centre, float radius, std::span<Ref<Collider2D>> found, std::uint32_t layers = kAllLayers) const;

    // Does not see a collider that holds its origin.
    RaycastHit2D Raycast2D(Vec2 origin, Vec2 direction, float distance, std::uint32_t layers = kAllLayers) const;
    bool CheckRaycast2D(Vec2 origin, Vec2 direction, float distance, std::uint32_t layers = kAllLayers) const {
        return static_cast<bool>(Raycast2D(origin, direction, distance, layers));
    }
    RaycastHit2D BoxCast2D(Vec2 centre, Vec2 size, float angle, Vec2 direction, float distance, std::uint32_t layers = kAllLayers) const;
    RaycastHit2D CapsuleCast2D(Vec2 centre, Vec2 size, float angle, Vec2 direction, float distance, std::uint32_t layers = kAllLayers) const;
    RaycastHit2D CircleCast2D(Vec2 centre, float radius, Vec2 direction, float distance, std::uint32_t layers = kAllLayers) const {
        return CapsuleCast2D(centre, {radius * 2, radius * 2}, 0, direction, distance, layers);
    }

private:
    friend class Collider2D;
    Physics2D();
    void Add(Collider2D* collider);
    void Remove(Collider2D* collider);
    void TakeOverMoved();
    RaycastHit2D Cast(std::vector<Vec2> body, Vec2 centre, float angle, Vec2 direction, float distance, std::uint32_t layers) const;
    std::vector<Collider2D*> m_colliders;  // in order of creation
};

}  // namespace engine
