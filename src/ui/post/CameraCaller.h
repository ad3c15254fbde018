// Tells a stack what happens to one of its cameras.
#pragma once
#include "engine/Node.h"

class PostProcessCamera;

class CameraCaller : public engine::Component {
public:
    engine::Ref<PostProcessCamera> m_postCamera;

protected:
    void OnEnable() override { OnActiveChanged(); }
    void OnDisable() override { OnActiveChanged(); }

private:
    void OnActiveChanged();
};
