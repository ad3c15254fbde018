/*
 * Draws a player's card, one's own or another's, and turns its buttons into requests and windows.
 * An event decides whose card it is: InitPersonPageByOther stores the player, and without one
 * Role() falls back to one's own data. InitData then asks for likes and gifts and calls
 * ShowPersonInfo, which fills in the parts; later events redraw the whole card or just the part
 * they concern. The drawing and click methods choose their branch by m_otherPlayerData, so it has
 * to be set before InitData runs.
 */
#include "PersonMainPage.h"

#include "DivisionDataMgr.h"
#include "DivisionStarNode.h"
#include "HeadIconEnlargeUI.h"
#include "PlayerHeadItem.h"
#include "SettingNetMgr.h"
#include "battle/ActorHelper.h"
#include "battle/UIActorWidget.h"
#include "core/TextConfigMgr.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Slider.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "events/ICreditUI.h"
#include "events/IFriendUI.h"
#include "events/IHeadSettingUI.h"
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "login/PlayerLevelConfigMgr.h"
#include "resources/ItemConfigMgr.h"
#include "social/ChatSys.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/ReportPlayerParam.h"
#include "social/SendGiftUI.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"
#include "ui/UIDragListener.h"
#include "ui/UISys.h"

namespace {

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

// Shared by the clicks that add, delete, block and unblock, so these depend on the same feature
// being open.
bool AreFriendsOpen() { return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_MAIN_FRIEND, true); }

// Opens a question with two buttons and returns at once; the handler runs later, if the player
// confirms.
void AskFirst(std::int32_t title, std::int32_t question, engine::Handler<> confirmed) {
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = Text(title);
    param->m_content = Text(question);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    // Slot 1 goes with the second icon, the blue button. Slot 0, the red one, gets no action here.
    param->m_arrBtnAction[1] = std::move(confirmed);
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}

}  // namespace

void PersonMainPage::ScriptGenerator() {
    Bind(m_tfModel, "m_tfModel");
    Bind(m_tfHead, "m_tfHead");
    Bind(m_textLevel, "m_textLevel");
    Bind(m_textName, "Names/m_textName");
    Bind(m_textAlias, "Names/m_textAlias");
    Bind(m_textID, "Names/ID/m_textID");
    BindClick(m_btnRename, "m_btnRename", &PersonMainPage::OnClickRename);
    Bind(m_sliderLevel, "m_sliderLevel");
    Bind(m_textExp, "m_textExp");
    Bind(m_textSign, "m_textSign");
    Bind(m_imgDivision, "Division/m_imgDivision");
    Bind(m_textDivision, "Division/m_textDivision");
    Bind(m_textStar, "Division/m_textStar");
    BindClick("Fame/m_btnCredit", &PersonMainPage::OnClickCredit);
    Bind(m_imgCredit, "Fame/m_btnCredit/m_imgCredit");
    Bind(m_textCredit, "Fame/m_btnCredit/m_textCredit");
    BindClick("Fame/m_btnLike", &PersonMainPage::OnClickLike);
    Bind(m_textLike, "Fame/m_btnLike/m_textLike");
    BindClick("Fame/m_btnFlower", &PersonMainPage::OnClickFlower);
    Bind(m_textCharm, "Fame/m_btnFlower/m_textCharm");
    Bind(m_tfSelfBtn, "m_tfSelfBtn");
    BindClick("m_tfSelfBtn/m_btnHead", &PersonMainPage::OnClickHeadSetting);
    BindClick("m_tfSelfBtn/m_btnSign", &PersonMainPage::OnClickSign);
    Bind(m_tfOtherBtn, "m_tfOtherBtn");
    BindClick(m_btnAddFriend, "m_tfOtherBtn/m_btnAddFriend", &PersonMainPage::OnClickAddFriend);
    BindClick(m_btnDelFriend, "m_tfOtherBtn/m_btnDelFriend", &PersonMainPage::OnClickDelFriend);
    BindClick("m_tfOtherBtn/m_btnChat", &PersonMainPage::OnClickChat);
    BindClick("m_tfOtherBtn/m_btnSendGift", &PersonMainPage::OnClickSendGift);
    BindClick(m_btnAddBlack, "m_tfOtherBtn/m_btnAddBlack", &PersonMainPage::OnClickAddBlack);
    BindClick(m_btnDelBlack, "m_tfOtherBtn/m_btnDelBlack", &PersonMainPage::OnClickDelBlack);
    BindClick("m_tfOtherBtn/m_btnReport", &PersonMainPage::OnClickReport);
}

