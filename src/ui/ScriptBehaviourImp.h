#pragma once
#include "IScriptBehaviour.h"

class ScriptBehaviourImp : public IScriptBehaviour {
public:
    engine::Ref<ILineRenderController> GetLineRenderCmpt(Go go, bool includeChild) override;
    engine::Ref<ILineRenderController> GetComplexLineRenderCmpt(Go go, bool includeChild) override;
    engine::Ref<ILocalTrailRender> GetLocalTrailRender(Go go, bool includeChild) override;
    engine::Ref<IEffectDestroy> GetEffectDestroyCmpt(Go go) override;
    engine::Ref<IProText> GetProText(Go go) override;
};
