// Finds the components of effects and world texts on a node, or also below it.
#pragma once
#include "IEffectDestroy.h"
#include "ILineRenderController.h"
#include "ILocalTrailRender.h"
#include "IProText.h"
#include "engine/Node.h"

struct IScriptBehaviour {
    using Go = engine::Ref<engine::Node>;
    virtual ~IScriptBehaviour() = default;
    virtual engine::Ref<ILineRenderController> GetLineRenderCmpt(Go go, bool includeChild) = 0;
    virtual engine::Ref<ILineRenderController> GetComplexLineRenderCmpt(Go go, bool includeChild) = 0;
    virtual engine::Ref<ILocalTrailRender> GetLocalTrailRender(Go go, bool includeChild) = 0;
    virtual engine::Ref<IEffectDestroy> GetEffectDestroyCmpt(Go go) = 0;
    virtual engine::Ref<IProText> GetProText(Go go) = 0;
};
