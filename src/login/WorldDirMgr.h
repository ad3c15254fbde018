// The game servers that a player can choose.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "WorldInfo.h"
#include "core/AssetVerInfo.h"
#include "core/DJsonData.h"
#include "engine/Life.h"
#include "net/CSMsgDelegate.h"

enum class DirState { INIT, LOADING, LOADED, FAILED };
constexpr std::array<std::string_view, 4> EnumNames(DirState) { return {"INIT", "LOADING", "LOADED", "FAILED"}; }

class WorldDirMgr : public engine::Ending {
public:
    // Asks the directory service; ILoginUI::OnLoadDirSuccess follows, or a dialog that offers another try.
    // `refreshSelect`: choose a server anew, the last one if possible.
    void LoadDir(bool refreshSelect, bool fromAuthLogin);
    // For a player who wants in though no list has come: asks again, unless one is on its way.
    void LoadMissingDir() {
        if (!IsLoading()) LoadDir(true, true);
    }
    bool IsLoading() const { return m_eDirState == DirState::LOADING; }
    void ResetDirState() { m_eDirState = DirState::INIT; }

    // Those that run first, then new ones, then by id.
    const std::vector<WorldInfoPtr>& worldList() const { return m_listWorld; }
    WorldInfoPtr GetWorldInfo(std::int32_t worldId) const;

    // The one chosen in the login window. What is not listed is not chosen; ILoginUI::OnCurrDirChanged comes anyway.
    std::int32_t SelectWorldId() const { return m_selectWorldID; }
    void SetSelectWorldId(std::int32_t worldId);
    WorldInfoPtr GetSelectWorldInfo() const;
    // The one that was entered.
    std::int32_t LoginWorldId() const { return m_loginWorld; }
    void SetLoginWorldId(std::int32_t worldId);
    std::int32_t GetFirstNewWorldId() const;  // else the last one; -1 without any

    // For the selection window: new ones first, then the newest.
    std::vector<WorldInfoPtr> GetAllHaveRoleDataSvrInfo() const;
    std::vector<WorldInfoPtr> GetAllRecommendSvrInfo() const;
    std::optional<AccoundLoginInfo> GetAccoundSvrLoginInfo(std::int32_t worldId) const;
    std::vector<ServerAreaData> GetServerAreaList() const;
    std::optional<ServerAreaData> GetSvrAreaData(std::int32_t areaIdx) const;

    // Servers that are updated ahead of the others: what to install for this one, if it is such a server.
    std::optional<AssetVerInfo> CheckNeedGrayUpdate(std::int32_t worldId) const;
    bool IsForbidEnterOtherWorld() const { return m_grayBanEnterOtherWorld; }
    AssetVerInfo GetCurrGrayDownVerInfo() const;  // the way back

    std::int32_t LastVisitWorldId = -1;

    // The directory service's answer. False: it cannot be read.
    bool ReadDir(const std::string& text);

private:
    void StartLoad(bool fromAuthLogin);
    void OnLoaded(CSMsgResult result, const std::string& text, bool fromAuthLogin);
    void OnLoadFinished(bool fromAuthLogin);
    void OnLoadFailed();
    void Retry() { StartLoad(false); }
    void SelectAnew();
    void ReadRoles(const engine::Json& roles);
    void ReadGrayUpdate(const engine::Json& answer);
    void BuildAreas();

    DirState m_eDirState = DirState::INIT;
    std::vector<WorldInfoPtr> m_listWorld;
    std::map<std::int32_t, ServerAreaData> m_dicSvrArea;
    std::vector<std::int32_t> m_listGrayWorld;
    AssetVerInfo m_grayVerInfo;
    bool m_grayBanEnterOtherWorld = false;
    std::map<std::int32_t, AccoundLoginInfo> m_dicLoginInfo;
    std::int32_t m_selectWorldID = 0, m_loginWorld = 0;
    bool m_needRefreshSelect = true;
};
