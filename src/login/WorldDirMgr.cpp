/*
 * Fetches the server list over HTTP, parses it and keeps the player's choice of server. LoadDir
 * resets the state and calls StartLoad; the answer goes to OnLoaded, which lets ReadDir fill the
 * list, the roles, the early-update data and the areas. Then OnLoadFinished selects a server and
 * tells the login window, or OnLoadFailed offers another try. The queries further down read what
 * the last readable answer left behind.
 */
#include "WorldDirMgr.h"

#include <algorithm>
#include <climits>
#include <tuple>

#include "DataCenterSys.h"
#include "LoginSaveData.h"
#include "core/BaseConfigInfo.h"
#include "core/ClientSaveData.h"
#include "core/DLogger.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Json.h"
#include "engine/Number.h"
#include "events/ICommUI.h"
#include "events/ILoginUI.h"
#include "net/DHttpRequest.h"
#include "net/HttpRequestUrl.h"
#include "platform/DEventLogReport.h"
#include "platform/DVyxLib.h"
#include "platform/PlatformConfigMgr.h"
#include "ui/ConfirmParam.h"

using engine::Json;

namespace {

// ShowWaitUI and FinWaitUI must get the same number, as one opens the wait screen and the other
// ends it.
constexpr std::uint32_t kWait = 1000000;

// Ids, ports and levels: none is below 0.
std::int32_t Within(std::int64_t number) { return static_cast<std::int32_t>(std::clamp<std::int64_t>(number, 0, INT_MAX)); }

// The service writes some numbers as texts.
std::int32_t NumberOf(const Json& value) {
    // Whole numbers are limited to 0 and above; a text goes through NumberOrZero, and a value of
    // another kind gives 0.
    if (value.Is(Json::Kind::Integer)) return Within(value.AsInteger());
    return value.Is(Json::Kind::Text) ? engine::NumberOrZero<std::int32_t>(value.AsText()) : 0;
}

// Turns words into flags: "open|run|new" gives 2 + 4 + 8 = 14. Unknown words are ignored, and an
// empty text gives 0, a server that is not open.
std::int32_t StateOf(const std::string& text) {
    std::int32_t state = 0;
    for (const std::string& word : engine::Split(text, "|")) {
        if (word == "open") state |= WorldInfo::kOpen;
        if (word == "run") state |= WorldInfo::kRun;
        if (word == "new") state |= WorldInfo::kNew;
        if (word == "hot") state |= WorldInfo::kHot;
    }
    return state;
}

WorldInfoPtr ReadWorld(const Json& entry) {
    auto world = std::make_shared<WorldInfo>();
    world->id = world->world_id = Within(entry.Integer("world_id"));
    world->name = entry.Text("world_name");
    world->host = entry.Text("conn_ip");
    world->port = Within(entry.Integer("conn_port"));
    world->state = StateOf(entry.Text("state"));
    // The pointer stays null unless the entry holds such an object, so users have to test it.
    if (const Json& battle = entry["debugbattle"]; battle.Is(Json::Kind::Object))
        world->debugBattleSvrAddr =
            std::make_shared<net::BattleSvrAddr>(net::BattleSvrAddr{.SvrIP = battle.Text("conn_ip"), .SvrPort = Within(battle.Integer("conn_port"))});
    return world;
}

void SortForDisplay(std::vector<WorldInfoPtr>& worlds) {
    // False sorts before true, hence the negation that puts new servers first. The negated id puts
    // higher ids first: 3 (new), 7 and 9 (new) come out as 9, 3, 7.
    std::ranges::stable_sort(worlds, {},
                             [](const WorldInfoPtr& world) { return std::tuple(!world->Is(WorldInfo::kNew), -static_cast<std::int64_t>(world->world_id)); });
}

}  // namespace

void WorldDirMgr::LoadDir(bool refreshSelect, bool fromAuthLogin) {
    // Without the reset StartLoad would refuse to load a list a second time.
    ResetDirState();
    m_needRefreshSelect |= refreshSelect;  // after a failed list the choice is still to be made
    GameEvent::Get<ICommUI>()->ShowWaitUI(kWait);
    DEventLogReport::StartGetServerList();
    StartLoad(fromAuthLogin);
}

