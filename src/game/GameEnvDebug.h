// A badge in the lower right corner: how this run was started, when that is not the usual way.
#pragma once
#include "engine/DebugDrawing.h"

class GameEnvDebug : public engine::DebugDrawing {
public:
    static void ShowIfUnusual();
    static std::string Text();

protected:
    void OnGui() override;
};
