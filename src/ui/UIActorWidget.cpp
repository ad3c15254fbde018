/*
 * Puts a hero's figure and an optional pet into a window. OnCreate prepares a slot for each: a
 * root that sets place and size, a "Model" node below it, and room for the loaded figure. The
 * update methods all end in Show, which loads a figure when the model id changes, paints it and
 * sorts it again. OnCreate must have run before them, since it fills the slots and enters the
 * widget at the actor camera manager; OnDestroy takes it out there.
 */
#include "UIActorWidget.h"

#include "UIActorCameraMgr.h"
#include "UIManager.h"
#include "battle/HeroConfigMgr.h"
#include "core/VyxUtil.h"
#include "engine/Layer.h"
#include "engine/Renderer.h"
#include "login/DataCenterSys.h"
#include "resources/DResources.h"
#include "resources/ModelConfigMgr.h"

namespace {

constexpr float kScale = 500;          // canvas units a map unit
constexpr float kFigureHeight = 1.1f;  // map units
constexpr engine::Vec3 kToTheViewer{0, 180, 0};

void Paint(const engine::Node& figure, std::int32_t color, std::uint32_t modelId) {
    engine::Vec3 cloak, band, lining;
    // A colour of 0 skips the lookup, and like a failed lookup it leaves the figure without the
    // mask colours.
    const bool hasColor = color && ModelConfigMgr::Instance().GetModelColor(color, modelId, cloak, band, lining);
    for (const engine::Ref<engine::Renderer>& renderer : figure.GetAllInChildren<engine::Renderer>()) {
        const engine::MaterialRef& material = renderer->Material();
        if (!material) continue;
        // Switched off as well as on, because Show paints the same figure again and an earlier
        // colour must not stay.
        hasColor ? material->EnableKeyword("_USE_MASK_COLOR") : material->DisableKeyword("_USE_MASK_COLOR");
        material->SetVector("_ColorR", {cloak.x, cloak.y, cloak.z, 1});
        material->SetVector("_ColorG", {band.x, band.y, band.z, 1});
        material->SetVector("_ColorB", {lining.x, lining.y, lining.z, 1});
    }
}

}  // namespace

// Without a root the slot stays empty, which is how a window does without a pet. The unit
// multiplies the root's own scale: 2 with a unit of 500 becomes 1000.
UIActorWidget::Model UIActorWidget::Stand(Ref<Node> root, float unit) {
    if (!root) return {};
    root->SetLocalScale(root->LocalScale() * unit);
    root->SetLocalEuler(kToTheViewer);
    return {root, Node::Create("Model", root), nullptr, 0};
}

void UIActorWidget::OnCreate() {
    Ref<Node> root = FindChild("UIModelRoot");
    // Without a placed root the figure is fitted to the node: a height of 550 / 1.1 gives 500
    // canvas units a map unit.
    const float unit = root ? kScale : m_go->Height() / kFigureHeight;
    if (!root) {
        root = Node::Create("UIModelRoot", m_go);
        root->SetLocalPosition({0, m_go->LocalRect().y, 0});
    }
    m_model = Stand(root, unit);
    m_pet = Stand(FindChild("UIPetRoot"), unit);
    if (m_pet.root) m_pet.root->SetActive(false);
    // Creates the sorting component; until then ResetSortingLayer does nothing.
    CheckSortingLayer(0);
    UIMgr()->ActorCameraMgr().RegUIActorModel(this);
}

void UIActorWidget::OnDestroy() { UIMgr()->ActorCameraMgr().UnRegUIActorModel(this); }

void UIActorWidget::Show(Model& model, std::int32_t heroID, std::int32_t sexType, std::int32_t color) {
    HeroConfigMgr& heroes = HeroConfigMgr::Instance();
    const auto id = static_cast<std::uint32_t>(heroes.GetHeroModelID(heroID, sexType));
    // The same id with another colour is only painted again, not loaded again.
    if (model.id != id) {
        VyxUtil::SafeDestroy(std::exchange(model.figure, nullptr));
        const auto config = ModelConfigMgr::Instance().GetModelConfig(id);
        model.figure = config ? DResources::AllocNode(config->ModelFile, model.go) : nullptr;
        // Kept even when no figure came, so the same id is not tried again at the next call.
        model.id = id;
        if (model.figure) VyxUtil::SetLayer(model.figure, engine::NameToLayer("UI_Actor"));
    }
    if (model.figure) Paint(*model.figure, color ? color : heroes.GetHeroDefaultColor(heroID), id);
    // A new figure's renderers have not been given the canvas's order yet.
    ResetSortingLayer();
}

void UIActorWidget::UpdatePlayerModel(std::int32_t heroID, std::int32_t sexType, std::int32_t color) { Show(m_model, heroID, sexType, color); }

// Pets come from the hero tables, under the male model. An id of 0 or less hides the root but
// keeps the figure for the next time.
void UIActorWidget::UpdatePetModel(std::int32_t petID, std::int32_t color) {
    constexpr std::int32_t kMan = 1;
    if (!m_pet.root) return;
    m_pet.root->SetActive(petID > 0);
    if (petID > 0) Show(m_pet, petID, kMan, color);
}

void UIActorWidget::UpdateMainPlayerModel() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    const auto worn = static_cast<std::int32_t>(player->FashionData().GetCurWearFashionId());
    // With no fashion worn, the default hero of the player's sex stands in.
    UpdatePlayerModel(worn ? worn : HeroConfigMgr::GetDefaultHeroID(player->Sex), player->Sex, 0);
    UpdatePetModel(static_cast<std::int32_t>(player->FashionData().GetCurWearPetID()), 0);
}

// Replaces the scale that Stand worked out and does not multiply it, for hero and pet alike.
void UIActorWidget::ChangeScale(float scale) {
    for (const Ref<Node>& root : {m_model.root, m_pet.root})
        if (root) root->SetLocalScale({scale, scale, scale});
}
void UIActorWidget::ChangeLocalPos(float x, float y, float z) { m_model.root->SetLocalPosition({x, y, z}); }
void UIActorWidget::ChangeLocalPetPos(float x, float y, float z) {
    if (m_pet.root) m_pet.root->SetLocalPosition({x, y, z});
}
void UIActorWidget::ChangeLocalEulerAngles(float x, float y, float z) { m_model.root->SetLocalEuler({x, y, z}); }
