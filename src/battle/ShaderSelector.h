// Keeps the materials of an actor's models as the actor is to be seen: colours, highlight, outline, order, and whether
// it shows in the visible area only.
#pragma once
#include <map>
#include <vector>

#include "battle/ActorCmpt.h"
#include "battle/OutlineFor2D.h"
#include "engine/Renderer.h"

class ShaderSelector : public ActorCmpt {
public:
    void OnAttach() override;
    void OnDestroy() override { m_dicCacheRenders.clear(); }
    bool IsInvisibleNeedUpdate() override { return false; }

    // Shown: seen everywhere, as in windows.
    void Init(bool isShowModel);
    void SetOrder(std::int32_t order);

private:
    using Renderers = std::vector<engine::Ref<engine::Renderer>>;
    void OnModelCreate(ModelType slot);
    void OnModelDestroy(ModelType slot);
    void SetHighLightShader(bool on);
    void SetOutlineShader(bool on);
    void OnActorOutlineColorChg(engine::Color color);
    void RefreshModelColor();

    void DoSetOrder();
    void SetStencil(const Renderers& list) const;
    void SetSpriteRendererColor(engine::Color color);
    template <class F> static void ForMaterials(const Renderers& list, F call);
    template <class F> void ForAllMaterials(F call) const;

    bool m_showModel = false, m_highLight = false, m_outline = false;
    engine::Color m_outLineColor{0, 0, 0, 1};
    std::map<ModelType, Renderers> m_dicCacheRenders;
    std::int32_t m_order = 0;
    OutlineFor2D m_2dOutline;
};
