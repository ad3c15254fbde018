/*
 * Offers a list of actions for one player, chosen by where he was touched and by how he stands to
 * the user. Init keeps the entry, InitFunList turns it into m_funList, each entry of that becomes
 * a button, and finally the panel is placed near the touched point. An action returns whether the
 * panel may close, and the button's callback closes it accordingly. Actions that need consent open
 * a question window, which works with a copied uin instead of the panel's data.
 */
#include "social/PlayerOperatorPanel.h"

#include <algorithm>

#include "battle/RealTimeTalkMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Layout.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/PlayerOperatorItem.h"
#include "social/PlayerOperatorParam.h"
#include "social/SendGiftUI.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/RTIParam.h"
#include "ui/UISys.h"

static const RegisterWindow<PlayerOperatorPanel> registered;

void PlayerOperatorPanel::ScriptGenerator() {
    Bind(m_tfPanel, "m_tfPanel");
    Bind(m_btnFun, "m_tfPanel/m_btnFun");
    // It serves as the pattern from which the buttons are made, and must not show itself.
    m_btnFun->SetActive(false);
}

void PlayerOperatorPanel::Init(std::shared_ptr<PlayerOperatorParam> entry) {
    // Must come first, because InitFunList and DealUIOutScreen both read m_entry.
    m_entry = std::move(entry);
    InitFunList();
    AdjustIconNum(m_funItemList, static_cast<int>(m_funList.size()), m_tfPanel, m_btnFun);
    // Each button gets its own copy of the action, so it no longer depends on m_funList.
    for (std::size_t i = 0; i < m_funList.size(); ++i)
        m_funItemList[i]->SetData(m_funList[i].text, m_funList[i].isRed ? "sy_button_red" : "sy_button_blue", [this, action = m_funList[i].action] {
            if (action()) Close();
        });
    // Comes last, since the height of the panel depends on the number of buttons.
    DealUIOutScreen();
}

void PlayerOperatorPanel::InitFunList() {
    constexpr std::int32_t kTextProfile = 20580012, kTextHead = 20660008, kTextAdd = 20190003, kTextGift = 20580013, kTextMakeHost = 20580014,
                           kTextRemove = 20580015, kTextChat = 20660002, kTextAlias = 20660001, kTextMakeLeader = 20660004, kTextRemoveFromTeam = 20660005;
    const std::uint64_t uin = m_entry->m_uin, self = DataCenterSys::Instance().CurPlayerData()->roleid;
    const PlayerOperator where = m_entry->m_operatorType;
    const bool isFriend = FriendMgr::Instance().IsFriend(uin);
    // Only the host of the current room may hand over his role or remove somebody; both room cases
    // below ask for this.
    const bool isHost = MatchSys::Instance().RoomDirtyData().HostUin == self;

    // Without this, a second Init would add its actions to those of the player before.
    m_funList.clear();
    if (where == PlayerOperator::Meeting)
        Add(kTextHead, [this] { GameEvent::Get<IHeadSettingUI>()->EnlargeHeadIcon(nullptr, std::make_shared<net::CSRoleBaseShowData>(m_entry->m_baseData)); });
    else Add(kTextProfile, [this] { GameEvent::Get<IChatUI>()->ShowPlayerDetail(m_entry->m_uin, m_entry->m_name); });
    // A friend needs no request, and nobody can befriend himself.
    if (!isFriend && uin != self) Add(kTextAdd, [uin] { FriendNetMsgMgr::Instance().FriendAddReq(uin, net::FRIEND_APPLY_TYPE_OTHER); });
    Add(kTextGift, [this] { SendGift(); });

    // Both kinds of room use the same request to pass on the host's role; just the text on the
    // button differs.
    const auto makeHost = [uin] { MatchNetMgr::Instance().ReqTransferRoomHost(static_cast<std::uint32_t>(uin)); };
    switch (where) {
        case PlayerOperator::CustomRoom:
            if (!isHost) break;
            Add(kTextMakeHost, makeHost);
            AddRed(kTextRemove, [this] { AskToKick(); });
            break;
        case PlayerOperator::TeamRoom:
            if (!isHost) break;
            Add(kTextMakeLeader, makeHost);
            // Added without Add, which would close the panel in any case: KickOutOfTeam decides
            // for itself.
            m_funList.push_back({kTextRemoveFromTeam, true, [this] { return KickOutOfTeam(); }});
            break;
        case PlayerOperator::TeamList:
            // Private chat and alias are offered for friends only.
            if (!isFriend) break;
            Add(kTextChat, [this] { ShowPrivateChat(); });
            Add(kTextAlias, [uin] { GameEvent::Get<ICommUI>()->ShowChangeFriendAliasUI(uin); });
            break;
        case PlayerOperator::Meeting:
        case PlayerOperator::BattleResult: AddVoice(); break;
        case PlayerOperator::Chat: AddBlackList(); break;
    }
}

// Wraps an action without a result so that it reports true, which closes the panel after the
// click.
void PlayerOperatorPanel::Add(std::int32_t text, std::function<void()> action, bool isRed) {
    m_funList.push_back({text, isRed, [action = std::move(action)] {
                             action();
                             return true;
                         }});
}

