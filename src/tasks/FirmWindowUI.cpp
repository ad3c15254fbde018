/*
 * Turns each listed node into a plank widget with its own angle and counts the events by which
 * planks report; the last one completes the task.
 */
#include "tasks/FirmWindowUI.h"

#include "events/IMiniGameUI.h"
#include "tasks/RotationWood.h"

static const RegisterWindow<FirmWindowUI> registered;

namespace {

constexpr struct {
    const char* plank;
    float angle;
} kPlanks[] = {{"m_itemWood1", 348}, {"m_itemWood2", 149}, {"m_itemWood3", 211}};

}  // namespace

void FirmWindowUI::RegisterEvent() { AddUIEvent(IMiniGameUI_Event::OnWindowWoodStateChange, {this, &FirmWindowUI::OnWoodStatechange}); }

void FirmWindowUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    for (const auto& [plank, angle] : kPlanks) CreateWidget<RotationWood>(FindChild("BG/WoodNode")->Find(plank))->InitParam(angle, node(), config->Param[0]);
}

void FirmWindowUI::OnWoodStatechange() {
    // Only the number of events counts, so each plank must report once. The test for equality
    // completes the task at the third and not again.
    if (++m_finishWood == std::ssize(kPlanks)) TaskComplete(true, 0, true);
}
