// Puts effects into windows, by the path of their template or by their number in the effect table.
#pragma once
#include <string>

#include "engine/Node.h"

class UIEffectHelper {
public:
    // All give none when there is no such effect. `top` changes nothing.
    static engine::Ref<engine::Node> CreateUIEffectInst(const std::string& path, engine::Ref<engine::Node> parent);
    static engine::Ref<engine::Node> CreateUIEffectGo(const std::string& path, engine::Ref<engine::Node> parent, bool /*top*/ = false) {
        return CreateUIEffectInst(path, parent);
    }
    static engine::Ref<engine::Node> CreateUIEffectGoById(std::uint32_t effectId, engine::Ref<engine::Node> parent, bool top = false);
    static void DestroyGoUiEffect(engine::Ref<engine::Node> go);
};