void PersonMainPage::BindMemberProperty() {
    m_divisionStarNode = CreateWidget<DivisionStarNode>("Division/m_tfDivisionStar");
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
    m_playerHeadItem->BinkAction({this, &PersonMainPage::OnClickHead});
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_tfModel);
    // The listener sits on the page's own node, not on the model's. Only the sideways part of a
    // drag counts, and its sign is reversed.
    m_go->GetOrAdd<UIDragListener>()->OnDragAction = {this, [this](engine::PointerData& data) { m_playerModelWidget->Turn(-data.delta.x); }};
}

void PersonMainPage::RegisterEvent() {
    AddUIEvent(IChatUI_Event::InitPersonPageByOther, {this, &PersonMainPage::InitPersonPageByOther});
    AddUIEvent(IChatUI_Event::InitPersonPageBySelf, {this, &PersonMainPage::InitPersonPageBySelf});
    // These events carry no arguments and can share one handler. They concern one's own data, but
    // may also arrive over another player's card; Role() then still yields the other player.
    for (const EventId<>* event : {&IActorLogicEvent_Event::OnMainPlayerLikeNumChange, &IActorLogicEvent_Event::OnMainPlayerCharmValChange,
                                   &IActorLogicEvent_Event::OnMainPlayerSignDataChange, &IActorLogicEvent_Event::OnMainPlayerNameChange,
                                   &IActorLogicEvent_Event::OnMainPlayerMatchDataChange, &IActorLogicEvent_Event::OnMainPlayerLevelChange})
        AddUIEvent(*event, {this, &PersonMainPage::ShowPersonInfo});
    // This event brings two numbers that ShowPersonInfo doesn't take, so it can't join the list
    // above.
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerExpChange, {this, [this](std::uint32_t, std::uint32_t) { ShowPersonInfo(); }});
    // Friendship affects just the buttons and the alias, so the rest of the card is left alone.
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &PersonMainPage::RefreshBtn});
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &PersonMainPage::ShowHead});
    AddUIEvent(ICreditUI_Event::OnCreditDataChange, {this, &PersonMainPage::ShowCredit});
    AddUIEvent(IBagUI_Event::UpdateFashionData, {this, &PersonMainPage::ShowModel});
}

void PersonMainPage::OnDestroy() {
    // Answers the OnShowPlayerDetail of InitPersonPageByOther; one's own card raised no such event
    // and so raises none here.
    if (m_otherPlayerData) GameEvent::Get<IChatUI>()->OnClosePlayerDetail();
}

// ---- whose card it is

void PersonMainPage::InitPersonPageByOther(std::shared_ptr<OtherPlayerData> pd) {
    // Without data the page stays as it is, and no detail event is raised.
    if (!pd) return;
    m_otherPlayerData = pd;
    // Puts the player into the shared data as well, in the slot that PersonCareerPage also writes.
    m_shareObjData->SetParam(0, pd);
    GameEvent::Get<IChatUI>()->OnShowPlayerDetail();
    InitData();
}
void PersonMainPage::InitPersonPageBySelf() { InitData(); }

// Sends both requests and draws straight away, without waiting for the answers. Likes and charm
// come from what FriendMgr holds at that time.
void PersonMainPage::InitData() {
    FriendNetMsgMgr::Instance().GetPlayerLikeData(Uin());
    SettingNetMgr::Instance().GetPlayerGiftDataReq(Uin());
    ShowPersonInfo();
}

