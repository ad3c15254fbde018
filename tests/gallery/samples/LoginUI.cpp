/*
 * Displays the windows a player meets around login: login itself, server choice, role name, notice
 * and privacy terms. Servers feeds a server directory written as JSON to DirMgr, and the login and
 * server samples read from that. Other states are reached by events, button clicks or direct calls
 * on the window.
 */
#include "core/BaseConfigInfo.h"
#include "engine/Toggle.h"
#include "events/ILoginUI.h"
#include "gallery/Sample.h"
#include "login/DataCenterSys.h"
#include "login/GameNotifyUI.h"
#include "login/InputRoleNameUI.h"
#include "login/MainLoginUI.h"
#include "login/ServerSelectorUI.h"
#include "login/UserPrivacyUI.h"

namespace {

// Twelve servers; `roles` of the account on some of them.
void Servers(const std::string& roles) {
    std::string list;
    constexpr const char *kNames[] = {"Lantern Hill", "Moonfall", "The Long Bridge at Dusk"}, *kStates[] = {"open|run", "open|run|hot", "open"};
    // Index i % 3 varies name and state together: server 1 is Moonfall and hot, server 3 is
    // Lantern Hill.
    for (int i = 1; i <= 12; ++i)
        list += R"({"world_id":)" + std::to_string(i) + R"(,"world_name":")" + kNames[i % 3] + R"(","state":")" + kStates[i % 3] + R"("},)";
    // Each entry ends in a comma; the last one is overwritten with the bracket that closes the
    // array.
    list.back() = ']';
    // The roles go between the brackets as they are, so they must be JSON objects split by commas;
    // an empty string gives an empty array.
    DataCenterSys::Instance().DirMgr().ReadDir(R"({"world_list":[)" + list + R"(,"role_world_ids":[)" + roles + "]}");
    DataCenterSys::Instance().DirMgr().SetSelectWorldId(7);
    BaseConfigInfo::AppVer = "1.0.0";
}

// Roles on servers 7 and 2; 7 is also the one Servers selects.
constexpr const char* kRoles = R"({"world_id":"7","level":"12","role_name":"Ann"},{"world_id":"2","level":"100","role_name":"Ann"})";

const gallery::Sample<MainLoginUI> login({
    {"", [](MainLoginUI&) { GameEvent::Get<ILoginUI>()->OnLoadDirSuccess(false); }, [] { Servers(""); }},
    {"consent", [](MainLoginUI& window) { window.FindChild("userPrivcy")->SetActive(true); }},
    {"account", [](MainLoginUI& window) { window.ShowAccountLogin(); }},
});

// The last two states press the same button and differ only in whether the account has roles.
const gallery::Sample<ServerSelectorUI> servers({
    {"", [](ServerSelectorUI&) {}, [] { Servers(kRoles); }},
    {"mine", [](ServerSelectorUI& window) { window.FindChildComponent<engine::Button>("m_btnRecommendSvr")->OnClick().Send(); }, [] { Servers(kRoles); }},
    {"none", [](ServerSelectorUI& window) { window.FindChildComponent<engine::Button>("m_btnRecommendSvr")->OnClick().Send(); }, [] { Servers(""); }},
});

// Stands in for the server's random name, then switches on the given body type; the toggle must be
// a child of m_groupBodyType.
void Name(InputRoleNameUI& window, const char* toggle) {
    GameEvent::Get<ILoginUI>()->UpdateRandomName("Lanternfox");
    window.FindChildComponent<engine::Toggle>(std::string("content/m_groupBodyType/") + toggle)->SetIsOn(true);
}

const gallery::Sample<InputRoleNameUI> role({
    {"", [](InputRoleNameUI& window) { Name(window, "m_toggleMale"); }},
    {"woman", [](InputRoleNameUI& window) { Name(window, "m_toggleFemale"); }},
});

const gallery::Sample<GameNotifyUI> notice({{"", [](GameNotifyUI& window) { window.Init("The lantern festival begins", "https://example.com/news"); }}});
const gallery::Sample<UserPrivacyUI> privacy({{"", [](UserPrivacyUI& window) { window.Init("User agreement", "https://example.com/terms"); }}});

}  // namespace
