/*
 * Shows a reminder that leads to the album page of the player's own window, with a toggle to
 * silence it. The toggle is kept in the local save as a time, and shows as ticked only while that
 * time falls on today. The buttons and the background node appear half a second after creation, by
 * a timer that ends with the window. The picture is not held back and does the same as the OK
 * button.
 */
#include "UploadCustomIconTipUI.h"

#include "PlayerMainDivideTab.h"
#include "PlayerMainUI.h"
#include "core/ClientSaveData.h"
#include "core/GameTimerMgr.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/Toggle.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<UploadCustomIconTipUI> registered;

namespace {
ActorSaveData& Saved() { return ClientSaveData::Instance().GetSaveData<ActorSaveData>(); }
}  // namespace

void UploadCustomIconTipUI::ScriptGenerator() {
    Bind(m_tfBgAnimNode, "m_tfBgAnimNode");
    BindClick("m_btnIcon", &UploadCustomIconTipUI::OnClickOkBtn);
    Bind(m_imgIcon, "m_btnIcon");
    Bind(m_toggleDontShow, "m_toggleDontShow");
    Bind(m_tfBtnNode, "m_tfBtnNode");
    BindClick("m_tfBtnNode/m_btnCancel", &UploadCustomIconTipUI::Close);
    BindClick("m_tfBtnNode/m_btnOk", &UploadCustomIconTipUI::OnClickOkBtn);
}

void UploadCustomIconTipUI::OnCreate() {
    constexpr std::int32_t kWoman = 2;
    constexpr float kDelay = 0.5f;
    m_tfBgAnimNode->SetActive(false);
    m_tfBtnNode->SetActive(false);
    // Set before the handler is added, so that this first value cannot run OnToggleDontShowChange
    // and be written to the save.
    m_toggleDontShow->SetIsOn(TimeUtil::IsToday(Saved().UploadCustomIconTime));
    m_toggleDontShow->OnChanged().Add({this, &UploadCustomIconTipUI::OnToggleDontShowChange});
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Missing player data and any Sex other than 2 both give the first picture.
    DSpriteHelper::SetSprite(m_imgIcon, player && player->Sex == kWoman ? "htx_cs_2" : "htx_cs_1");
    m_gameTimer = GameTimerMgr::Instance().CreateOnceTimer("UploadCustomIconTipUI", kDelay, {this, &UploadCustomIconTipUI::ShowButtons});
}
// The timer's callback holds this window, so it must not outlive it when the window closes within
// the half second.
void UploadCustomIconTipUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void UploadCustomIconTipUI::ShowButtons() {
    m_tfBtnNode->SetActive(true);
    m_tfBgAnimNode->SetActive(true);
}

void UploadCustomIconTipUI::OnToggleDontShowChange(bool isOn) {
    // A moment is stored rather than a flag, so the tick lapses by itself on the next day.
    // Unticking writes 0.
    Saved().UploadCustomIconTime = isOn ? TimeUtil::GetServerSeconds() : 0;
    Saved().Save();
}

void UploadCustomIconTipUI::OnClickOkBtn() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // The page to jump to lies in the player window, so that window is opened first unless it
    // already exists.
    if (!PlayerMainUI::HasInstance()) GameEvent::Get<IChatUI>()->ShowPlayerDetail(player->roleid, player->roleName);
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::AlbumPage);
    Close();
}