// The one place that chooses between the two sources for the fields they have in common. It is
// looked up again at each call, so a redraw picks up changed data.
const RoleBaseInfo& PersonMainPage::Role() const {
    if (m_otherPlayerData) return *m_otherPlayerData;
    return *DataCenterSys::Instance().CurPlayerData();
}

// ---- what it shows

void PersonMainPage::ShowPersonInfo() {
    constexpr std::int32_t kTextNoSign = 20070024;
    ShowHead();
    m_textID->SetText(std::to_string(Role().roleid));
    // An empty signature is replaced by a standing text, so the label isn't blank.
    m_textSign->SetText(Role().Sign.empty() ? Text(kTextNoSign) : Role().Sign);
    ShowLevel();
    ShowDivision();
    ShowFame();
    ShowCredit();
    RefreshBtn();
    ShowModel();
}

// Also called alone when head data changes, which saves a redraw of the whole card.
void PersonMainPage::ShowHead() {
    if (m_otherPlayerData) m_playerHeadItem->SetValue(*m_otherPlayerData);
    else m_playerHeadItem->SetSelfValue();
}

void PersonMainPage::ShowLevel() {
    // Not read through Role(), because the level is a field in one source and a method in the
    // other.
    const std::uint32_t level = m_otherPlayerData ? m_otherPlayerData->Level : DataCenterSys::Instance().CurPlayerData()->Level();
    m_textLevel->SetText(std::to_string(level));
    const auto config = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfigSafely(level);
    // For a level without a configuration the experience text and the bar keep what they showed
    // before.
    if (!config) return;
    m_textExp->SetText(engine::Format("{0}/{1}", Role().Exp, config->Exp));
    // The bar takes a fraction: 150 of 600 gives 0.25. A level that needs no experience would
    // divide by zero and gets an empty bar.
    m_sliderLevel->SetValue(config->Exp > 0 ? static_cast<float>(Role().Exp) / static_cast<float>(config->Exp) : 0);
}

void PersonMainPage::ShowDivision() {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const std::int32_t division = Role().DivisionID, stars = Role().Star;
    DSpriteHelper::SetSprite(m_imgDivision, divisions.GetDivisionIconByID(division));
    m_textDivision->SetText(divisions.GetDivisonSubStageByID(division));
    // The stars below depend on the season's division table; until it has entries they are left
    // untouched, though badge and name are already set.
    if (divisions.SeasonAwardCfg().DivisionCfgCnt <= 0) return;
    const bool isBest = divisions.CheckDivisionIsBest(division);
    // In the best division the stars are shown as a number: a player with 27 gets one lit star of
    // one and "×27" beside it. In a lower division, 2 stars of 4 are shown as they are.
    m_divisionStarNode->SetStar(isBest ? 1 : stars, isBest ? 1 : divisions.GetDivisionTotalStar(division));
    m_textStar->SetText("×" + std::to_string(stars));
    // The number is written in any case but appears only in the best division, where the single
    // star stands for it.
    m_textStar->Owner().SetActive(isBest);
}

void PersonMainPage::ShowFame() {
    const bool isOther = m_otherPlayerData != nullptr;
    // Worked out for another player only; on one's own card it is false, and the last argument of
    // SetVipNameColor says whose name it is.
    const bool isVip = isOther && m_otherPlayerData->RoleBaseData().VIPLevel > 0;
    m_textName->SetText(Role().roleName);
    // The alias stands beside the name and takes the same colour.
    for (const Ref<Label>& name : {m_textName, m_textAlias}) UICommonCfg::SetVipNameColor(name, true, isVip, !isOther);
    const auto likes = FriendMgr::Instance().GetFriendLikeRecordData(Uin());
    // FriendMgr may have no record yet, as the answer to InitData's request can still be on its
    // way; 0 is shown until a redraw.
    m_textLike->SetText(std::to_string(likes ? likes->LikeCnt : 0));
    const auto gifts = FriendMgr::Instance().GetGiftData(Uin());
    m_textCharm->SetText(TextConfigMgr::Instance().GetThousandFormatStr(gifts ? gifts->Charm : 0));
}

