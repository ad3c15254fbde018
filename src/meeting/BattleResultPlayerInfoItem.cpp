/*
 * Fills the result card of one player and handles what is done on it. Init copies the player's
 * data, works out whether it is the own card, and then fills name, voice, score and deeds from
 * that copy. Later changes come as UI events: talk events light or darken the voice sign, and a
 * selection event changes what the single button does. The button's click handler branches on that
 * stored type, so picture and action both follow m_curShowBtnType.
 */
#include "BattleResultPlayerInfoItem.h"

#include "MicItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/Float2StringWrap.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "match/MicFrames.h"
#include "progression/PlayerHeadItem.h"
#include "progression/PlayerSortItem.h"
#include "progression/SettingNetMgr.h"
#include "protocol/Friends.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/PlayerOperatorParam.h"
#include "social/ReportPlayerParam.h"
#include "social/SendGiftUI.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

void BattleResultPlayerInfoItem::ScriptGenerator() {
    Bind(m_goWolf, "m_goWolf");
    Bind(m_goSelf, "m_goSelf");
    Bind(m_goVoiceNode, "m_goVoiceNode");
    Bind(m_goWin, "m_goWin");
    Bind(m_imgSex, "m_imgSex");
    Bind(m_textPlayerName, "m_textPlayerName");
    Bind(m_tfHeadItem, "m_tfHeadItem");
    BindClick(m_btnCommunication, "m_btnCommunication", &BattleResultPlayerInfoItem::OnClickCommunicationBtn);
    Bind(m_imgCommunication, "m_btnCommunication/m_imgCommunication");
    Bind(m_goOut, "m_goOut");
    Bind(m_tfMvp, "m_goOut/m_tfMvp");
    Bind(m_textOut, "m_goOut/m_textOut");
    Bind(m_textRun, "m_goOut/m_textRun");
    Bind(m_textKillNumTitle, "m_textKillNumTitle");
    Bind(m_textKillNum, "m_textKillNum");
    Bind(m_textBreakNumTitle, "m_textBreakNumTitle");
    Bind(m_textBreakNum, "m_textBreakNum");
    Bind(m_imgScore, "m_imgScore");
    Bind(m_textScore, "m_textScore");
    Bind(m_goShield, "m_goShield");
}

void BattleResultPlayerInfoItem::BindMemberProperty() {
    // Needs the nodes bound by ScriptGenerator. Init uses both widgets at once, so they have to
    // exist before it is called.
    m_headItem = CreateWidgetByType<PlayerHeadItem>(m_tfHeadItem);
    m_headItem->BinkAction({this, &BattleResultPlayerInfoItem::OnClickHead});
    m_playerSortItem = CreateWidget<PlayerSortItem>("m_itemPlayerSort");
}

void BattleResultPlayerInfoItem::RegisterEvent() {
    // These events reach the cards of all players, so the handlers for a single speaker compare
    // the id with their own. The other three apply to every card alike.
    AddUIEvent(IBattleUI_Event::PlayerStartTalk, {this, &BattleResultPlayerInfoItem::PlayerStartTalk});
    AddUIEvent(IBattleUI_Event::PlayerOverTalk, {this, &BattleResultPlayerInfoItem::PlayerOverTalk});
    AddUIEvent(IBattleUI_Event::StopAllPlayerTalk, {this, &BattleResultPlayerInfoItem::StopAllPlayerTalk});
    AddUIEvent(IBattleUI_Event::SelectBattleResultBtnType, {this, &BattleResultPlayerInfoItem::SelectBattleResultBtnType});
    AddUIEvent(IBattleUI_Event::RefreshPlayerVoiceState, {this, &BattleResultPlayerInfoItem::InitShieldVoice});
}

