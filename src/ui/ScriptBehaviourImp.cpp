#include "ScriptBehaviourImp.h"

#include "VyxSdfText.h"

namespace {

// Of several classes that serve as T, the one of this name.
template <class T> engine::Ref<T> Find(const IScriptBehaviour::Go& go, bool includeChild, std::string_view className) {
    if (!go) return nullptr;
    for (const engine::Ref<T>& found : go->GetAllInChildren<T>())
        if (found->Type().name == className && (includeChild || &found->Owner() == go.Get())) return found;
    return nullptr;
}

}  // namespace

engine::Ref<ILineRenderController> ScriptBehaviourImp::GetLineRenderCmpt(Go go, bool includeChild) {
    return Find<ILineRenderController>(go, includeChild, "LineRenderController");
}

engine::Ref<ILineRenderController> ScriptBehaviourImp::GetComplexLineRenderCmpt(Go go, bool includeChild) {
    return Find<ILineRenderController>(go, includeChild, "ComplexLineRenderController");
}

engine::Ref<ILocalTrailRender> ScriptBehaviourImp::GetLocalTrailRender(Go go, bool includeChild) {
    return Find<ILocalTrailRender>(go, includeChild, "LocalTrailRender");
}

engine::Ref<IEffectDestroy> ScriptBehaviourImp::GetEffectDestroyCmpt(Go go) { return go ? go->Get<IEffectDestroy>() : nullptr; }

engine::Ref<IProText> ScriptBehaviourImp::GetProText(Go go) { return go ? go->Get<VyxSdfText>() : nullptr; }
