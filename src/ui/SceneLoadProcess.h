// Stands in the loading scene: when it starts, the real load may begin.
#pragma once
#include "engine/Node.h"

class SceneLoadProcess : public engine::Component {
protected:
    void Start() override;
    void OnDestroy() override;
};
