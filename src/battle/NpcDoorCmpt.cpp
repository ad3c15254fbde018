/*
 * Collects the places beside a door from its main model and picks the one nearest to a given
 * position. The list lives as long as that model does.
 */
#include "NpcDoorCmpt.h"

#include "ActorDisplayCmpt3D.h"

void NpcDoorCmpt::OnAttach() {
    AddEventListener<ActorEventType::ModelCreated>({this, &NpcDoorCmpt::OnModelCreate});
    AddEventListener<ActorEventType::ModelDestroy>({this, &NpcDoorCmpt::OnModelDestroy});
}

void NpcDoorCmpt::OnModelCreate(ModelType type) {
    if (type != ModelType::MainModelType) return;
    // Emptied before the early return below, so a new model without places doesn't keep the old
    // ones.
    m_listTranslatePos.clear();
    const auto model = OwnActor()->Display()->GetModelGo(type);
    const auto places = model ? model->Find("trans") : nullptr;
    if (!places) return;
    for (const auto& place : places->Children()) m_listTranslatePos.emplace_back().Set(place->Position());
}
void NpcDoorCmpt::OnModelDestroy(ModelType type) {
    if (type == ModelType::MainModelType) m_listTranslatePos.clear();
}

VyxVector3 NpcDoorCmpt::GetTranslatePos(const VyxVector3& pos) const {
    VyxVector3 nearest = pos;
    // A square, like the distances compared with it: places 100 or more away are passed over. Of
    // two equally near, the first wins.
    float best = 10000;
    for (const VyxVector3& place : m_listTranslatePos)
        if (const float distance = VyxVector3::DistanceSquare(pos, place); distance < best) {
            best = distance;
            nearest = place;
        }
    return nearest;
}