void BattleResultPlayerInfoItem::Init(const net::CSBattlePlayerData& player, bool win) {
    // A copy, because the click handlers read it long after the caller's notification may be gone.
    m_battlePlayerData = player;
    m_roleID = player.UinInfo.Uin;
    const auto self = DataCenterSys::Instance().CurPlayerData();
    // The steps below rely on m_roleID and m_isSelf, so both are set before anything is shown.
    m_isSelf = self && self->roleid == m_roleID;
    const net::CSRoleBaseShowData& card = player.RoleBaseShowData;
    m_headItem->SetValue(card);
    m_headItem->ActiveSex(false);
    DSpriteHelper::SetSprite(m_imgSex, UICommonCfg::GetSexIcon(card.Sex));
    m_goSelf->SetActive(m_isSelf);
    m_goWin->SetActive(win);
    const auto battle = BattleContext::CurBattle();
    // The index is raised by one for display. Without a current battle the number is 1.
    m_playerSortItem->Init((battle ? battle->GetPlayerSortIdx(m_roleID) : 0) + 1, player.Color);
    m_playerSortItem->ActiveNum(true);

    ShowName();
    InitVoiceNode();
    ShowScore();
    ShowDeeds();
    m_tfMvp->SetActive(player.IsMvp);
    // Someone who died and then left gets only the second label, never both.
    m_textOut->Owner().SetActive(player.IsDied && !player.IsLeaveRoom);  // both have no room beside the trophy
    m_textRun->Owner().SetActive(player.IsLeaveRoom);
    // The button starts out as the friend button. This hides it on the own card and for those who
    // are friends already.
    SelectBattleResultBtnType(BattleResultShowBtnType::AddFriend);
}

void BattleResultPlayerInfoItem::ShowName() {
    const net::CSRoleBaseShowData& card = m_battlePlayerData.RoleBaseShowData;
    m_textPlayerName->SetText(card.RoleName);
    // The VIP colour takes the place of the side colour, so a VIP's name does not tell his side;
    // m_goWolf still does.
    if (card.VIPLevel) UICommonCfg::SetVipNameColor(m_textPlayerName, false, true, false);
    else m_textPlayerName->SetColor(UICommonCfg::ParseColor(m_battlePlayerData.BattleSide == net::CS_PLAYER_SIDE_CIVILIAN ? "C9E5FF" : "ED434F"));
}

void BattleResultPlayerInfoItem::ShowScore() {
    const bool isMvp = m_battlePlayerData.IsMvp;
    m_textScore->SetText(Float2StringWrap::FormatFloat(m_battlePlayerData.Score, 1));
    m_textScore->SetColor(UICommonCfg::ParseColor(isMvp ? "FFFD2B" : "D4FAF7"));
    DSpriteHelper::SetSprite(m_imgScore, isMvp ? "js_icon_yellowstar" : "js_icon_bluestar");
}

// The same two pairs of labels serve both sides. A wolf's card shows sabotages and knockouts, a
// civilian's card finished tasks and the share of right votes. The detail data has a part for each
// side, and only the one that fits BattleSide is read.
void BattleResultPlayerInfoItem::ShowDeeds() {
    constexpr std::int32_t kTextSabotages = 20540007, kTextKnockouts = 20540008, kTextTasks = 20540009, kTextRightVotes = 20540010;
    const auto text = [](std::int32_t id) { return TextConfigMgr::Instance().GetText(id); };
    const bool isWolf = m_battlePlayerData.BattleSide == net::CS_PLAYER_SIDE_WOLF;
    const auto& detail = m_battlePlayerData.DetailData;
    m_goWolf->SetActive(isWolf);
    m_textBreakNumTitle->SetText(text(isWolf ? kTextSabotages : kTextTasks));
    m_textKillNumTitle->SetText(text(isWolf ? kTextKnockouts : kTextRightVotes));
    m_textBreakNum->SetText(std::to_string(isWolf ? detail.WolfData.TriggleEventNum : detail.CivilianData.FinTaskNum));
    // The vote rate is a fraction, so 0.75 becomes "75%".
    m_textKillNum->SetText(isWolf ? std::to_string(detail.WolfData.KillNum) : Float2StringWrap::FormatFloat(detail.CivilianData.VoteSuccRate * 100, 0) + "%");
}

// ---- voices

