/*
 * Keeps the list of cameras that are switched on and turns world points into pixels and back. Both
 * point conversions go through ToPixels, whose y runs down from the top, and flip y against the
 * picture's height.
 */
#include "Camera.h"

#include <algorithm>

#include "Screen.h"

namespace engine {
namespace {

const RegisterComponent<Camera> registered;

std::vector<Ref<Camera>>& On() {
    static auto* on = new std::vector<Ref<Camera>>;
    return *on;
}

}  // namespace

void Camera::OnEnable() { On().emplace_back(this); }
void Camera::OnDisable() {
    std::erase_if(On(), [&](const Ref<Camera>& camera) { return !camera || camera.Get() == this; });
}

std::vector<Ref<Camera>> Camera::All() {
    std::vector<Ref<Camera>> cameras = On();
    // Stable, so cameras of equal depth stay in the order in which they were switched on.
    std::stable_sort(cameras.begin(), cameras.end(), [](const auto& a, const auto& b) { return a->Depth() < b->Depth(); });
    return cameras;
}

std::int32_t Camera::PixelWidth() const { return m_target ? m_target->Width() : Screen::Width(); }
std::int32_t Camera::PixelHeight() const { return m_target ? m_target->Height() : Screen::Height(); }

float Camera::Aspect() const { return m_aspect > 0 ? m_aspect : static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight()); }

Affine Camera::ToPixels() const {
    const float half = m_size > 0 ? m_size : 1, width = static_cast<float>(PixelWidth()), height = static_cast<float>(PixelHeight());
    // For a picture of 800 by 400, m_size 5 and no aspect of its own, both scales are 40 pixels a
    // unit. The camera's position lands at (400, 200), and a point 5 units above it at y = 0.
    const Affine picture{{width / (2 * half * Aspect()), 0, 0}, {0, -height / (2 * half), 0}, {0, 0, 1}, {width / 2, height / 2, 0}};
    return picture * Affine::Of(Owner().Position(), Owner().Rotation(), {1, 1, 1}).Inverse();
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
    const Vec3 pixel = ToPixels().Point(world);
    return {pixel.x, static_cast<float>(PixelHeight()) - pixel.y, pixel.z};
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const { return ToPixels().Inverse().Point({screen.x, static_cast<float>(PixelHeight()) - screen.y, screen.z}); }

}  // namespace engine
