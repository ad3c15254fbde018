/*
 * Draws one seat of the waiting room from the entry that the window hands to SetData: the player's
 * name, state, model and pet, or the empty look. Talk events reach the seat directly; it answers
 * those about its own player, switches its voice sign and reports to the window. The window keeps
 * the list of who is talking, so a seat that is filled anew can ask it.
 */
#include "match/CustomRoomPlayerItem.h"

#include "battle/HeroConfigMgr.h"
#include "battle/UIActorWidget.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"
#include "login/DataCenterSys.h"
#include "match/CustomRoomWaitStartUI.h"
#include "match/MatchSys.h"
#include "match/MicFrames.h"
#include "meeting/MicItem.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void CustomRoomPlayerItem::ScriptGenerator() {
    Bind(m_goEmpty, "m_goEmpty");
    Bind(m_goContent, "m_goContent");
    Bind(m_textPlayerName, "m_goContent/m_textPlayerName");
    Bind(m_textStatus, "m_goContent/m_textStatus");
    Bind(m_imgSex, "m_goContent/m_imgSex");
    Bind(m_goHost, "m_goContent/m_goHost");
    Bind(m_goVoiceNode, "m_goContent/m_goVoiceNode");
    Bind(m_tfNode, "m_tfNode");
    m_actorWidget = CreateWidget<UIActorWidget>("m_goContent/m_modelRoot");
}

void CustomRoomPlayerItem::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::PlayerStartTalk, {this, &CustomRoomPlayerItem::PlayerStartTalk});
    AddUIEvent(IBattleUI_Event::PlayerOverTalk, {this, &CustomRoomPlayerItem::PlayerOverTalk});
    AddUIEvent(IBattleUI_Event::StopAllPlayerTalk, {this, &CustomRoomPlayerItem::StopAllPlayerTalk});
}

// The cast is unchecked, so a seat must be created as a direct child of CustomRoomWaitStartUI.
UIBase::Ref<CustomRoomWaitStartUI> CustomRoomPlayerItem::Room() const { return static_cast<CustomRoomWaitStartUI*>(Parent().Get()); }

void CustomRoomPlayerItem::SetData(const Entry& entry, std::int32_t index) {
    m_entry = entry;
    m_index = index;
    m_goEmpty->SetActive(!entry);
    m_goContent->SetActive(entry.has_value());
    // An empty seat stops here, since the methods below read m_entry without a check. The voice
    // sign goes off too, or it would stay on after a talker has left.
    if (!entry) return SetSpeaking(false);
    DSpriteHelper::SetSprite(m_imgSex, UICommonCfg::GetSexIcon(entry->PlayerBaseData.Sex));
    ShowState();
    ShowModel();
    InitVoiceNode();
}

// One status at most is shown: offline goes before being in battle, and that before ready. The
// host never gets the ready text, as the host mark already stands there.
void CustomRoomPlayerItem::ShowState() {
    constexpr std::int32_t kTextReady = 20580018, kTextOffline = 20580019;
    constexpr engine::Color away{0x79 / 255.f, 0x79 / 255.f, 0x79 / 255.f}, yellow{0xF2 / 255.f, 0xB8 / 255.f, 0x4B / 255.f}, white;
    const net::CSRoleBaseShowData& player = m_entry->PlayerBaseData;
    const bool isHost = player.Uin == MatchSys::Instance().RoomDirtyData().HostUin;
    const auto me = DataCenterSys::Instance().CurPlayerData();
    m_goHost->SetActive(isHost);

    std::int32_t status = 0;
    if (m_entry->Offline) status = kTextOffline;
    else if (m_entry->PlayerStatus == net::MATCH_PLAYER_STATUS_BATTLE) status = ID_LABEL_MATCH_BATTLEING;
    else if (m_entry->Ready && !isHost) status = kTextReady;
    m_textStatus->SetText(status ? TextConfigMgr::Instance().GetText(status) : "");
    m_textStatus->SetColor(m_entry->Offline ? away : yellow);
    m_textPlayerName->SetColor(m_entry->Offline ? away : white);
    // The player's own name is coloured by a tag inside the text. When offline the tag is left
    // out, so that the grey set above shows.
    const bool isMe = !m_entry->Offline && me && me->roleid == player.Uin;
    m_textPlayerName->SetText(isMe ? engine::Format("<color=#75EBDD>{0}</color>", player.RoleName) : player.RoleName);
}

void CustomRoomPlayerItem::ShowModel() {
    constexpr float kAngles[] = {-20, -8, 0, 8, 20}, kToTheViewer = 180, kPetAside = -44, kHeight = 90;
    const net::CSRoleBaseShowData& player = m_entry->PlayerBaseData;
    // A player with no fashion, which is 0, gets the default hero of their sex.
    m_actorWidget->UpdatePlayerModel(player.FashionID ? player.FashionID : HeroConfigMgr::Instance().GetDefaultHeroID(player.Sex), player.Sex, m_index + 1);
    m_actorWidget->UpdatePetModel(player.PetID, 0);
    // Turns the models of a row of five by their column: seat 5 is the first of its row and gets
    // 180 - 20 = 160 degrees, seat 7 is in the middle and gets 180.
    m_actorWidget->ChangeLocalEulerAngles(0, kToTheViewer + kAngles[m_index % 5], 0);
    m_actorWidget->ChangeLocalPos(0, kHeight, 0);
    m_actorWidget->ChangeLocalPetPos(kPetAside, kHeight, 0);
}

void CustomRoomPlayerItem::InitVoiceNode() {
    const MicFrames icon = MicFrames::Of(m_entry->PlayerBaseData.MicIcon);
    if (!icon.sprites.empty()) {
        if (!m_micItem) m_micItem = CreateWidget<MicItem>(m_goVoiceNode);
        m_micItem->Init(icon.sprites, icon.frameTime, true);
        m_micItem->SetScale(1);
    }
    // The player may have begun to talk before taking this seat, and that event won't come again.
    SetSpeaking(Room()->CheckPlayerIsSpearking(m_entry->PlayerBaseData.Uin));
}

void CustomRoomPlayerItem::SetSpeaking(bool speaking) {
    // With no MicItem made yet there is nothing to animate, so the node stays hidden even while
    // the player talks.
    m_goVoiceNode->SetActive(speaking && m_micItem);
    if (m_micItem) m_micItem->state = speaking;
}

// Seats with another player or none ignore the event, so one seat at most reports each talker.
void CustomRoomPlayerItem::PlayerStartTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    if (!IsSeatOf(uin)) return;
    SetSpeaking(true);
    Room()->AddVoicePlayer(uin);
}
void CustomRoomPlayerItem::PlayerOverTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    if (!IsSeatOf(uin)) return;
    SetSpeaking(false);
    Room()->RemoveVoicePlayer(uin);
}
// Unlike the two above this names no player, so each seat clears its own sign and takes its own
// player off the window's list.
void CustomRoomPlayerItem::StopAllPlayerTalk() {
    SetSpeaking(false);
    if (m_entry) Room()->RemoveVoicePlayer(m_entry->PlayerBaseData.Uin);
}
