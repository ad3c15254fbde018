// A figure in a window: an actor without a map.
#pragma once
#include "battle/GameActor.h"

class UIActorModel : public GameActor {
public:
    explicit UIActorModel(engine::Ref<engine::Node> parent) { CreateNewModel(parent); }

    ActorType GetActorType() const override { return ActorType::eUIActor; }
    // An empty figure under `parent`, in place of the one before.
    void CreateNewModel(engine::Ref<engine::Node> parent);
    // `heroID` 0: the hero that everybody starts with. `color` 0: as the hero comes.
    void UpdateDisplayInfo(std::int32_t heroID, std::int32_t sexType, std::int32_t color);
    void UpdateDisplayInfo(std::uint32_t modelId, std::int32_t color);
};
