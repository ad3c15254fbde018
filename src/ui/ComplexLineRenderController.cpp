/*
 * Turns two points into the positions of a line renderer, either along a curve or scattered at
 * random. The points arrive through AddPoint between BeginSetPoint and EndSetPoint, or both at
 * once through SetPosition, and stay stored until the next pair. Start fetches the renderer and
 * draws once with whatever points are there by then.
 */
#include "ComplexLineRenderController.h"

#include <cmath>
#include <numbers>

#include "engine/Random.h"

using engine::Vec3;

namespace {
const engine::RegisterComponent<ComplexLineRenderController> registered;
}

void ComplexLineRenderController::Start() {
    m_lineRender = Owner().GetOrAdd<engine::LineRenderer>();
    RenderLine();
}

void ComplexLineRenderController::SetPosition(Vec3 head, Vec3 tail) {
    BeginSetPoint();
    AddPoint(head);
    AddPoint(tail);
    EndSetPoint();
}

void ComplexLineRenderController::AddPoint(Vec3 point) {
    // The exchange marks a slot as taken and tells whether it was free, so the first call after
    // BeginSetPoint sets the start and the second the end.
    if (!std::exchange(m_startValid, true)) m_startPoint = point + StartPointOffset;
    else if (!std::exchange(m_endValid, true)) m_endPoint = point + EndPointOffset;
}

void ComplexLineRenderController::EndSetPoint() {
    // Before Start there is no renderer; the points are kept and Start draws them.
    if (m_lineRender) RenderLine();
}

// `place` runs from -`circlaNum` at the start to +`circlaNum` at the end.
float ComplexLineRenderController::CurveValue(float place) const {
    constexpr float kPi = std::numbers::pi_v<float>;
    switch (typeCurve) {
        // With a `circlaNum` of 1 this is a single arch: 0 at both ends, 1 in the middle.
        case CurveType::Ctan: return std::cos(place * kPi / 2);
        case CurveType::Cos: return std::cos((place + 0.5f) * kPi);
        // Grows without bound as `place` nears half a unit, so the line can shoot far out there.
        case CurveType::Tan: return std::tan(place * kPi);
        default: return std::sin(place * kPi);
    }
}

void ComplexLineRenderController::RenderLine() {
    constexpr float kMostPoints = 10000, kWildness = 10;
    // The defaults, 10 and 2, give 12 points and therefore 11 steps. The clamp keeps a negative
    // count from reaching the loop and limits the size of the list.
    const float count = std::clamp(lineRenderInsideCount + static_cast<float>(LineRenderCOunt), 0.0f, kMostPoints);
    const Vec3 way = m_endPoint - m_startPoint;
    const Vec3 direction = Length(way) > 0 ? way * (1 / Length(way)) : Vec3{};
    // The least length keeps the divisions by `length` and `half` finite when both points
    // coincide; the lower bound of 1 does the same for the step when there is a single point.
    const float length = std::max(Length(way), 0.001f), half = length * 0.5f, step = length / std::max(count - 1, 1.0f), rise = way.y;
    std::vector<Vec3> points;
    for (int i = 0; i < static_cast<int>(count); ++i) {
        const float along = step * static_cast<float>(i);
        if (typeLine == LineType::ThreeD) {
            // Drawn anew for each point at each call, so x and y jump about the start point and
            // only z advances towards the end.
            const float x = engine::RandomFloat(-kWildness, kWildness), y = engine::RandomFloat(-kWildness, kWildness);
            points.push_back(m_startPoint + Vec3{x, y, direction.z * along});
            continue;
        }
        // Maps the way to the curve's range: with length 10 and `circlaNum` 1, 2.5 along becomes
        // (2.5 - 5) / 5 = -0.5, where Ctan gives about 0.71. The second term adds the straight
        // climb from start to end.
        const float height = CurveValue(circlaNum * (along - half) / half) * scaleCircla + rise * along / length;
        const float shift = -(rise * height) / length;
        points.push_back(m_startPoint + Vec3{direction.x * (along + shift), height + direction.y * shift, direction.z * (along + shift)});
    }
    m_lineRender->SetPositions(std::move(points));
}