void PersonMainPage::ShowCredit() {
    DSpriteHelper::SetSprite(m_imgCredit, UICommonCfg::GetCreditIcon(Role().CreditVal));
    m_textCredit->SetText(std::to_string(Role().CreditVal));
}

// Players are blocked elsewhere.
void PersonMainPage::RefreshBtn() {
    const bool isOther = m_otherPlayerData != nullptr;
    // Null for oneself and for strangers; the buttons and the alias below follow from it.
    const auto contact = isOther ? FriendMgr::Instance().GetFriendByRoleId(Role().roleid) : nullptr;
    // Both stay hidden on any card, although their clicks are bound.
    m_btnAddBlack->Owner().SetActive(false);
    m_btnDelBlack->Owner().SetActive(false);
    m_tfSelfBtn->SetActive(!isOther);
    m_tfOtherBtn->SetActive(isOther);
    // On one's own card this button changes the name, on a contact's card the alias; a stranger
    // has neither to change.
    m_btnRename->Owner().SetActive(!isOther || contact);
    // This comes out true on one's own card too, but the button's parent, m_tfOtherBtn, is
    // switched off there.
    m_btnAddFriend->Owner().SetActive(!contact);
    m_btnDelFriend->Owner().SetActive(contact != nullptr);
    const std::string alias = contact ? contact->AliasName : "";
    // An alias "Bo" reads "(Bo)"; an empty one leaves no bare brackets.
    m_textAlias->SetText(alias.empty() ? "" : "(" + alias + ")");
    m_textAlias->Owner().SetActive(!alias.empty());
}

void PersonMainPage::ShowModel() {
    constexpr float kSize = 500, kPlainSize = 225;
    // Both branches have to set the worn fashion, because the scale below is looked up by it.
    std::int32_t worn = 0;
    if (m_otherPlayerData) {
        worn = m_otherPlayerData->FashionId;
        m_playerModelWidget->UpdatePlayerModel(worn, m_otherPlayerData->SexType, 0);
        m_playerModelWidget->UpdatePetModel(m_otherPlayerData->PetId, 0);
    } else {
        // The id serves the scale alone here; UpdateMainPlayerModel takes no arguments and finds
        // the look itself.
        worn = static_cast<std::int32_t>(DataCenterSys::Instance().CurPlayerData()->FashionData().GetCurWearFashionId());
        m_playerModelWidget->UpdateMainPlayerModel();
    }
    const auto fashion = ItemConfigMgr::Instance().GetFashionConfig(worn);
    // A fashion's own scale is a factor of 500, so 0.5 gives 250; a fashion without a
    // configuration gets the fixed 225.
    m_playerModelWidget->ChangeScale(fashion ? fashion->ModelScale * kSize : kPlainSize);
    m_playerModelWidget->ChangeLocalPos(0, 0, 0);
    // Set at each redraw, after the model and pet have been updated, as is the scale.
    m_playerModelWidget->ChangeLocalPetPos(-95, 0, -100);  // the lantern hangs on the other side
}

// ---- clicks

void PersonMainPage::OnClickHead() { GameEvent::Get<IHeadSettingUI>()->EnlargeHeadIcon(m_otherPlayerData, nullptr); }

// One button with two meanings: the friend's alias on another's card, one's own name otherwise,
// provided that a change is allowed.
void PersonMainPage::OnClickRename() {
    if (m_otherPlayerData) GameEvent::Get<ICommUI>()->ShowChangeFriendAliasUI(Role().roleid);
    else if (ActorHelper::CheckCanChangeName(true)) GameEvent::Get<ICommUI>()->ShowChangeNameUI();
}

