// Placing nodes by the game's conventions. What the node does itself is asked of the node.
#pragma once
#include "engine/Node.h"

class DTransform {
public:
    // Moves the parent so that the bound child lands on the anchor.
    static void BindDummyTransform(engine::Ref<engine::Node> tranToBind, engine::Ref<engine::Node> tranAnchor);
    static void ResetLocalPosScale(engine::Node& trans);
    static void ResetLocalPosScaleRot(engine::Node& trans);
    // Of the world angle about y.
    static void GetTransformEularRotation(const engine::Node& trans, float& sin, float& cos);

    static engine::Vec3 GetXZForward(engine::Vec3 pos1, engine::Vec3 pos2) { return {pos1.x - pos2.x, 0, pos1.z - pos2.z}; }
    static engine::Vec3 SetXZ(engine::Vec3 dest, engine::Vec3 src) { return {src.x, dest.y, src.z}; }
    // Not clamped.
    static engine::Vec3 Lerp(engine::Vec3 startPos, engine::Vec3 endPos, float lerp) { return startPos + (endPos - startPos) * lerp; }
    static void SetGoEnable(engine::Ref<engine::Node> trans, bool active) {
        if (trans) trans->SetActive(active);
    }
};
