/*
 * Keeps one figure in step with what its actor should look like. A mark makes `CheckDirty` ask the
 * subclass for a path; `DoCreateModel` compares it with `m_curResPath` and starts a load, and
 * `OnModelGoLoaded` swaps the figures and informs the display component. An empty path removes the
 * figure, so hiding an actor drops its models.
 */
#include "ActorModelInterface.h"

#include "ActorDisplayCmpt3D.h"
#include "GameActor.h"
#include "core/VyxUtil.h"
#include "engine/Animator.h"
#include "resources/DResources.h"
#include "ui/DynamicAnimResMgr.h"

void ActorModelInterface::CheckDirty() {
    // The mark is cleared before the work, so one set during the work survives until the next
    // check.
    if (!std::exchange(m_isDirty, false)) return;
    DoCreateModel(GetModelResPath());
}

// The old one is seen until the new one is there.
void ActorModelInterface::DoCreateModel(const std::string& resPath) {
    if (resPath.empty()) return DestroyModel();
    // The path is kept while loading and after a failure too, so repeated marks neither restart a
    // load nor retry a missing resource.
    if (resPath == m_curResPath) return;
    m_curResPath = resPath;
    m_loadModelOper.Begin();
    m_isLoading = true;
    const GoRef parent = m_ownActor.ModelTrans();
    // With nothing on show there is no old figure to bridge the wait, so the new one is loaded at
    // once.
    if (m_go) DResources::AllocNodeAsync(resPath, {this, &ActorModelInterface::OnModelGoLoaded}, parent, &m_loadModelOper);
    else OnModelGoLoaded(DResources::AllocNode(resPath, parent));
}

void ActorModelInterface::OnModelGoLoaded(engine::Ref<engine::Node> go) {
    // `DestroyModel` clears the path, so it is saved and put back; `ActorMainModel::OnModelCreate`
    // builds its clip resource name from it.
    const std::string resPath = m_curResPath;
    DestroyModel();
    m_curResPath = resPath;
    if (!go) return DLogger::Error("load actor model failed: {0}", resPath);
    m_go = go;
    go->SetLocalPosition({});  // one that is used again still stands where it stood
    go->SetRotation({});       // whatever turned parent it stands below
    if (const auto config = m_display.DisplayInfo().ModelConfig()) go->SetLocalScale({config->Scale, config->Scale, config->Scale});
    m_display.ModelCreate(GetModelType(), go);
}

void ActorModelInterface::DestroyModel() {
    m_loadModelOper.Cancel();
    m_isLoading = false;
    m_curResPath.clear();
    if (!m_go) return;
    // `m_go` is emptied before the node is destroyed, so `GetNode()` never hands out the dying
    // one.
    VyxUtil::SafeDestroy(std::exchange(m_go, nullptr), true);
    m_display.ModelDestroy(GetModelType());
}

std::string ActorMainModel::GetModelResPath() const {
    const auto config = m_display.DisplayInfo().ModelConfig();
    return config && m_ownActor.Visible() ? config->ModelFile : "";
}

void ActorMainModel::OnModelCreate(ModelType modelType, engine::Ref<engine::Node> go) {
    // This is called for every model of the actor, and the shadow must not touch the animator.
    if (modelType != GetModelType()) return;
    const engine::Ref<engine::Animator> animator = go->GetInChildren<engine::Animator>();
    const auto extra = animator ? DynamicAnimResMgr::Instance().LoadRes(m_curResPath + "_extra_anim") : nullptr;
    if (!extra) return;
    std::map<std::string, engine::AnimationClip> overrides;
    // The clip's name is the key that decides which one it replaces. Of two clips with the same
    // name the first counts.
    for (const engine::AnimationClip& clip : extra->m_clips) overrides.emplace(clip.name, clip);
    animator->SetOverrides(std::move(overrides));
}

std::string ActorShadowModel::GetModelResPath() const { return m_ownActor.Visible() && !m_ownActor.IsDead() ? "Actor/actorShadow" : ""; }
