// Sees a part of the world without perspective, and draws it on the screen or into a texture. Windows need none: what
// stands on a canvas is drawn over all cameras.
#pragma once
#include "DrawList.h"
#include "Event.h"
#include "Node.h"
#include "RenderTexture.h"

namespace engine {

class Camera : public Component {
public:
    // Half the height that it sees, in world units.
    float Size() const { return m_size; }
    void SetSize(float size) { m_size = size; }
    // Width by height of what it sees; without one of its own, that of its picture.
    float Aspect() const;
    void SetAspect(float aspect) { m_aspect = aspect; }
    // Smaller ones draw first, larger ones over them.
    float Depth() const { return m_depth; }
    void SetDepth(float depth) { m_depth = depth; }
    // A bit for each layer of nodes that it shows.
    std::uint32_t CullingMask() const { return m_cullingMask; }
    void SetCullingMask(std::uint32_t mask) { m_cullingMask = mask; }
    Color Background() const { return m_background; }
    void SetBackground(Color color) { m_background = color; }

    // None: the screen.
    const RenderTextureRef& TargetTexture() const { return m_target; }
    void SetTargetTexture(RenderTextureRef target) { m_target = std::move(target); }
    // With a target texture: what fills the screen at this camera's place. None: it does not show there.
    void SetScreenPicture(RenderTextureRef picture) { m_screenPicture = std::move(picture); }
    std::int32_t PixelWidth() const;
    std::int32_t PixelHeight() const;

    // Screen points are pixels from the lower left corner; z is the distance from the camera.
    Vec3 WorldToScreen(Vec3 world) const;
    Vec3 ScreenToWorld(Vec3 screen) const;

    // Told after it drew, only in frames that somebody looks at; with a target texture before the screen is drawn.
    Event<Ref<Camera>>& OnRendered() { return m_onRendered; }

    // Those that are switched on, by depth.
    static std::vector<Ref<Camera>> All();

    static void Fields(auto field) {
        field("size", &Camera::m_size);
        field("aspect", &Camera::m_aspect);
        field("depth", &Camera::m_depth);
        field("cullingMask", &Camera::m_cullingMask);
        field("clears", &Camera::m_clears);
        field("background", &Camera::m_background);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Cameras;
    Affine ToPixels() const;  // from the world to pixels from the upper left corner
    float m_size = 5, m_aspect = 0, m_depth = 0;
    std::uint32_t m_cullingMask = ~0u;
    bool m_clears = true;
    Color m_background{0, 0, 0, 1};
    RenderTextureRef m_target, m_screenPicture;
    Event<Ref<Camera>> m_onRendered;
};

}  // namespace engine
