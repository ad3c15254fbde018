// Nodes at map positions. Nothing uses it yet.
#pragma once
#include "VyxVector3.h"
#include "engine/Node.h"

class VyxTransform {
public:
    static void SetLocalPosition(engine::Node& trans, const VyxVector3& pos) { trans.SetLocalPosition(pos.ToVec3()); }
};