void PlayerOperatorPanel::AddVoice() {
    constexpr std::int32_t kTextMute = 20610004, kTextHear = 20610003;
    // Without voice rooms there is nobody to mute, so the button is left out.
    if (!RealTimeTalkMgr::HasVoiceRooms()) return;
    const std::uint64_t uin = m_entry->m_uin;
    const bool isMuted = RealTimeTalkMgr::Instance().IsShieldPlayerVoice(uin);
    // The state read when the list is built is also the new setting: for a muted player isMuted is
    // true, so listening is switched on; for one who is heard it is false, and he is muted.
    AddRed(isMuted ? kTextHear : kTextMute, [=] { RealTimeTalkMgr::Instance().SetListenVoiceIsOn(uin, isMuted); });
}

void PlayerOperatorPanel::AddBlackList() {
    constexpr std::int32_t kTextBlock = 20660006, kTextUnblock = 20660007;
    // Unblocking happens at once, while blocking asks first.
    if (FriendMgr::Instance().IsInBlackList(m_entry->m_uin))
        AddRed(kTextUnblock, [uin = m_entry->m_uin] { FriendNetMsgMgr::Instance().FriendDelBlackReq(uin); });
    else AddRed(kTextBlock, [this] { AskToBlock(); });
}

void PlayerOperatorPanel::SendGift() const {
    const auto gifts = UISys::Mgr().ShowWindow<SendGiftUI>();
    // The window may fail to open, and then there is nothing to fill.
    if (!gifts) return;
    // An entry from a chat carries its data in m_chatBaseData, the others in m_baseData.
    m_entry->m_operatorType == PlayerOperator::Chat ? gifts->Init(m_entry->m_chatBaseData) : gifts->Init(m_entry->m_baseData);
}

void PlayerOperatorPanel::ShowPrivateChat() const { GameEvent::Get<IChatUI>()->CreatePrivateChatChannal(ChatBaseData::Of(m_entry->m_baseData)); }

bool PlayerOperatorPanel::KickOutOfTeam() const {
    constexpr std::int32_t kTextIsVip = 20670006;
    // A player with a VIP level cannot be removed from a team. At level 0 the request goes out and
    // the panel closes; at level 2 a tip appears and false keeps the panel open.
    if (m_entry->m_baseData.VIPLevel != 0) {
        UISys::Mgr().ShowTipMsg(kTextIsVip);
        return false;
    }
    MatchNetMgr::Instance().ReqKickRoomPlayer(static_cast<std::uint32_t>(m_entry->m_uin));
    return true;
}

// The questions outlive the panel.
void PlayerOperatorPanel::AskToKick() const {
    constexpr std::int32_t kTextSure = 20580011;
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    param->m_content = TextConfigMgr::Instance().GetText(kTextSure);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Center);
    // The manager is named as the owner and the uin is copied, so the answer needs neither the
    // panel nor m_entry.
    param->m_arrBtnAction[1] = {&MatchNetMgr::Instance(),
                                [uin = static_cast<std::uint32_t>(m_entry->m_uin)] { MatchNetMgr::Instance().ReqKickRoomPlayer(uin); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}

void PlayerOperatorPanel::AskToBlock() const {
    constexpr std::int32_t kTextBlock = 20190015, kTextSure = 20190014, kTextSureOfFriend = 20901257;
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = TextConfigMgr::Instance().GetText(kTextBlock);
    // Blocking a friend gets a question of its own.
    param->m_content = TextConfigMgr::Instance().GetText(FriendMgr::Instance().IsFriend(m_entry->m_uin) ? kTextSureOfFriend : kTextSure);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    param->m_arrBtnAction[1] = {&FriendNetMsgMgr::Instance(), [uin = m_entry->m_uin] { FriendNetMsgMgr::Instance().SetFriendBlackReq(uin); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}

// It hangs from the touched point; near the lower edge it stands mostly above.
void PlayerOperatorPanel::DealUIOutScreen() {
    constexpr float kUp = 0.85f;
    m_tfPanel->SetPosition(m_entry->m_pos);
    // The buttons were only just added, so the layout has to be worked out now, or the sizes read
    // next would be old.
    engine::Layout::Rebuild(m_tfPanel);
    // Positions count from the middle of the window. In a window 800 wide, a panel 300 wide may
    // shift by 250 to either side. The panel must fit into the window, because std::clamp needs
    // its lower bound not to exceed the upper.
    const float height = m_tfPanel->Height(), side = (m_go->Width() - m_tfPanel->Width()) / 2, edge = (m_go->Height() - height) / 2;
    engine::Vec3 place = m_tfPanel->LocalPosition();
    place.y -= height / 2;
    // Example: window 1000 high, panel 400, touched at -300. The middle drops to -500 and the
    // lower edge to -700, below -500, so 0.85 * 400 = 340 is added. At -160 the panel reaches from
    // -360 to 40, mostly above the finger.
    if (place.y - height / 2 < -m_go->Height() / 2) place.y += kUp * height;
    place.x = std::clamp(place.x, -side, side);
    place.y = std::clamp(place.y, -edge, edge);
    m_tfPanel->SetLocalPosition(place);
}
