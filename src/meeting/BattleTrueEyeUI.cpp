/*
 * Shows the pictures of the security cameras in four views for as long as the player looks.
 * Opening reports the mirror as in use, and closing releases it and shuts the cameras. In between,
 * each change of task data runs UpdatePage, which fills the views again or darkens them.
 */
#include "BattleTrueEyeUI.h"

#include "BattleTrueEyeUIItem.h"
#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleClient.h"
#include "battle/BattleContext.h"
#include "battle/EventSys.h"
#include "battle/SecurityCamMgr.h"
#include "engine/Button.h"
#include "events/ITaskLogicEvent.h"
#include "resources/MapObjects.h"
#include "tasks/TaskNetMgr.h"

static const RegisterWindow<BattleTrueEyeUI> registered;

namespace {

// The first mirror: who looks into one uses it.
std::uint32_t Mirror() { return static_cast<std::uint32_t>(ActorManager::Instance().GetNpcIDByType(ResDef::CheckCameraFunc)); }

}  // namespace

void BattleTrueEyeUI::BindMemberProperty() {
    BindClick("m_btnClose", &BattleTrueEyeUI::Close);
    // The order here decides which camera a view gets: the first camera goes to m_itemView1.
    for (const char* view : {"m_itemView1", "m_itemView2", "m_itemView3", "m_itemView4"}) m_itemList.push_back(CreateWidget<BattleTrueEyeUIItem>(view));
}
void BattleTrueEyeUI::RegisterEvent() { AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &BattleTrueEyeUI::UpdatePage}); }

void BattleTrueEyeUI::OnCreate() {
    TaskNetMgr::Instance().PressMiniGameReq(Mirror());
    UpdatePage();
}
void BattleTrueEyeUI::OnDestroy() {
    if (BattleClient::Instance().IsEntered()) TaskNetMgr::Instance().ReleaseMiniGameReq(Mirror());  // else the match is over
    const auto battle = BattleContext::CurBattle();
    // Done even when no release is sent, as long as there is still a battle with cameras.
    if (battle && battle->SecurityCamMgr()) battle->SecurityCamMgr()->CloseSecurityCam();
}

void BattleTrueEyeUI::UpdatePage() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    // Counts the views in use. Three cameras fill views 0 to 2 and the last loop darkens view 3;
    // of six cameras only the first four are shown. During the urgent event it stays 0, so all
    // four go dark.
    std::size_t seen = 0;
    if (!battle->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_MEMORY_BALL)) {
        battle->SecurityCamMgr()->ShowSecurityCam();
        for (const RendererTextureInfo& camera : battle->SecurityCamMgr()->GetAllCameraTexture())
            if (seen < m_itemList.size()) m_itemList[seen++]->SetView(camera.m_texture);
    }
    for (; seen < m_itemList.size(); ++seen) m_itemList[seen]->SetViewHideState(true);
}
