/*
 * Shows a figure and an optional pet in a window, each as a UIActorModel under its own root node.
 * OnCreate finds or makes the roots and then the actors, so the update methods need it to have
 * run. Finished models are announced by the ModelCreated event, on which OnModelCreate sets their
 * layer and starts the idle pose. The pet's actor exists only where there is a pet root, so the
 * methods that touch it check for that first.
 */
#include "UIActorWidget.h"

#include "battle/ActorAnimator.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/BattleContext.h"
#include "battle/GameLayer.h"
#include "core/VyxUtil.h"
#include "login/DataCenterSys.h"
#include "ui/UIActorCameraMgr.h"
#include "ui/UIManager.h"

static constexpr float kPetPart = 0.4f;  // of its master's scale: it hides nobody

void UIActorWidget::OnCreate() {
    m_modelRootTrans = FindChild("UIModelRoot");
    m_petModelRootTrans = FindChild("UIPetRoot");
    if (!m_modelRootTrans) {
        m_modelRootTrans = MakeRoot();
        // Must come before MakeActor multiplies the figure's root by m_curScale, since the pet's
        // root gets the same factor in its own MakeActor call.
        if (m_petModelRootTrans) m_petModelRootTrans->SetLocalScale(m_modelRootTrans->LocalScale() * kPetPart);
    }
    CheckSortingLayer(1);  // farther away than the window, yet before it
    m_uiActor = MakeActor(m_modelRootTrans, 300);
    UIMgr()->ActorCameraMgr().RegUIActorModel(this);
    if (!m_petModelRootTrans) return;
    m_uiPetActor = MakeActor(m_petModelRootTrans, 200);
    m_petModelRootTrans->SetActive(false);
}

UIBase::Ref<engine::Node> UIActorWidget::MakeRoot() {
    constexpr float kFigureHeight = 1.15f;  // map units
    const Ref<Node> root = Node::Create("UIModelRoot", m_go);
    // m_curScale is divided out here because MakeActor multiplies it back in: a height of 1150
    // gives 1150 / 1.15 / 500 = 2, then 2 * 500 = 1000 canvas units per map unit, and 1.15 of
    // those fill the height.
    const float scale = m_go->Height() / kFigureHeight / m_curScale;
    root->SetLocalScale({scale, scale, scale});
    root->SetLocalPosition({0, m_go->LocalRect().y, 0});
    return root;
}

engine::Own<UIActorModel> UIActorWidget::MakeActor(const Ref<Node>& root, float depth) {
    const engine::Vec3 place = root->LocalPosition();
    root->SetLocalPosition({place.x, place.y, depth});
    root->SetLocalScale(root->LocalScale() * m_curScale);
    root->SetLocalEuler({0, 180, 0});
    auto actor = engine::Make<UIActorModel>(root);
    actor->Event().AddEventListener<ActorEventType::ModelCreated>({this, &UIActorWidget::OnModelCreate}, this);
    return actor;
}

void UIActorWidget::OnDestroy() {
    for (const auto& actor : {m_uiActor.get(), m_uiPetActor.get()}) {
        if (!actor) continue;
        actor->Event().RemoveAllListenerByOwner(this);
        actor->Destroy();
    }
    UIMgr()->ActorCameraMgr().UnRegUIActorModel(this);
}

void UIActorWidget::OnUpdate() {
    for (const auto& actor : {m_uiActor.get(), m_uiPetActor.get()})
        if (actor && !actor->IsDestroyed()) actor->Display()->OnUpdate();
}

void UIActorWidget::OnModelCreate(ModelType modelType) {
    // The event does not say which actor raised it, so both are put on the layer.
    for (const auto& actor : {m_uiActor.get(), m_uiPetActor.get()})
        if (actor) VyxUtil::SetLayer(actor->Display()->GetModelGo(modelType), GameLayer::UIActorLayer);
    if (modelType == ModelType::MainModelType) RefreshAnim();
    ResetSortingLayer();
}

void UIActorWidget::RefreshAnim() {
    if (NeedPlayUIIdle && m_uiActor) m_uiActor->Animator()->SetBool(AnimatorParamDefine::UIIdle, true);
}

void UIActorWidget::CreateNewModel() {
    m_uiActor->Event().RemoveAllListenerByOwner(this);
    m_uiActor->CreateNewModel(m_modelRootTrans);
    m_uiActor->Event().AddEventListener<ActorEventType::ModelCreated>({this, &UIActorWidget::OnModelCreate}, this);  // behind the figure's own
}

void UIActorWidget::UpdatePetModel(std::int32_t petID, std::int32_t color) {
    constexpr std::int32_t kMan = 1;
    if (!m_petModelRootTrans) return;
    // An id of 0 or less only hides the root; the pet's actor keeps what it showed last.
    m_petModelRootTrans->SetActive(petID > 0);
    if (petID > 0) m_uiPetActor->UpdateDisplayInfo(petID, kMan, color);
}

void UIActorWidget::UpdateMainPlayerModel() {
    if (const Ref<GameActor> actor = BattleContext::CtrlActor()) {
        const ActorDisplaySource& source = actor->Display()->DisplayInfo().Source();
        return UpdatePlayerModel(source.m_modelID, source.m_colorID);
    }
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    UpdatePlayerModel(static_cast<std::int32_t>(player->FashionData().GetCurWearFashionId()), player->Sex, 0);
    UpdatePetModel(static_cast<std::int32_t>(player->FashionData().GetCurWearPetID()), 0);
}

void UIActorWidget::Turn(float degrees) {
    // The turn adds to the present direction: two calls with 30 make 60.
    if (const Ref<Node> model = GoModel()) model->SetForward(engine::Quat::Euler({0, degrees, 0}) * model->Forward());
}

void UIActorWidget::ChangeScale(float scale) {
    m_curScale = scale;
    // Replaces the root's scale instead of multiplying it: 600 gives the figure 600 and the pet
    // 600 * 0.4 = 240.
    m_modelRootTrans->SetLocalScale({scale, scale, scale});
    if (m_petModelRootTrans) m_petModelRootTrans->SetLocalScale(m_modelRootTrans->LocalScale() * kPetPart);
}
