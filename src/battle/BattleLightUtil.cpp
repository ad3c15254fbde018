/*
 * Builds the visible area by casting rays from a point and joining their ends into a triangle fan.
 * Wall corners add pairs of rays, a fixed ring of rays fills the gaps between them, and the ends
 * are then sorted by angle so that neighbours in the list are neighbours on the outline. The
 * vertices are relative to the origin, and Covers expects its place in that same space.
 */
#include "BattleLightUtil.h"

#include <algorithm>
#include <array>

#include "engine/Physics2D.h"

using engine::Vec2;

namespace {

constexpr int kFixedRays = 30, kMostWalls = 100;
constexpr float kBeyond = 1.05f;  // rays reach a little farther than the view

// Grows clockwise from -x, like the angle, but costs no arc tangent.
float PseudoAngle(Vec2 v) { return v.y < 0 ? 2 - v.x / (std::abs(v.x) - v.y) : v.x / (std::abs(v.x) + v.y); }

struct View {
    Vec2 origin;
    float distance, offset;
    std::uint32_t layers;
    struct Vert {
        float angle;
        Vec2 pos;
    };
    std::vector<Vert> verts;

    void AddRay(Vec2 ray) {
        constexpr float kSmallest = 1e-4f;
        if (Length(ray) < kSmallest) return;
        // With no layers nothing is cast and the ray runs its full length. A miss ends at
        // `distance`, while a hit may lie up to 5% farther out.
        const auto hit = layers ? engine::Physics2D::Instance().Raycast2D(origin, ray, distance * kBeyond, layers) : engine::RaycastHit2D{};
        const Vec2 end = hit ? hit.point - origin : Normalized(engine::Vec3(ray)).Flat() * distance;
        if (Length(end) >= kSmallest) verts.push_back({PseudoAngle(end), end});
    }
    void AddCorner(Vec2 corner) {
        const Vec2 way = corner - origin;
        const float length = Length(way);
        if (length < offset) return;
        // Perpendicular to the way and `offset` long: a corner at (3, 4) with an offset of 0.1
        // gives (-0.08, 0.06).
        const Vec2 beside = Vec2{-way.y, way.x} * (offset / length);
        AddRay(way + beside);
        AddRay(way - beside);
    }
    // Of corners out of sight only those beside a visible one count: their wall comes into view.
    void AddWall(const engine::Collider2D& wall) {
        // Starting with true lets the first corner be cast wherever it lies.
        bool wasInRange = true;
        const Vec2* skipped = nullptr;
        for (const Vec2& corner : wall.WorldOutline()) {
            const bool inRange = Length(corner - origin) < distance;
            // For corners in, out1, out2, out3, in, this casts out1 and out3 but not out2: the
            // latest one waits in `skipped` until its successor proves to be in range.
            if (!inRange && !wasInRange) {
                skipped = &corner;
                continue;
            }
            if (inRange && skipped) AddCorner(*std::exchange(skipped, nullptr));
            AddCorner(corner);
            wasInRange = inRange;
        }
    }
};

}  // namespace

void BattleLightUtil::RebuildLightMesh(Vec2 origin, float distance, float offset, std::uint32_t layerMask, engine::Mesh& mesh) {
    View view{origin, distance, offset, layerMask, {}};
    if (layerMask) {
        std::array<engine::Ref<engine::Collider2D>, kMostWalls> walls;
        const int count = engine::Physics2D::Instance().OverlapCircleNonAlloc(origin, distance, walls, layerMask);
        for (int i = 0; i < count; ++i) view.AddWall(*walls[static_cast<std::size_t>(i)]);
    }
    // One ray every 12 degrees keeps the outline round where no wall stands.
    for (int i = 0; i < kFixedRays; ++i) {
        const float angle = static_cast<float>(i) * 360 / kFixedRays * engine::kDegrees;
        view.AddRay(Vec2{std::sin(angle), std::cos(angle)} * distance);
    }
    std::ranges::stable_sort(view.verts, {}, &View::Vert::angle);

    mesh.Clear();
    mesh.vertices.push_back({});
    for (const View::Vert& vert : view.verts) mesh.vertices.push_back({engine::Vec3(vert.pos), {}, vert.pos});
    const auto count = static_cast<std::uint32_t>(view.verts.size());
    // Vertex 0 is the middle. With 30 ends the last triangle is 0, 30, 1, which closes the circle.
    for (std::uint32_t i = 1; i <= count; ++i)
        for (std::uint32_t index : {0u, i, i % count + 1}) mesh.indices.push_back(index);
}

bool BattleLightUtil::Covers(const engine::Mesh& mesh, Vec2 place) {
    const auto side = [place](Vec2 from, Vec2 to) { return (to.x - from.x) * (place.y - from.y) - (to.y - from.y) * (place.x - from.x); };
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const Vec2 a = mesh.vertices[mesh.indices[i]].position.Flat(), b = mesh.vertices[mesh.indices[i + 1]].position.Flat(),
                   c = mesh.vertices[mesh.indices[i + 2]].position.Flat();
        const float ab = side(a, b), bc = side(b, c), ca = side(c, a);
        // Either winding counts, and a place on an edge is inside.
        if ((ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0)) return true;
    }
    return false;
}
