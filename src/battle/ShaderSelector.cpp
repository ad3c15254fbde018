/*
 * Controls how an actor's models are drawn: highlight, outline, stencil, sorting order and mask
 * colours. OnAttach subscribes to the actor's events, and OnModelCreate caches the renderers of
 * each model slot, which the setters then walk through. Wishes are kept in fields as well, so a
 * model that arrives later gets them on creation. Flat and solid models part ways: stencil,
 * outline colour and mask colours are for solid ones, while the outline switch acts on flat ones.
 */
#include "ShaderSelector.h"

#include "battle/ActorDisplayCmpt3D.h"
#include "battle/ActorHelper.h"
#include "battle/HeroConfigMgr.h"
#include "engine/SpriteRenderer.h"
#include "resources/ModelConfigMgr.h"

using engine::Material;

namespace {

constexpr std::string_view HighLightOn = "HIGHLIGHT_ON", HighLightOff = "HIGHLIGHT_OFF", OutlineOn = "OUTLINE_ON", UseMaskColor = "_USE_MASK_COLOR";

struct ShaderParamDefine {
    // Looked up once by name, so that setting a value later needs no search by string.
    static inline const std::int32_t HighLightColor = Material::PropertyToID("_HighLightColor"), OutlineColor = Material::PropertyToID("_OutlineColor"),
                                     StencilComp = Material::PropertyToID("_StencilComp"), MaskColorR = Material::PropertyToID("_ColorR"),
                                     MaskColorG = Material::PropertyToID("_ColorG"), MaskColorB = Material::PropertyToID("_ColorB");
};
engine::Vec4 Vector(engine::Color color) { return {color.r, color.g, color.b, 0}; }
engine::Vec4 Vector(engine::Vec3 color) { return {color.x, color.y, color.z, 0}; }
void Switch(Material& material, std::string_view keyword, bool on) { on ? material.EnableKeyword(keyword) : material.DisableKeyword(keyword); }

}  // namespace

template <class F> void ShaderSelector::ForMaterials(const Renderers& list, F call) {
    for (const engine::Ref<engine::Renderer>& renderer : list) {
        // The cache may hold renderers that have been destroyed since.
        if (!renderer) continue;
        for (const engine::MaterialRef& material : renderer->Materials())
            if (material) call(*material);
    }
}
template <class F> void ShaderSelector::ForAllMaterials(F call) const {
    for (const auto& [slot, list] : m_dicCacheRenders) ForMaterials(list, call);
}

void ShaderSelector::OnAttach() {
    AddEventListener<ActorEventType::ActorHighLightChg>({this, &ShaderSelector::SetHighLightShader});
    AddEventListener<ActorEventType::ActorOutlineChg>({this, &ShaderSelector::SetOutlineShader});
    AddEventListener<ActorEventType::ActorOutlineColorChg>({this, &ShaderSelector::OnActorOutlineColorChg});
    AddEventListener<ActorEventType::ActorColorChg>({this, &ShaderSelector::RefreshModelColor});
    AddEventListener<ActorEventType::ModelDestroy>({this, &ShaderSelector::OnModelDestroy});
    AddEventListener<ActorEventType::ModelCreated>({this, &ShaderSelector::OnModelCreate});
    if (OwnActor()->Display()->DontNeedResetOrder()) m_order = ActorHelper::MinSortingOrder;
}

void ShaderSelector::Init(bool isShowModel) {
    m_showModel = isShowModel;
    if (OwnActor()->Display()->Is2DDisplay()) return;
    // Reaches the models that exist by now; later ones get their stencil in OnModelCreate.
    for (const auto& [slot, list] : m_dicCacheRenders) SetStencil(list);
}

void ShaderSelector::SetStencil(const Renderers& list) const {
    constexpr float kEverywhere = 0, kVisibleArea = 3;
    ForMaterials(list, [&](Material& material) { material.SetFloat(ShaderParamDefine::StencilComp, m_showModel ? kEverywhere : kVisibleArea); });
}

void ShaderSelector::SetOrder(std::int32_t order) {
    if (order == m_order) return;
    m_order = order;
    // The check above is kept out of DoSetOrder because a new model needs the order even when it
    // has not changed.
    DoSetOrder();
}

void ShaderSelector::DoSetOrder() {
    for (const auto& [slot, list] : m_dicCacheRenders)
        for (const engine::Ref<engine::Renderer>& renderer : list)
            if (renderer) renderer->SetSortingOrder(m_order);
}

