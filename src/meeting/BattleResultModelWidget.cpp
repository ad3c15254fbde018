/*
 * Shows one player as a figure with a pet, a head, a name and a button for a like. UpdateModel
 * fills all of it and stores the player's id, which the button later sends. UpdateShowWin only
 * switches the animation of the figure that UpdateModel has set up.
 */
#include "BattleResultModelWidget.h"

#include "battle/ActorAnimator.h"
#include "battle/AnimatorParamDefine.h"
#include "battle/UIActorWidget.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "progression/PlayerHeadItem.h"
#include "progression/SettingNetMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void BattleResultModelWidget::ScriptGenerator() {
    Bind(m_tfModelNode, "m_tfModelNode");
    Bind(m_tfHeadIcon, "m_tfInfoNode/m_tfHeadIcon");
    Bind(m_tfMvp, "m_tfInfoNode/m_tfMvp");
    Bind(m_textPlayerName, "m_tfInfoNode/m_textPlayerName");
    BindClick(m_btnThumbUp, "m_tfInfoNode/m_btnThumbUp", &BattleResultModelWidget::OnClickThumbUpBtn);
    Bind(m_imgThumbUp, "m_tfInfoNode/m_btnThumbUp/m_imgThumbUp");
}

void BattleResultModelWidget::BindMemberProperty() {
    // Both widgets hang on nodes that ScriptGenerator has bound, so that has to run before this.
    m_actorWidget = CreateWidget<UIActorWidget>(m_tfModelNode);
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHeadIcon);
}

void BattleResultModelWidget::UpdateModel(const net::CSBattlePlayerData& player, float scale) {
    const net::CSRoleBaseShowData& card = player.RoleBaseShowData;
    m_uin = card.Uin;
    m_playerHeadItem->SetValue(card);
    m_tfMvp->SetActive(player.IsMvp);
    ShowName(player);

    m_actorWidget->UpdatePlayerModel(player.ActorResId, card.Sex, player.Color);
    m_actorWidget->UpdatePetModel(card.PetID, player.Color);
    m_actorWidget->CheckSortingLayer(0);
    m_actorWidget->node()->SetLocalScale({scale, scale, scale});
    m_actorWidget->ChangeLocalPos(0, 0, 0);
    m_actorWidget->ChangeLocalPetPos(-95, 0, -150);  // the lantern hangs on the other side

    const auto self = DataCenterSys::Instance().CurPlayerData();
    // Nobody can like himself. As long as the own player data is missing the button stays visible.
    m_btnThumbUp->Owner().SetActive(!self || self->roleid != m_uin);
    // Puts back the unclicked picture, as the widget may have shown another player before.
    DSpriteHelper::SetSprite(m_imgThumbUp, "js_icon_dianzan");
}

void BattleResultModelWidget::ShowName(const net::CSBattlePlayerData& player) {
    m_textPlayerName->SetText(player.RoleBaseShowData.RoleName);
    // The order decides the colour: the best player gets the MVP colour even with a VIP level, a
    // VIP comes next, and only the rest are coloured by side.
    if (!player.IsMvp && player.RoleBaseShowData.VIPLevel) return UICommonCfg::SetVipNameColor(m_textPlayerName, false, true, false);
    m_textPlayerName->SetColor(UICommonCfg::ParseColor(player.IsMvp ? "FFFD2B" : player.BattleSide == net::CS_PLAYER_SIDE_WOLF ? "ED434F" : "D4FAF7"));
}

void BattleResultModelWidget::UpdateShowWin() {
    m_actorWidget->CurActorModel()->Animator()->SetInteger(AnimatorParamDefine::UIShow, static_cast<std::int32_t>(ActorUIShow::Winner));
}

void BattleResultModelWidget::OnClickThumbUpBtn() {
    SettingNetMgr::Instance().GiveLikeReq(m_uin);
    // The picture changes at once, without waiting for an answer to the request.
    DSpriteHelper::SetSprite(m_imgThumbUp, "js_icon_dianzan_clicke");
}
