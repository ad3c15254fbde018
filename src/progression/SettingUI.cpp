/*
 * Draws the settings as switches and labels and turns clicks into changes or into further windows.
 * Sound and music live in the local save: a click flips the saved value, saves it, redraws the
 * switch and then tells the audio system. The friend switch has no state of its own here: its
 * click sends a request through SettingNetMgr, and the switch is redrawn on the event about
 * changed friend data. The language rows are redrawn by an event too, while the visibility of the
 * exchange and test buttons is settled once, at creation.
 */
#include "SettingUI.h"

#include "SettingNetMgr.h"
#include "core/ClientSaveData.h"
#include "core/DJson.h"
#include "core/SystemSaveData.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/ActivityDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Phone.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "platform/DVyxLib.h"
#include "resources/ImageLoaderMgr.h"
#include "resources/Progress.h"
#include "ui/AudioSys.h"
#include "ui/LocalizationManager.h"

static const RegisterWindow<SettingUI> registered;

namespace {

constexpr std::size_t kMusic = 1, kSound = 2;  // their places among the saved settings

SystemSaveData& Saved() { return ClientSaveData::Instance().GetSaveData<SystemSaveData>(); }

// Needs both: no platform SDK and no multi-language mode. It is asked when the button is first
// shown and again at each touch.
bool MayTestCharge() { return !VyxPlatform::IsSDKVersion() && !LocalizationManager::Instance().IsMulitLanguage(); }

}  // namespace

// One picture replaces the other, so exactly one of the two is active after each call. Both nodes
// must be bound before the first call.
void SettingUI::Switch::Show(bool isOn) const {
    on->SetActive(isOn);
    off->SetActive(!isOn);
}

// The name builds all three paths, so a new switch must follow the same naming in the layout.
// "Sound" gives the button m_rows/m_goSound/m_btnSound, with m_imgSoundOn and m_imgSoundOff below
// it.
void SettingUI::BindSwitch(Switch& field, const std::string& name, void (SettingUI::*clicked)()) {
    const std::string button = "m_rows/m_go" + name + "/m_btn" + name;
    BindClick(field.button, button, clicked);
    Bind(field.on, button + "/m_img" + name + "On");
    Bind(field.off, button + "/m_img" + name + "Off");
}

void SettingUI::ScriptGenerator() {
    BindClick("m_btnReturn", &SettingUI::Close);
    BindClick("m_btnHome", &SettingUI::OnClickHome);
    BindSwitch(m_sound, "Sound", &SettingUI::OnClickSound);
    BindSwitch(m_music, "Music", &SettingUI::OnClickMusic);
    BindSwitch(m_friend, "Friend", &SettingUI::OnClickFriend);
    Bind(m_goLanguage, "m_rows/m_rectMiddle/m_goLanguage");
    BindClick("m_rows/m_rectMiddle/m_goLanguage/m_btnLanguage", &SettingUI::OnClickLanguage);
    Bind(m_textCurLanguage, "m_rows/m_rectMiddle/m_goLanguage/m_btnLanguage/m_textCurLanguage");
    Bind(m_goMatchLanguage, "m_rows/m_rectMiddle/m_goMatchLanguage");
    BindClick("m_rows/m_rectMiddle/m_goMatchLanguage/m_btnMatchLanguage", &SettingUI::OnClickMatchLanguage);
    Bind(m_textCurMatchLanguage, "m_rows/m_rectMiddle/m_goMatchLanguage/m_btnMatchLanguage/m_textCurMatchLanguage");
    BindClick("m_rows/m_rectMiddle/m_goCache/m_btnClearCache", &SettingUI::OnClickClearCache);
    BindClick(m_btnExchange, "m_tfBottom/m_btnExchange", &SettingUI::OnClickExchange);
    BindClick("m_tfBottom/m_btnFeedBack", &SettingUI::OnClickFeedBack);
    BindClick("m_tfBottom/m_btnLogout", &SettingUI::OnClickLogout);
    BindClick(m_btnTestCharge, "m_btnTestCharge", &SettingUI::OnClickTestChargeBtn);
}

// Both handlers read the present state afresh, so the events need to carry nothing. OnCreate calls
// the same two for the first drawing.
void SettingUI::RegisterEvent() {
    AddUIEvent(ICommUI_Event::OnAllowAddFriendDataChanged, {this, &SettingUI::ShowFriendSwitch});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerLanguageChange, {this, &SettingUI::ShowLanguage});
}

