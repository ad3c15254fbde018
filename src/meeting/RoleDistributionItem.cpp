/*
 * Shows one player of a line-up with his name, a mark if he is the local player, and his model
 * with its pet. The model widget is made once in BindMemberProperty, so Init can be called again
 * to show somebody else in the same place.
 */
#include "RoleDistributionItem.h"

#include "battle/BattlePlayerInfo.h"
#include "battle/HeroConfigMgr.h"
#include "battle/UIActorWidget.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "resources/ModelConfigMgr.h"

void RoleDistributionItem::ScriptGenerator() {
    Bind(m_tfPlayer, "m_tfPlayer");
    Bind(m_tfModel, "m_tfPlayer/m_tfModel");
    Bind(m_textName, "m_tfPlayer/m_goName/m_textName");
    Bind(m_goSelf, "m_tfPlayer/m_goName/m_goSelf");
}
void RoleDistributionItem::BindMemberProperty() { m_playerModelWidget = CreateWidget<UIActorWidget>(m_tfModel); }

void RoleDistributionItem::Init(const Ref<BattlePlayerInfo>& info, std::int32_t index) {
    // Without a player the item hides, and a later call with one brings it back.
    Show(static_cast<bool>(info));
    if (!info) return;
    constexpr float kScale = 500, kScaleOfUnknown = 250;
    m_textName->SetText(info->m_baseShowData.RoleName);
    const auto self = DataCenterSys::Instance().CurPlayerData();
    m_goSelf->SetActive(self && self->roleid == info->m_uin.Uin);

    const std::int32_t sex = info->m_baseShowData.Sex;
    m_playerModelWidget->UpdatePlayerModel(info->m_resID, sex, info->m_color);
    m_playerModelWidget->UpdatePetModel(info->m_petID, info->m_color);
    m_playerModelWidget->CheckSortingLayer(1);
    const auto modelId = static_cast<std::uint32_t>(HeroConfigMgr::Instance().GetHeroModelID(info->m_resID, sex));
    const auto model = ModelConfigMgr::Instance().GetModelConfig(modelId);
    // A ScaleUI of 0.8 gives 400; a model without a config gets 250.
    m_playerModelWidget->ChangeScale(model ? model->ScaleUI * kScale : kScaleOfUnknown);

    // Neighbours are staggered: index 2 stands at 30 with depth 0, index 3 at -30 with depth -100.
    // The pet's depth is 50 less in both cases, -50 and -150.
    const bool isLower = index % 2 != 0;
    const float depth = isLower ? -100 : 0;
    m_tfPlayer->SetAnchoredPosition({0, isLower ? -30.f : 30.f});
    m_playerModelWidget->ChangeLocalPos(0, -200, depth);
    m_playerModelWidget->ChangeLocalPetPos(-215, -200, depth - 50);  // the lantern hangs on the other side
}
