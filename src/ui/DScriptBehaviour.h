/*
 * Gives static access to the methods of IScriptBehaviour, so that callers need no instance at
 * hand. Each function passes a member pointer and its own arguments to Call of the base template,
 * which makes the actual call.
 */
#pragma once
#include "IScriptBehaviour.h"
#include "core/BaseClsTemplate.h"

class DScriptBehaviour : public BaseClsTemplate<IScriptBehaviour> {
public:
    using Go = IScriptBehaviour::Go;
    /* With `auto` the result type follows whatever Call returns, so a change in the interface
       needs no change here. */
    static auto GetLineRenderCmpt(Go go, bool includeChild) { return Call(&IScriptBehaviour::GetLineRenderCmpt, go, includeChild); }
    static auto GetComplexLineRenderCmpt(Go go, bool includeChild) { return Call(&IScriptBehaviour::GetComplexLineRenderCmpt, go, includeChild); }
    static auto GetLocalTrailRender(Go go, bool includeChild) { return Call(&IScriptBehaviour::GetLocalTrailRender, go, includeChild); }
    static auto GetEffectDestroyCmpt(Go go) { return Call(&IScriptBehaviour::GetEffectDestroyCmpt, go); }
    static auto GetProText(Go go) { return Call(&IScriptBehaviour::GetProText, go); }
};
