/*
 * A cover that is rubbed away with the pointer, by lowering the alpha of its texture's pixels.
 * InitMaskParam makes the opaque texture and connects the pointer events, so it must come before
 * everything else. Presses and drags end in Erase, which writes the pixels; CheckEraseProgress
 * then reads the same pixels to decide whether the cover is done.
 */
#include "UIEraseMask.h"

#include <algorithm>

#include "engine/Canvas.h"

static const engine::RegisterComponent<UIEraseMask> registered;

using engine::ToInteger;
using engine::Vec2;

void UIEraseMask::InitMaskParam(engine::Ref<engine::Node> parentRect, std::int32_t imgWidth, std::int32_t imgHight, engine::Vec3 deviant,
                                std::int32_t brushSize, std::int32_t overRate, engine::Handler<> overAction) {
    m_rectTransform = parentRect;
    m_deviant = deviant;
    // At least one pixel each way, so the texture is never empty.
    m_imgWidth = std::max(imgWidth, 1);
    m_imgHeight = std::max(imgHight, 1);
    m_brushSize = brushSize;
    m_overRate = overRate;
    m_overAction = std::move(overAction);

    // Four bytes a pixel, all 255: white and opaque.
    std::vector<std::uint8_t> covered(4 * static_cast<std::size_t>(m_imgWidth) * static_cast<std::size_t>(m_imgHeight), 255);
    m_imgTexture = std::make_shared<engine::Texture>(engine::Pixels{m_imgWidth, m_imgHeight, std::move(covered)});
    m_imgMask = Owner().Get<engine::Image>();
    m_imgMask->SetTexture(m_imgTexture);

    using enum engine::PointerEvent;
    engine::Ref<engine::EventTrigger> trigger = Owner().GetOrAdd<engine::EventTrigger>();
    trigger->Add(Down, {this, &UIEraseMask::OnPointerDown});
    trigger->Add(Up, {this, &UIEraseMask::OnPointerUp});
    trigger->Add(Drag, {this, &UIEraseMask::OnDrag});
}

std::uint8_t* UIEraseMask::AlphaAt(std::int32_t x, std::int32_t y) const {
    // Coordinates count from the middle with y upwards, rows from the top. In an image of 100 by
    // 100, (0, 0) is column 50, row 49, and y = 49 is row 0.
    const std::int32_t column = x + m_imgWidth / 2, row = m_imgHeight - 1 - (y + m_imgHeight / 2);
    // The brush may reach over the edge, so callers must expect null.
    if (column < 0 || column >= m_imgWidth || row < 0 || row >= m_imgHeight) return nullptr;
    return &m_imgTexture->Write().bytes[4 * static_cast<std::size_t>(row * m_imgWidth + column) + 3];
}

void UIEraseMask::Erase(Vec2 screen) {
    engine::Ref<engine::Canvas> canvas = engine::Canvas::Of(*m_rectTransform);
    const Vec2 point = (m_rectTransform->ToLocal(canvas->ScreenToWorld(screen)) - m_deviant).Flat();
    const auto halfWidth = static_cast<float>(m_imgWidth / 2), halfHeight = static_cast<float>(m_imgHeight / 2);
    // Written as a negation so that a position that is not a number is turned away too.
    if (!(std::abs(point.x) < halfWidth && std::abs(point.y) < halfHeight)) return;
    const auto x = ToInteger<std::int32_t>(point.x), y = ToInteger<std::int32_t>(point.y);
    for (std::int32_t i = x - m_brushSize; i < x + m_brushSize; ++i)
        for (std::int32_t j = y - m_brushSize; j < y + m_brushSize; ++j) {
            const Vec2 pixel{static_cast<float>(i), static_cast<float>(j)};
            constexpr float kSoftRim = 2;
            // The loops walk a square; only pixels within the brush's radius go on.
            const float inside = static_cast<float>(m_brushSize) - Length(pixel - point);
            if (inside < 0) continue;
            // The rim is soft: 0 pixels inside leaves 255, 1 leaves 127, 2 or more leaves 0.
            const auto left = static_cast<std::uint8_t>(255 * (1 - std::min(inside / kSoftRim, 1.0f)));
            // The minimum keeps a soft rim from covering again what is already clear.
            if (std::uint8_t* alpha = AlphaAt(i, j)) *alpha = std::min(*alpha, left);
        }
    // Once for the whole brush, after all its pixels are written.
    m_imgTexture->Apply();
}