void WorldDirMgr::StartLoad(bool fromAuthLogin) {
    // One request at a time: only INIT and FAILED get past this line. The next line sets LOADING
    // before the request goes out.
    if (m_eDirState == DirState::LOADING || m_eDirState == DirState::LOADED) return DLogger::Error("dir is loading or has loaded[{0}]", m_eDirState);
    m_eDirState = DirState::LOADING;

    const PlatformConfigMgr& platform = PlatformConfigMgr::Instance();
    HttpRequestUrl url(platform.DirUrlPath());
    url.AddParam("channelname", platform.DirChannelName());
    // Without a signed-in account the request carries no uin.
    if (const auto& account = DataCenterSys::Instance().AuthMgr().CurrAuthAccount()) url.AddParam("uin", std::to_string(account->uin));
    if (VyxPlatform::IsSDKVersion()) {
        url.AddParam("pid", std::to_string(DVyxLib::GetPackageID()));
        url.AddParam("statics_name", DVyxLib::GetStatisticsName());
    }
    url.AddParam("IOS", VyxPlatform::IsIosPlatform() ? "1" : "0");
    if (VyxPlatform::IsUseAssetBundle()) url.AddParam("ver", BaseConfigInfo::Version());
    DHttpRequest::Request(url.UrlFullPath(),
                          {this, [this, fromAuthLogin](CSMsgResult result, const std::string& text) { OnLoaded(result, text, fromAuthLogin); }});
}

void WorldDirMgr::OnLoaded(CSMsgResult result, const std::string& text, bool fromAuthLogin) {
    // ReadDir sees only a non-empty answer that came without a network error.
    const bool isRead = result == CSMsgResult::NoError && (text.empty() || ReadDir(text));
    if (isRead && !text.empty()) m_eDirState = DirState::LOADED;
    // Without any server the player could not go on: that is a failure too, and the selection waits for the next try.
    if (isRead && !m_listWorld.empty()) return OnLoadFinished(fromAuthLogin);
    // Logs only an answer that came but could not be read; a network error and an empty list reach
    // the dialog without this entry.
    if (result == CSMsgResult::NoError && !isRead) DLogger::Error("parse dir json failed:{0}", text);
    // FAILED has to be set before the dialog appears, because Retry calls StartLoad, which rejects
    // LOADING and LOADED.
    m_eDirState = DirState::FAILED;
    OnLoadFailed();
}

void WorldDirMgr::OnLoadFailed() {
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto question = std::make_shared<ConfirmParam>();
    question->m_title = texts.GetText(ID_TITLE_DIR_FAILED);
    question->m_content = texts.GetText(ID_LABEL_DIR_FAILED);
    question->BtnText = texts.GetText(ID_BTN_DIR_FAILED);
    // Retry goes straight to StartLoad, not LoadDir: the wait screen is still up, and
    // m_needRefreshSelect still holds the wish for a new selection.
    question->m_confirmCallback = {this, &WorldDirMgr::Retry};
    question->ShowCloseBtn = false;  // the wait screen stays until a list has come
    GameEvent::Get<ICommUI>()->ShowConfirmUI(question);
    DEventLogReport::FailGetServerList();
}

void WorldDirMgr::OnLoadFinished(bool fromAuthLogin) {
    // The choice is made before the events below, so their listeners already find the new
    // selection. The exchange makes each request for a new choice count once.
    if (std::exchange(m_needRefreshSelect, false)) SelectAnew();
    GameEvent::Get<ICommUI>()->FinWaitUI(kWait);
    GameEvent::Get<ILoginUI>()->OnLoadDirResult(CSMsgResult::NoError);
    DEventLogReport::EndGetServerList();
    GameEvent::Get<ILoginUI>()->OnLoadDirSuccess(fromAuthLogin);
}

void WorldDirMgr::SelectAnew() {
    SetSelectWorldId(0);
    const std::int32_t last = ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginSvrId;
    // The server saved on this device goes first; if that is -1, the one the directory names as
    // last visited is tried. This can be -1 too, which no listed server has, since ids are limited
    // to 0 and above.
    SetSelectWorldId(last == -1 ? LastVisitWorldId : last);
    if (GetWorldInfo(m_selectWorldID)) return;
    // Reached only when the selection is not in the list; -1 means that the list is empty.
    if (const std::int32_t first = GetFirstNewWorldId(); first != -1) SetSelectWorldId(first);
}