void SettingUI::OnCreate() {
    // Only the value 1 counts as on; any other saved value is shown as off. Turn judges by the
    // same rule, so picture and next click agree.
    m_music.Show(Saved().settingParams[kMusic] == 1);
    m_sound.Show(Saved().settingParams[kSound] == 1);
    ShowFriendSwitch();
    ShowLanguage();
    m_btnExchange->Owner().SetActive(ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_CHANNEL_GIFT));
    m_btnTestCharge->Owner().SetActive(engine::Phone::Instance().developer && MayTestCharge());
}

// Shows the flag that SettingNetMgr holds, not what was clicked. The flag is false before the
// server has told anything and again after logout.
void SettingUI::ShowFriendSwitch() { m_friend.Show(SettingNetMgr::Instance().IsBlockFriend()); }

// Two rows share the task, and only one is visible: the game's language in multi-language mode,
// the language of matches otherwise.
void SettingUI::ShowLanguage() {
    constexpr std::int32_t kSecondLanguage = 2, kTextFirst = 20200005, kTextSecond = 20200006;
    const LocalizationManager& languages = LocalizationManager::Instance();
    m_goLanguage->SetActive(languages.IsMulitLanguage());
    m_goMatchLanguage->SetActive(!languages.IsMulitLanguage());
    // Leaves here in multi-language mode, so the player data below is read only when the match row
    // is the visible one.
    if (languages.IsMulitLanguage()) return m_textCurLanguage->SetText(languages.GetLanguageDisplayName(languages.CurrentLanguageType()));
    // Every language id other than 2 falls to the first text.
    const bool isSecond = DataCenterSys::Instance().CurPlayerData()->CurrentLanguage == kSecondLanguage;
    m_textCurMatchLanguage->SetText(TextConfigMgr::Instance().GetText(isSecond ? kTextSecond : kTextFirst));
}

bool SettingUI::Turn(const Switch& field, std::size_t setting) {
    std::int32_t& value = Saved().settingParams[setting];
    // Turns 1 into 0 and anything else into 1, so a stray 5 becomes 1 and the value is 0 or 1 from
    // the first click on. The reference points into the save data, which is why Save can follow
    // without writing the value back.
    value = value != 1;
    Saved().Save();
    field.Show(value == 1);
    return value == 1;
}

void SettingUI::OnClickSound() {
    const bool isOn = Turn(m_sound, kSound);
    // The two calls take opposite flags: when the sound has just been turned on, the first gets
    // false and the second true.
    AudioSys::GameMgr().StopOrStartAllUIEffect(!isOn);
    AudioSys::GameMgr().SetSoundEffectState(isOn);
}
// Turn flips and saves as a side effect, so it must run exactly once per click. Going from 0 to 1
// it returns true, and the negation passes false, that is, do not stop.
void SettingUI::OnClickMusic() { AudioSys::GameMgr().StopOrStartAllBgm(!Turn(m_music, kMusic)); }
void SettingUI::OnClickFriend() { SettingNetMgr::Instance().ReqAllowAddFriendSetting(!SettingNetMgr::Instance().IsBlockFriend()); }

void SettingUI::OnClickLanguage() { GameEvent::Get<ICommUI>()->ShowChangeLanguageUI(); }
void SettingUI::OnClickMatchLanguage() { GameEvent::Get<ICommUI>()->ShowSelectMatchAgeUI(); }
void SettingUI::OnClickClearCache() { ImageLoaderMgr::Instance().ClearCache(true); }
void SettingUI::OnClickExchange() { GameEvent::Get<ICommUI>()->ShowExchangeCodeUI(); }
void SettingUI::OnClickFeedBack() { GameEvent::Get<ICommUI>()->ShowFeedBackUI(); }
void SettingUI::OnClickHome() {
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
    Close();
}
void SettingUI::OnClickLogout() {
    // With the SDK the platform layer is asked to log out; without it, the game's own login code
    // is told directly.
    if (VyxPlatform::IsSDKVersion()) DVyxLib::GameToPlatformLogout();
    else DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
}

// For developers: what the platform's layer is told after a purchase, at every third touch.
void SettingUI::OnClickTestChargeBtn() {
    constexpr std::int32_t kPaid = 18, kTouches = 3;
    if (!MayTestCharge()) return;
    // Touches one and two only count. The third sets the count back to 0 and reports, so the next
    // report comes at the sixth.
    if (++m_clickNum < kTouches) return;
    m_clickNum = 0;
    DJsonData data;
    data.AddDictData("GoodID", "1000");
    data.AddDictData("Price", "100");
    data.AddDictData("OrderID", "1001");
    data.AddDictData("Name", "Test Charge");
    DVyxLib::DealMessage(kPaid, DJson::Serialize(data));
}