void UIEraseMask::OnPointerDown(engine::PointerData& data) {
    // Each pointer has its own stroke, so two fingers are not joined by a line.
    m_strokes[data.id] = {.penultPos = data.position};
    Erase(data.position);
}

void UIEraseMask::OnPointerUp(engine::PointerData& data) { m_strokes.erase(data.id); }

void UIEraseMask::OnDrag(engine::PointerData& data) {
    constexpr float radius = 12, distance = 1;  // pixels a piece of the stroke, and the smallest movement
    auto& [lastPos, penultPos, twoPoints] = m_strokes[data.id];
    const float moved = Length(data.position - lastPos);
    // The first drag event only records its position; drawing begins with the second.
    if (twoPoints && moved > distance) {
        // 36 pixels make 3 pieces and so 4 points; 5 pixels make 0, raised to 1, which leaves just
        // the two ends.
        const std::vector<Vec2> stroke = Beizier(lastPos, penultPos, data.position, std::clamp(ToInteger<int>(moved / radius), 1, 10));
        for (Vec2 point : stroke) Erase(point);
        // The last point but one bends the next piece, so the stroke runs on as a curve.
        if (stroke.size() > 2) penultPos = stroke[stroke.size() - 2];
    }
    twoPoints = true;
    lastPos = data.position;
}

std::vector<Vec2> UIEraseMask::Beizier(Vec2 start, Vec2 mid, Vec2 end, int segments) {
    std::vector<Vec2> points{start};
    for (int k = 1; k < segments; ++k) {
        const float t = static_cast<float>(k) / static_cast<float>(segments), rest = 1 - t;
        // A quadratic Bézier curve; halfway the weights are 0.25, 0.5 and 0.25.
        points.push_back(start * (rest * rest) + mid * (2 * t * rest) + end * (t * t));
    }
    points.push_back(end);
    return points;
}

void UIEraseMask::CheckEraseProgress() {
    // One rect that is not clean is enough to stop; rects that are gone are passed over.
    for (const engine::Ref<engine::Node>& rect : m_cleanRects)
        if (rect && !CheckRectClean(*rect)) return;
    Owner().SetActive(false);
    m_overAction();
}

bool UIEraseMask::CheckRectClean(const engine::Node& rect) const {
    const Vec2 middle = rect.LocalPosition().Flat(), size = rect.Size();
    const auto area = ToInteger<std::int64_t>(size.x * size.y);
    // Also keeps the division below from dividing by zero.
    if (area == 0) return false;
    auto low = [](float centre, float length, std::int32_t whole) {
        // Cut off at the mask's edge: with a width of 200 nothing left of -100 is visited.
        return ToInteger<std::int32_t>(std::max(static_cast<float>(-(whole / 2)), centre - length / 2));
    };
    auto high = [](float centre, float length, std::int32_t whole) {
        return ToInteger<std::int32_t>(std::min(static_cast<float>(whole / 2), centre + length / 2));
    };
    std::int64_t clear = 0;
    for (std::int32_t i = low(middle.x, size.x, m_imgWidth); i < high(middle.x, size.x, m_imgWidth); ++i)
        for (std::int32_t j = low(middle.y, size.y, m_imgHeight); j < high(middle.y, size.y, m_imgHeight); ++j)
            if (const std::uint8_t* alpha = AlphaAt(i, j); alpha && !*alpha) ++clear;
    // Only fully clear pixels were counted, against the whole rect's area. The percentage is cut
    // to an integer and must exceed the rate: at a rate of 80, 4000 of 5000 is not enough, 4050
    // is.
    return m_overRate < clear * 100 / area;
}
