// Marks a node for tools.
#pragma once
#include "engine/Node.h"

class UIDebugBehaviour : public engine::Component {
public:
    static void AddUIDebug(engine::Node& node) { node.GetOrAdd<UIDebugBehaviour>(); }
};
