/*
 * Builds a figure's node and components and gives it a model and a colour. UpdateDisplayInfo
 * writes through m_display, so CreateNewModel has to run first, which the constructor sees to.
 */
#include "UIActorModel.h"

#include "ShaderSelector.h"
#include "battle/ActorAnimator.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/ActorEventHelper.h"
#include "battle/HeroConfigMgr.h"
#include "core/VyxUtil.h"

void UIActorModel::CreateNewModel(engine::Ref<engine::Node> parent) {
    if (m_goModel) {
        // The components go before the node they were added for is destroyed.
        RemoveCmpt<ActorDisplayCmpt3D>();
        RemoveCmpt<ActorAnimator>();
        RemoveCmpt<ShaderSelector>();
        VyxUtil::SafeDestroy(m_goModel);
    }
    m_goModel = engine::Node::Create("Model", parent);
    m_display = AddCmpt<ActorDisplayCmpt3D>();
    m_animator = AddCmpt<ActorAnimator>();
    m_display->AddModel(ModelType::MainModelType, false);
    AddCmpt<ShaderSelector>()->Init(true);
}

void UIActorModel::UpdateDisplayInfo(std::int32_t heroID, std::int32_t sexType, std::int32_t color) {
    m_actorResID = heroID ? heroID : HeroConfigMgr::GetDefaultHeroID(sexType);
    UpdateDisplayInfo(static_cast<std::uint32_t>(HeroConfigMgr::Instance().GetHeroModelID(m_actorResID, sexType)), color);
}

void UIActorModel::UpdateDisplayInfo(std::uint32_t modelId, std::int32_t color) {
    ActorDisplayInfo& info = m_display->DisplayInfo();
    // Has to be worked out before the info is overwritten. Colour 1 to 2 on the same model sends
    // the event; a change of model does not, even if the colour changes with it.
    const bool recolor = info.ColorID() != color && info.ModelId() == modelId;
    info.SetPlayerDisplay(modelId);
    info.SetColorID(color);
    if (recolor) Event().SendEvent<ActorEventType::ActorColorChg>();
}
