/*
 * Sets up the entries of the lobby menu and carries out their clicks. The base fills in icon, name
 * and red point, and CheckFuncOpen shows an entry while its function is open. Mail adds a red
 * point that follows the mail data, and the notice uses the visibility check as its moment to open
 * by itself. Clicks on mail, rank and notice also close the menu page, while the settings open
 * without closing it.
 */
#include "login/GameMenuBtns.h"

#include "core/ClientSaveData.h"
#include "core/TimeUtil.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IMailUI.h"
#include "events/IPlayerRankUI.h"
#include "login/FuncOpenMgr.h"
#include "login/LoginSaveData.h"
#include "login/LoginSys.h"
#include "progression/PlayerRankDataMgr.h"
#include "social/MailDataMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"
#include "ui/UISys.h"

void GameMainMenuBtnBase::ScriptGenerator() {
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_textName, "BG/m_textName");
    Bind(m_goRedPoint, "m_goRedPoint");
    Bind(m_tfRedPoint, "m_goRedPoint/m_tfRedPoint");
}

void GameMainMenuBtnBase::OnCreate() {
    constexpr std::uint32_t kEffectRedPoint = 1;
    BindClickEvent({this, [this](GameMainMenuBtnBase&) { OnClick(); }});
    // A missing configuration leaves the icon and name as laid out; the click and the red point
    // work without it.
    if (const auto config = FuncOpenCfgMgr::Instance().GetFuncOpenCfg(m_fType)) {
        DSpriteHelper::SetSprite(m_imgIcon, config->FuncIcon);
        m_textName->SetText(config->FuncName);
    }
    UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_tfRedPoint);
    SetRedPoint(false);
}

void GameMainMenuBtnBase::SetRedPoint(bool show) {
    if (m_goRedPoint) m_goRedPoint->SetActive(show);
}
// Unlike the lobby buttons this leaves the red point alone, so RefreshRedPoint has to be called on
// its own.
void GameMainMenuBtnBase::CheckFuncOpen() { Show(FuncOpenMgr::Instance().CheckFuncOpenUint(m_fType, false)); }

void GameMenuSettingBtn::OnClick() { GameEvent::Get<ICommUI>()->ShowSettingUI(); }

// The pointer names the base method, but the call is virtual and reaches the override below.
void GameMenuMailBtn::RegisterEvent() { AddUIEvent(IMailUI_Event::MailDataChg, {this, &GameMainMenuBtnBase::RefreshRedPoint}); }
void GameMenuMailBtn::RefreshRedPoint() { SetRedPoint(MailDataMgr::Instance().CheckRedNode()); }
void GameMenuMailBtn::OnClick() {
    UISys::Mgr().ShowWindow("MailUI");
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
}

void GameMenuRankBtn::OnClick() {
    // The ranks held so far are cleared before the page opens, so that it does not start from old
    // ones.
    PlayerRankDataMgr::Instance().ClearALLRank();
    GameEvent::Get<IPlayerRankUI>()->ShowPlayerRankUI();
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
}

void GameMenuNoticeBtn::OnClick() {
    LoginSys::Instance().LoadNotify(false, true);
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
}

void GameMenuNoticeBtn::CheckFuncOpen() {
    // The base has to set the visibility first, because the automatic opening depends on it: a
    // closed function opens no notice.
    GameMainMenuBtnBase::CheckFuncOpen();
    if (Visible()) CheckIsAutoOpen();
}

void GameMenuNoticeBtn::CheckIsAutoOpen() {
    LoginSys& login = LoginSys::Instance();
    // The flag lives in LoginSys and not in the entry, so building the menu anew does not open the
    // notice again.
    if (login.IsOpenNotice() || !IsFirstLoginToday()) return;
    // Set before the loading starts, so a second CheckFuncOpen in the meantime returns at the test
    // above instead of loading twice.
    login.SetIsOpenNotice(true);
    login.LoadNotify(false);
}

bool GameMenuNoticeBtn::IsFirstLoginToday() {
    const DateTime now = TimeUtil::GetSvrDateTime();
    const auto& saved = ClientSaveData::Instance().GetSaveData<LoginSaveData>();
    const DateTime last = TimeUtil::UtcToLocalDateTime(static_cast<std::uint32_t>(saved.m_lastLoginTime));
    return now.Year == last.Year && now.Month == last.Month && now.Day > last.Day;
}
