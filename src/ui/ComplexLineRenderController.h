// Draws an effect's line as a wave or a jagged bolt from its first point to its second.
#pragma once
#include "ILineRenderController.h"
#include "engine/LineRenderer.h"

enum class CurveType { Ctan, Sin, Cos, Tan };
constexpr std::array<std::string_view, 4> EnumNames(CurveType) { return {"Ctan", "Sin", "Cos", "Tan"}; }
enum class LineType { TwoD, ThreeD };  // a wave, a bolt that is another one each time
constexpr std::array<std::string_view, 2> EnumNames(LineType) { return {"TwoD", "ThreeD"}; }

class ComplexLineRenderController : public ILineRenderController {
public:
    float lineRenderInsideCount = 10;  // points between the ends
    float scaleCircla = 1;             // the wave's height
    float circlaNum = 1;               // half waves from the middle to each end
    CurveType typeCurve = CurveType::Ctan;
    LineType typeLine = LineType::TwoD;
    std::int32_t LineRenderCOunt = 2;
    engine::Vec3 StartPointOffset, EndPointOffset;

    void SetPosition(engine::Vec3 head, engine::Vec3 tail) override;
    void BeginSetPoint() override { m_startValid = m_endValid = false; }
    void AddPoint(engine::Vec3 point) override;  // the third and further are ignored
    void EndSetPoint() override;

    static void Fields(auto field) {
        field("lineRenderInsideCount", &ComplexLineRenderController::lineRenderInsideCount);
        field("scaleCircla", &ComplexLineRenderController::scaleCircla);
        field("circlaNum", &ComplexLineRenderController::circlaNum);
        field("typeCurve", &ComplexLineRenderController::typeCurve);
        field("typeLine", &ComplexLineRenderController::typeLine);
        field("LineRenderCOunt", &ComplexLineRenderController::LineRenderCOunt);
        field("StartPointOffset", &ComplexLineRenderController::StartPointOffset);
        field("EndPointOffset", &ComplexLineRenderController::EndPointOffset);
    }

protected:
    void Start() override;

private:
    void RenderLine();
    float CurveValue(float place) const;
    engine::Ref<engine::LineRenderer> m_lineRender;  // none before the start
    engine::Vec3 m_startPoint, m_endPoint;
    bool m_startValid = false, m_endValid = false;
};