// The three checks at the top return before anything is changed, so an unreadable answer leaves
// the earlier list and its areas in place.
bool WorldDirMgr::ReadDir(const std::string& text) {
    const std::optional<Json> answer = Json::Parse(text);
    if (!answer) return DLogger::Error("Deserialize json [{0}] failed", text), false;
    if (!answer->Has("world_list")) return DLogger::Error("invalid dir json, cant find world_list"), false;
    const Json& worlds = (*answer)["world_list"];
    if (!worlds.Is(Json::Kind::Array)) return DLogger::Warning("parese world list failed"), false;

    m_listWorld.clear();
    // An entry that is not an object is logged and skipped; the others still count.
    for (std::size_t i = 0; i < worlds.Size(); ++i)
        if (worlds[i].Is(Json::Kind::Object)) m_listWorld.push_back(ReadWorld(worlds[i]));
        else DLogger::Error("get serverlist[{0}] failed ", i);
    // Running servers first, then new ones, then lower ids: 1 (not running), 4 (running) and 2
    // (running and new) come out as 2, 4, 1. GetFirstNewWorldId relies on this order.
    std::ranges::stable_sort(m_listWorld, {},
                             [](const WorldInfoPtr& world) { return std::tuple(!world->Is(WorldInfo::kRun), !world->Is(WorldInfo::kNew), world->world_id); });

    const Json& visited = (*answer)["last_vist_worlds"];
    LastVisitWorldId = visited.Size() > 0 ? NumberOf(visited[0]) : -1;
    if (answer->Has("role_world_ids")) ReadRoles((*answer)["role_world_ids"]);
    ReadGrayUpdate(*answer);
    // Comes after the sort, so the servers within an area keep the order of the list.
    BuildAreas();
    return true;
}

// Keeps one role for each server, the one with the highest level. With levels 3, 7 and 7 on one
// server the second entry stays, because an equal level does not replace it. Entries without a
// name are skipped.
void WorldDirMgr::ReadRoles(const Json& roles) {
    m_dicLoginInfo.clear();
    for (std::size_t i = 0; i < roles.Size(); ++i) {
        const std::int32_t world = NumberOf(roles[i]["world_id"]), level = NumberOf(roles[i]["level"]);
        const std::string name = roles[i].Text("role_name");
        const auto known = m_dicLoginInfo.find(world);
        if (name.empty() || (known != m_dicLoginInfo.end() && known->second.m_playerLevel >= level)) continue;
        m_dicLoginInfo.insert_or_assign(world, AccoundLoginInfo{world, level, name});
    }
}

void WorldDirMgr::ReadGrayUpdate(const Json& answer) {
    m_listGrayWorld.clear();
    // Set before the early return below, so an answer without "gray_update" does not leave an
    // earlier update type in force.
    m_grayVerInfo.m_updateType = AssetUpdateType::UPDATE_NONE;
    const Json& worlds = answer["gray_world"];
    for (std::size_t i = 0; i < worlds.Size(); ++i) m_listGrayWorld.push_back(NumberOf(worlds[i]));

    m_grayBanEnterOtherWorld = false;
    const Json& update = answer["gray_update"];
    if (!update.Is(Json::Kind::Object)) return;
    // Assigns the whole struct, which also empties the error text, program size and program
    // address of an earlier answer; the lines below fill them only for the types that use them.
    m_grayVerInfo = {.m_name = update.Text("name"),
                     .m_assetUrl = update.Text("asseturl"),
                     .m_version = update.Text("version"),
                     .m_updateType = static_cast<AssetUpdateType>(update.Integer("update"))};
    const AssetUpdateType type = m_grayVerInfo.m_updateType;
    if (type == AssetUpdateType::UPDATE_PROGRAME || type == AssetUpdateType::UPDATE_ERROR) m_grayVerInfo.m_err = update.Text("err");
    if (type == AssetUpdateType::UPDATE_PROGRAME) {
        m_grayVerInfo.m_progSize = Within(update.Integer("prog_size"));
        m_grayVerInfo.m_progUrl = update.Text("prog_url");
    }
    // Read only when there is an update object; otherwise the ban stays lifted, as set above.
    m_grayBanEnterOtherWorld = answer.Integer("ban_enter_other") == 1;
}

void WorldDirMgr::BuildAreas() {
    constexpr std::int32_t kWorldsPerArea = 5;
    m_dicSvrArea.clear();
    for (const WorldInfoPtr& world : m_listWorld) {
        // Ids count from 1, so 1 is taken off before dividing: 1 to 5 give area 1, 6 gives 5 / 5 +
        // 1 = 2, and 12 gives 11 / 5 + 1 = 3.
        const std::int32_t area = (world->world_id - 1) / kWorldsPerArea + 1;
        // Creates the area at its first server and finds the existing one after that.
        m_dicSvrArea.try_emplace(area, area).first->second.AddOneServer(world);
    }
}

// Gives null for an id that is not listed. A pointer obtained earlier keeps its old entry alive
// after a reload, so look the id up again for fresh data.
WorldInfoPtr WorldDirMgr::GetWorldInfo(std::int32_t worldId) const {
    const auto world = std::ranges::find(m_listWorld, worldId, [](const WorldInfoPtr& w) { return w->world_id; });
    return world == m_listWorld.end() ? nullptr : *world;
}

