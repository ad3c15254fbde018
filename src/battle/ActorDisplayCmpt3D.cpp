/*
 * Keeps an actor's models and rebuilds them lazily. A change marks a model dirty and asks for one
 * update, and OnUpdate then lets each model check itself. Models report creation and removal back
 * here, to be passed on to the other models and to the actor's listeners.
 */
#include "ActorDisplayCmpt3D.h"

#include "ActorEventHelper.h"
#include "resources/ModelConfigMgr.h"

void ActorDisplayInfo::SetModelId(std::uint32_t modelID) {
    // The same id again must not cause a rebuild.
    if (modelID == m_modelID) return;
    m_modelID = modelID;
    m_modelConfig = ModelConfigMgr::Instance().GetModelConfig(modelID);
    MarkModelDirty(ModelType::MainModelType);
}
void ActorDisplayInfo::SetPlayerDisplay(std::uint32_t modelID) {
    // Noted in the source as well, which SetModelId alone leaves untouched.
    m_source.m_modelID = modelID;
    SetModelId(modelID);
}
void ActorDisplayInfo::MarkModelDirty(ModelType type) { m_ownCmpt.SetModelDirty(type); }

void ActorDisplayCmpt3D::OnAttach() { AddEventListener<ActorEventType::ActorVisibleChanged>({this, &ActorDisplayCmpt3D::OnVisibleChg}); }

void ActorDisplayCmpt3D::AddModel(ModelType modelType, bool /*showInUi*/) {
    const bool known = modelType == ModelType::MainModelType || modelType == ModelType::ShadowModelType;
    // The type is tested first because it serves as an index right after. A model that exists
    // already is kept.
    if (!known || m_actorModels[static_cast<std::size_t>(modelType)]) return;
    auto& slot = m_actorModels[static_cast<std::size_t>(modelType)];
    if (modelType == ModelType::MainModelType) slot = engine::Make<ActorMainModel>(*OwnActor(), *this);
    else slot = engine::Make<ActorShadowModel>(*OwnActor(), *this);
    // The slot owns the model; this list only refers to it, in the order of adding.
    m_allModel.push_back(slot.get());
    SetModelDirty(modelType);
}

void ActorDisplayCmpt3D::MarkModelDirty() {
    m_modelDirty = true;
    RequestOnceUpdate();
}

void ActorDisplayCmpt3D::SetModelDirty(ModelType modelType) {
    const auto& model = m_actorModels[static_cast<std::size_t>(modelType)];
    // An id may be set before its model is added, since AddModel marks the new model dirty itself.
    if (!model) return;
    model->MarkDirty();
    MarkModelDirty();
}

void ActorDisplayCmpt3D::OnVisibleChg() {
    for (const auto& model : m_allModel) model->MarkDirty();
    MarkModelDirty();
}

void ActorDisplayCmpt3D::OnUpdate() {
    // Cleared before the models are checked, so a mark set during the checks is not wiped out.
    if (!std::exchange(m_modelDirty, false)) return;
    for (std::size_t i = 0; i < m_allModel.size(); ++i) m_allModel[i]->CheckDirty();
}

void ActorDisplayCmpt3D::ModelCreate(ModelType modelType, engine::Ref<engine::Node> go) {
    // The models hear of it before the actor's listeners do.
    for (const auto& model : m_allModel) model->OnModelCreate(modelType, go);
    ActorEventHelper::SendModelCreated(OwnActor(), modelType);
}
void ActorDisplayCmpt3D::ModelDestroy(ModelType modelType) {
    for (const auto& model : m_allModel) model->OnModelDestroy(modelType);
    ActorEventHelper::SendModelDestroy(OwnActor(), modelType);
}

engine::Ref<engine::Node> ActorDisplayCmpt3D::GetModelGo(ModelType modelType) const {
    const auto& model = m_actorModels[static_cast<std::size_t>(modelType)];
    return model ? model->GetNode() : nullptr;
}

void ActorDisplayCmpt3D::OnDestroy() {
    // All models are destroyed while the list and the slots are still whole, because ModelDestroy
    // walks the list. The references go next, and their owners last.
    for (auto& model : m_actorModels)
        if (model) model->DestroyModel();
    m_allModel.clear();
    for (auto& model : m_actorModels) model.reset();
}