void ShaderSelector::OnModelCreate(ModelType slot) {
    const engine::Ref<ActorDisplayCmpt3D> display = OwnActor()->Display();
    const engine::Ref<engine::Node> model = display->GetModelGo(slot);
    const bool flat = display->Is2DDisplay(), isMain = slot == ModelType::MainModelType;
    // Only the main model has the second picture, and it must be known before the outline is
    // restored at the end.
    if (isMain && flat) m_2dOutline.OnModelCreate(*model);
    // Replaces what the slot held before, so a model created anew leaves no old renderers behind.
    const Renderers& list = m_dicCacheRenders[slot] = model->GetAllInChildren<engine::Renderer>();
    ForMaterials(list, [&](Material& material) {
        // Every new model starts from the same plain state; what is wanted is switched on again
        // below.
        material.DisableKeyword(HighLightOn);
        material.EnableKeyword(HighLightOff);
        material.DisableKeyword(UseMaskColor);
        if (flat) material.DisableKeyword(OutlineOn);
    });
    if (!flat) {
        ForAllMaterials([&](Material& material) { material.SetVector(ShaderParamDefine::OutlineColor, Vector(m_outLineColor)); });
        SetStencil(list);
    }
    DoSetOrder();
    if (isMain) RefreshModelColor();
    // The model may come after the player has come near.
    if (std::exchange(m_highLight, false)) SetHighLightShader(true);
    // The flag is cleared first, as it is for the highlight above, because the setter returns at
    // once when nothing changes. With m_outline true, exchange leaves false and
    // SetOutlineShader(true) runs in full; with false nothing happens.
    if (std::exchange(m_outline, false)) SetOutlineShader(true);
}

void ShaderSelector::OnModelDestroy(ModelType slot) {
    // The pictures belong to the main model, so losing another slot must not forget them.
    if (slot == ModelType::MainModelType && OwnActor()->Display()->Is2DDisplay()) m_2dOutline.OnModelDestroy();
    m_dicCacheRenders.erase(slot);
}

void ShaderSelector::SetHighLightShader(bool on) {
    if (on == m_highLight) return;
    // Remembered even with no model cached; OnModelCreate reads it later.
    m_highLight = on;
    const engine::Vec4 color = Vector(ActorHelper::GetHighLightColor(OwnActor()));
    ForAllMaterials([&](Material& material) {
        Switch(material, HighLightOn, on);
        // The colour matters only while the highlight is on, so switching off leaves the old one
        // in place.
        if (on) material.SetVector(ShaderParamDefine::HighLightColor, color);
    });
}

void ShaderSelector::SetOutlineShader(bool on) {
    if (on == m_outline) return;
    m_outline = on;
    // For a solid model only the flag is kept. A flat one first tries to swap its pictures, and
    // ShowOutline returning true means that is done; only without such pictures do the sprite
    // colour and the keyword take over.
    if (!OwnActor()->Display()->Is2DDisplay() || m_2dOutline.ShowOutline(on)) return;
    if (on) SetSpriteRendererColor(ActorHelper::GetOutlineColor(OwnActor()));
    ForAllMaterials([&](Material& material) { Switch(material, OutlineOn, on); });
}

void ShaderSelector::SetSpriteRendererColor(engine::Color color) {
    // The cast yields null for empty references and for renderers of other kinds, which are passed
    // over. Alpha is set to 1 whatever the given colour has.
    for (const auto& [slot, list] : m_dicCacheRenders)
        for (const engine::Ref<engine::Renderer>& renderer : list)
            if (auto* sprite = dynamic_cast<engine::SpriteRenderer*>(renderer.Get())) sprite->SetColor({color.r, color.g, color.b, 1});
}

void ShaderSelector::OnActorOutlineColorChg(engine::Color color) {
    if (color == m_outLineColor) return;
    // Kept for models created later, which take it from here.
    m_outLineColor = color;
    ForAllMaterials([&](Material& material) { material.SetVector(ShaderParamDefine::OutlineColor, Vector(color)); });
}

void ShaderSelector::RefreshModelColor() {
    const engine::Ref<GameActor> actor = OwnActor();
    const auto main = m_dicCacheRenders.find(ModelType::MainModelType);
    // Without a main model there is nothing to colour yet; OnModelCreate calls again once it is
    // there.
    if (actor->Display()->Is2DDisplay() || main == m_dicCacheRenders.end() || main->second.empty()) return;
    const ActorDisplayInfo& info = actor->Display()->DisplayInfo();
    std::int32_t colorID = info.ColorID();
    const bool isPerson = actor->GetActorType() == ActorType::eGamePlayer || actor->GetActorType() == ActorType::eUIActor;
    // Colour 0 means that none is chosen. Players and UI actors then get the default of their
    // hero: colour 0 with resource 12 asks for hero 12's default, while colour 4 stays 4. Other
    // actors keep 0.
    if (!colorID && isPerson && actor->ActorResID()) colorID = HeroConfigMgr::Instance().GetHeroDefaultColor(actor->ActorResID());
    engine::Vec3 r, g, b;
    // When no colours are found the mask is switched off and r, g and b are not used.
    const bool found = ModelConfigMgr::Instance().GetModelColor(colorID, info.ModelId(), r, g, b);
    ForMaterials(main->second, [&](Material& material) {
        Switch(material, UseMaskColor, found);
        if (!found) return;
        material.SetVector(ShaderParamDefine::MaskColorR, Vector(r));
        material.SetVector(ShaderParamDefine::MaskColorG, Vector(g));
        material.SetVector(ShaderParamDefine::MaskColorB, Vector(b));
    });
}