// Choosing the same id again raises no event.
void WorldDirMgr::SetSelectWorldId(std::int32_t worldId) {
    if (m_selectWorldID == worldId) return;
    if (GetWorldInfo(worldId)) m_selectWorldID = worldId;
    GameEvent::Get<ILoginUI>()->OnCurrDirChanged();
}

WorldInfoPtr WorldDirMgr::GetSelectWorldInfo() const {
    WorldInfoPtr world = GetWorldInfo(m_selectWorldID);
    if (!world) DLogger::Error("invalid worldID[{0}] WorldList count[{1}]", m_selectWorldID, m_listWorld.size());
    return world;
}

// The account layer hears of a server only when it is listed and differs from the one entered
// before.
void WorldDirMgr::SetLoginWorldId(std::int32_t worldId) {
    const WorldInfoPtr world = GetWorldInfo(worldId);
    if (m_loginWorld == worldId || !world) return;
    constexpr std::int32_t kWorldId = 1, kWorldName = 2;  // messages to the account layer
    m_loginWorld = worldId;
    DVyxLib::DealMessage(kWorldId, std::to_string(worldId));
    DVyxLib::DealMessage(kWorldName, world->name);
}

std::int32_t WorldDirMgr::GetFirstNewWorldId() const {
    // As the list is sorted, this finds a running new server before one that does not run, and the
    // lowest id among equals.
    for (const WorldInfoPtr& world : m_listWorld)
        if (world->Is(WorldInfo::kNew)) return world->world_id;
    return m_listWorld.empty() ? -1 : m_listWorld.back()->world_id;
}

std::vector<WorldInfoPtr> WorldDirMgr::GetAllHaveRoleDataSvrInfo() const {
    std::map<std::int32_t, WorldInfoPtr> byId;
    for (const WorldInfoPtr& world : m_listWorld) byId[world->world_id] = world;
    std::vector<WorldInfoPtr> worlds;
    // Roles on servers that are no longer listed are left out. The map by id saves a search
    // through the list for each role.
    for (const auto& [id, role] : m_dicLoginInfo)
        if (const auto world = byId.find(id); world != byId.end()) worlds.push_back(world->second);
    SortForDisplay(worlds);
    return worlds;
}

std::vector<WorldInfoPtr> WorldDirMgr::GetAllRecommendSvrInfo() const {
    // Copies the pointers, not the servers, so filtering and sorting leave m_listWorld untouched.
    std::vector<WorldInfoPtr> worlds = m_listWorld;
    std::erase_if(worlds, [](const WorldInfoPtr& world) { return !world->Is(WorldInfo::kNew); });
    SortForDisplay(worlds);
    return worlds;
}

std::optional<AccoundLoginInfo> WorldDirMgr::GetAccoundSvrLoginInfo(std::int32_t worldId) const {
    const auto role = m_dicLoginInfo.find(worldId);
    return role == m_dicLoginInfo.end() ? std::nullopt : std::optional(role->second);
}

std::vector<ServerAreaData> WorldDirMgr::GetServerAreaList() const {
    std::vector<ServerAreaData> areas;
    // The map is ordered by index, so the areas come in ascending order. They are copies and do
    // not follow a later reload.
    for (const auto& [index, area] : m_dicSvrArea) areas.push_back(area);
    return areas;
}

std::optional<ServerAreaData> WorldDirMgr::GetSvrAreaData(std::int32_t areaIdx) const {
    const auto area = m_dicSvrArea.find(areaIdx);
    return area == m_dicSvrArea.end() ? std::nullopt : std::optional(area->second);
}

// All servers of the early group share one update record. A result can still carry UPDATE_NONE, so
// callers must look at its type too.
std::optional<AssetVerInfo> WorldDirMgr::CheckNeedGrayUpdate(std::int32_t worldId) const {
    return std::ranges::find(m_listGrayWorld, worldId) == m_listGrayWorld.end() ? std::nullopt : std::optional(m_grayVerInfo);
}

AssetVerInfo WorldDirMgr::GetCurrGrayDownVerInfo() const {
    DLogger::Warning("start update down version: {0}", m_grayVerInfo.m_assetUrl);
    // Passes on only the address and forces the type UPDATE_ASSET; version, name and program data
    // are not carried over.
    return {.m_assetUrl = m_grayVerInfo.m_assetUrl, .m_updateType = AssetUpdateType::UPDATE_ASSET};
}