void PersonMainPage::OnClickCredit() {
    // On another player's card the credit is for reading only, and the click does nothing.
    if (!m_otherPlayerData) UISys::Mgr().ShowWindow("CreditInfoUI");
}
void PersonMainPage::OnClickLike() {
    // On another's card the click gives a like; on one's own it asks for the record of likes
    // received.
    if (m_otherPlayerData) SettingNetMgr::Instance().GiveLikeReq(Uin());
    else SettingNetMgr::Instance().GetLikeRecordReq();
}
// Follows the same convention as PersonGiftPage: the id 0 and false stand for oneself.
void PersonMainPage::OnClickFlower() { SettingNetMgr::Instance().GetReceiveGiftRecordReq(m_otherPlayerData ? Uin() : 0, m_otherPlayerData != nullptr); }
void PersonMainPage::OnClickSign() { UISys::Mgr().ShowWindow("RirudUdSignUI"); }
void PersonMainPage::OnClickHeadSetting() { GameEvent::Get<IHeadSettingUI>()->ShowHeadSettingUI(); }

void PersonMainPage::OnClickAddFriend() {
    if (AreFriendsOpen()) FriendNetMsgMgr::Instance().FriendAddReq(Role().roleid, net::FRIEND_APPLY_TYPE_OTHER);
}
void PersonMainPage::OnClickDelFriend() {
    constexpr std::int32_t kTextTitle = 20190008, kTextQuestion = 20190010;
    if (!AreFriendsOpen()) return;
    // The id is copied when the question opens, so the answer applies to the player who was asked
    // about. Confirming also removes the chat channel, which would otherwise outlast the
    // friendship.
    AskFirst(kTextTitle, kTextQuestion, {this, [id = Role().roleid] {
                                             FriendNetMsgMgr::Instance().FriendDelReq(id);
                                             ChatSys::Instance().DeleteFriendChannal(id);
                                         }});
}

void PersonMainPage::OnClickChat() {
    constexpr std::int32_t kTextFriendsOnly = 20070030;
    // Private chat needs friendship: a stranger's card shows a tip instead, and no channel is
    // made.
    if (!FriendMgr::Instance().IsFriend(Role().roleid)) return UISys::Mgr().ShowTipMsg(kTextFriendsOnly);
    ChatBaseData partner;
    partner.roleId = Role().roleid;
    partner.roleName = Role().roleName;
    // m_otherPlayerData is read without a check, which holds because the button lies under
    // m_tfOtherBtn, hidden on one's own card.
    partner.sexType = m_otherPlayerData->SexType;
    GameEvent::Get<IChatUI>()->CreatePrivateChatChannal(partner);
}

void PersonMainPage::OnClickSendGift() {
    // Relies on the other player being set, as the chat button does. The window may fail to open,
    // so it is tested before Init.
    if (const auto window = static_cast<SendGiftUI*>(UISys::Mgr().ShowWindow("SendGiftUI").Get())) window->Init(*m_otherPlayerData);
}

void PersonMainPage::OnClickAddBlack() {
    constexpr std::int32_t kTextTitle = 20190015, kTextQuestion = 20190014;
    if (!AreFriendsOpen()) return;
    // Blocking asks first and copies the id for the answer, in the same way as deleting a friend.
    AskFirst(kTextTitle, kTextQuestion, {this, [id = Role().roleid] { FriendNetMsgMgr::Instance().SetFriendBlackReq(id); }});
}
void PersonMainPage::OnClickDelBlack() {
    // Unblocking is sent at once, without a question.
    if (AreFriendsOpen()) FriendNetMsgMgr::Instance().FriendDelBlackReq(Role().roleid);
}

void PersonMainPage::OnClickReport() {
    // The number and name are copied into the parameter, so the report window doesn't depend on
    // this page's data.
    const ReportPlayerParam player{static_cast<std::int32_t>(Uin()), Role().roleName};
    GameEvent::Get<ICommUI>()->ReportPlayer(std::make_shared<ReportPlayerParam>(player), false);
}