void BattleResultPlayerInfoItem::InitVoiceNode() {
    const MicFrames icon = MicFrames::Of(m_battlePlayerData.RoleBaseShowData.MicIcon);
    // Without pictures no mic widget is made, which is why SetSpeaking has to test for it. A
    // second Init uses the existing widget again.
    if (!icon.sprites.empty()) {
        if (!m_micItem) m_micItem = CreateWidget<MicItem>(m_goVoiceNode);
        m_micItem->Init(icon.sprites, icon.frameTime, true);
        m_micItem->SetScale(0.75f);
    }
    // Comes after the mic widget is made, so that its state is reset together with the node.
    SetSpeaking(false);
    InitShieldVoice();
}
// Runs from Init and again on each RefreshPlayerVoiceState event, so the sign follows a change
// made elsewhere.
void BattleResultPlayerInfoItem::InitShieldVoice() { m_goShield->SetActive(RealTimeTalkMgr::Instance().IsShieldPlayerVoice(m_roleID)); }

void BattleResultPlayerInfoItem::SetSpeaking(bool speaking) {
    m_goVoiceNode->SetActive(speaking);
    if (m_micItem) m_micItem->state = speaking;
}
void BattleResultPlayerInfoItem::PlayerStartTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    // The speaker is matched by uin alone; the other two arguments are not used.
    if (uin == m_roleID) SetSpeaking(true);
}
void BattleResultPlayerInfoItem::PlayerOverTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    if (uin == m_roleID) SetSpeaking(false);
}

// ---- what one can do with the player

void BattleResultPlayerInfoItem::SelectBattleResultBtnType(BattleResultShowBtnType type) {
    m_curShowBtnType = type;
    const bool isFriend = type == BattleResultShowBtnType::AddFriend && FriendMgr::Instance().IsFriend(m_roleID);
    // The own card never has the button. A friend's card lacks it only in the AddFriend mode and
    // gets it back when, for example, ThumbUp is selected.
    m_btnCommunication->Owner().SetActive(!m_isSelf && !isFriend);
    // Types clicked earlier keep their clicked picture when the selection comes back to them.
    DSpriteHelper::SetSprite(m_imgCommunication, UICommonCfg::GetCommunicationClickImg(type, m_clicked.contains(type)));
}

void BattleResultPlayerInfoItem::OnClickHead() {
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = m_roleID;
    param->m_name = m_battlePlayerData.RoleBaseShowData.RoleName;
    param->m_operatorType = PlayerOperator::BattleResult;
    param->m_baseData = m_battlePlayerData.RoleBaseShowData;
    // Hands over the place of the head along with the player's data.
    param->m_pos = m_tfHeadItem->Position();
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}

void BattleResultPlayerInfoItem::OnClickCommunicationBtn() {
    // Recorded per type, so a click on ThumbUp leaves the pictures of Flower and Report as they
    // were.
    m_clicked.insert(m_curShowBtnType);
    DSpriteHelper::SetSprite(m_imgCommunication, UICommonCfg::GetCommunicationClickImg(m_curShowBtnType, true));
    const net::CSRoleBaseShowData& card = m_battlePlayerData.RoleBaseShowData;
    switch (m_curShowBtnType) {
        case BattleResultShowBtnType::AddFriend:
            // The check for the open function runs first, even if the id is 0; a request goes out
            // only if both hold.
            if (FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_MAIN_FRIEND, true) && m_roleID)
                FriendNetMsgMgr::Instance().FriendAddReq(m_roleID, net::FRIEND_APPLY_TYPE_GAME);
            break;
        case BattleResultShowBtnType::ThumbUp:
            // An id of 0 stands for no player here, so nothing is sent.
            if (m_roleID) SettingNetMgr::Instance().GiveLikeReq(m_roleID);
            break;
        case BattleResultShowBtnType::Flower:
            // The window is filled only if ShowWindow gave one back.
            if (const auto gifts = UISys::Mgr().ShowWindow<SendGiftUI>()) gifts->Init(card);
            break;
        case BattleResultShowBtnType::Report:
            GameEvent::Get<ICommUI>()->ReportPlayer(std::make_shared<ReportPlayerParam>(static_cast<std::int32_t>(m_roleID), card.RoleName), true);
            break;
        // Not an action; it is listed so that the switch names this value too.
        case BattleResultShowBtnType::Max: break;
    }
}
