// A cover that fingers wipe away. It is done when enough of each marked area is clear.
#pragma once
#include <map>

#include "engine/Image.h"
#include "engine/PointerEvents.h"

class UIEraseMask : public engine::Component {
public:
    // Fingers are measured in the space of `parentRect`, in which the cover's middle lies at `deviant`. The cover is as
    // large in units as its picture in pixels. An area is clear when more than `overRate` percent of it are.
    void InitMaskParam(engine::Ref<engine::Node> parentRect, std::int32_t imgWidth, std::int32_t imgHight, engine::Vec3 deviant, std::int32_t brushSize,
                       std::int32_t overRate, engine::Handler<> overAction);
    void SetCleanRect(std::vector<engine::Ref<engine::Node>> cleanRects) { m_cleanRects = std::move(cleanRects); }
    // Hides the cover and calls back when all areas are clear.
    void CheckEraseProgress();
    bool CheckRectClean(const engine::Node& rect) const;

    // A curve from `start` to `end`, drawn towards `mid`, both ends included.
    static std::vector<engine::Vec2> Beizier(engine::Vec2 start, engine::Vec2 mid, engine::Vec2 end, int segments);

private:
    void OnPointerDown(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);
    void OnDrag(engine::PointerData& data);
    void Erase(engine::Vec2 screen);
    // Of a pixel counted from the cover's middle, y up; none outside.
    std::uint8_t* AlphaAt(std::int32_t x, std::int32_t y) const;

    engine::Ref<engine::Node> m_rectTransform;
    engine::Ref<engine::Image> m_imgMask;
    std::shared_ptr<engine::Texture> m_imgTexture;
    std::int32_t m_imgWidth = 0, m_imgHeight = 0, m_brushSize = 0, m_overRate = 0;
    std::vector<engine::Ref<engine::Node>> m_cleanRects;
    struct Stroke {
        engine::Vec2 lastPos, penultPos;  // in pixels of the screen
        bool twoPoints = false;
    };
    std::map<std::int32_t, Stroke> m_strokes;  // by finger
    engine::Vec3 m_deviant;
    engine::Handler<> m_overAction;
};
