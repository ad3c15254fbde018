// Stands in a scene that is opened by itself, for work on a level: the framework's services are there all the same.
#include "engine/Component.h"
#include "platform/BaseLibMgr.h"

namespace {

class LevelEditorInit : public engine::Component {
protected:
    void Start() override { BaseLibMgr::InitLib(); }
};
const engine::RegisterComponent<LevelEditorInit> registered;

// Marks the scene's main light.
class MainLightData : public engine::Component {};
const engine::RegisterComponent<MainLightData> registeredLight;

}  // namespace
