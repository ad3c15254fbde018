/*
 * Merges the head table with the server's messages into lists of heads, photos and decorations
 * that windows can show. LoadHeadCfg makes a param for each head fitting the player's sex, and
 * UpdatePlayerHeadInfo attaches the server's entries to them and adds the photos. Decorations
 * arrive with the same message or alone, and both ways end in HandDecorationData. Entries are not
 * copied but point into the message, which they keep alive. The queries work on this stored state,
 * while listeners learn of changes through events.
 */
#include "HeadDataMgr.h"

#include <algorithm>
#include <tuple>

#include "HeadConfigMgr.h"
#include "core/ClientSaveData.h"
#include "core/TemporaryDataMgr.h"
#include "core/TimeUtil.h"
#include "events/IActorLogicEvent.h"
#include "events/IHeadSettingUI.h"
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "protocol/Heads.h"
#include "ui/UISys.h"

namespace {

const char* const kReminded = "UploadCustomIcon";

// An entry of a message, alive as long as somebody holds it.
template <class Message, class Entry> std::shared_ptr<const Entry> Part(const std::shared_ptr<const Message>& message, const Entry& entry) {
    // The aliasing constructor of shared_ptr: the result points to the entry but shares ownership
    // of the whole message. Holding one entry thus keeps all of its message in memory.
    return {message, &entry};
}

}  // namespace

void HeadDataMgr::OnRoleLogout() {
    m_DicPlayerHeadIcons.Clear();
    m_DicPlayerCustomHeadIcons.Clear();
    m_headIconList.clear();
    m_headCustomIconList.clear();
    m_customSetImgCount = 0;
}

void HeadDataMgr::LoadHeadCfg() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    const std::int32_t sex = player ? player->Sex : 0;
    // Remembered so that UpdatePlayerHeadInfo notices when the player's sex no longer matches the
    // loaded heads.
    m_headSex = sex;
    m_DicPlayerHeadIcons.Clear();
    for (const auto& [key, row] : HeadConfigMgr::Instance().DicHeadCfg()) {
        // Rows with Sex 0 suit everybody. Without a player, sex is 0 too, and only those rows are
        // loaded.
        if (row->Sex != sex && row->Sex != 0) continue;
        m_DicPlayerHeadIcons.Add(key, std::make_shared<PlayerHeadItemParam>(key, false))->m_headConfig = row;
    }
}

void HeadDataMgr::UpdatePlayerHeadInfo(std::shared_ptr<const net::CSGetHeadInfoRes> info) {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Must come before the entries are attached, since loading replaces all params and would drop
    // them.
    if (m_DicPlayerHeadIcons.Count() == 0 || (player && player->Sex != m_headSex)) LoadHeadCfg();
    m_headInfoRes = info;
    for (std::size_t i = 0; i < info->HeadCnt; ++i) {
        const net::CSSysHeadEntry& head = info->HeadList[i];
        // Head and sex together form the key. An entry without a loaded param is skipped.
        if (HeadParam* param = m_DicPlayerHeadIcons.Find(ResBinUtil::Make64Key(head.HeadID, head.Sex))) (*param)->m_headEntry = Part(info, head);
    }
    // Rebuilt from the dictionary each time, heads first and photos after them, so that repeated
    // messages do not pile up.
    m_headIconList.clear();
    for (const auto& [key, param] : m_DicPlayerHeadIcons) m_headIconList.push_back(param);

    m_DicPlayerCustomHeadIcons.Clear();
    m_headCustomIconList.clear();
    for (std::size_t i = 0; i < info->PhotoCnt; ++i) {
        const net::CSPhotoEntry& photo = info->PhotoList[i];
        // A GID that was already seen in this message reuses its param, which then points to the
        // later entry.
        HeadParam* known = m_DicPlayerCustomHeadIcons.Find(photo.GID);
        const HeadParam param = known ? *known : m_DicPlayerCustomHeadIcons.Add(photo.GID, std::make_shared<PlayerHeadItemParam>(photo.GID, true));
        param->m_photoEntry = Part(info, photo);
        m_headIconList.push_back(param);
        m_headCustomIconList.push_back(param);
    }
    m_customSetImgCount = static_cast<std::int32_t>(info->PhotoCnt);
    HandDecorationData(info);
    GameEvent::Get<IHeadSettingUI>()->UpdateHeadInfo();
    // From here on a photo count of 0 really means no photos. It must be set before
    // CheckUploadCustomIcon below, which does nothing without it.
    m_hasUpdateCustomIconCount = true;
    const auto lobby = UISys::Mgr().GetUIWindowByType("GameMainUI");
    if (lobby && lobby->Visible() && !TemporaryDataMgr::Instance().CheckMark(kReminded, false)) CheckUploadCustomIcon();
}

void HeadDataMgr::NotifyDecorationData(std::shared_ptr<const net::CSNotifyDecorationData> data) { HandDecorationData(data); }

// Kinds that the message does not hold keep what they have.
template <class Message> void HeadDataMgr::HandDecorationData(const std::shared_ptr<const Message>& data) {
    // Serves two message types that both offer this list, hence the template.
    for (const net::CSDecorationTypeEntry& kind : data->UsedDecorationTypeList()) {
        const auto type = static_cast<std::int32_t>(kind.DecorationType);
        // Both bounds are excluded, so unknown kinds from the server never become keys of the
        // dictionaries.
        if (type <= ResDef::DECORATION_TYPE_NONE || type >= ResDef::DECORATION_TYPE_MAX) continue;
        std::vector<Decoration>& decorations = m_decorationDictionary[type];
        // A kind that is present replaces its old list completely, even with an empty one.
        decorations.clear();
        for (const auto& decoration : kind.UsedDecorationList()) decorations.push_back(Part(data, decoration));
        m_curUseDictionary[type] = kind.DecorationID;
    }
    GameEvent::Get<IActorLogicEvent>()->OnMainPlayerBagDataChange();
}

HeadDataMgr::HeadParam HeadDataMgr::GetCurUseHeadParam() const {
    if (!m_headInfoRes) return nullptr;
    const HeadParam* param = nullptr;
    // A system head goes before a photo: with HeadID 7 and a photo set, the head is returned. Null
    // comes back when neither is set or the id is not among the loaded ones.
    if (m_headInfoRes->HeadID != 0) param = m_DicPlayerHeadIcons.Find(ResBinUtil::Make64Key(m_headInfoRes->HeadID, m_headInfoRes->Sex));
    else if (m_headInfoRes->CurrPhotoGID != 0) param = m_DicPlayerCustomHeadIcons.Find(m_headInfoRes->CurrPhotoGID);
    return param ? *param : nullptr;
}

bool HeadDataMgr::IsCurUseHeadIcon(const PlayerHeadItemParam& param) const {
    if (!m_headInfoRes) return false;
    // m_id holds a photo's GID or the key of head and sex, so each sort is compared with its own
    // field.
    return param.m_id == (param.m_isCustom ? m_headInfoRes->CurrPhotoGID : ResBinUtil::Make64Key(m_headInfoRes->HeadID, m_headInfoRes->Sex));
}

bool HeadDataMgr::HaveCanActiveIcon() const {
    return std::ranges::any_of(m_headCustomIconList, [](const HeadParam& param) { return param->IsCanActive(); });
}

void HeadDataMgr::SortHeads(std::vector<HeadParam>& heads) const {
    // The head in use gets 3, photos 2, owned heads 1 and the rest 0. Negated below, the higher
    // ones come first, and equal ones go by rising m_id.
    const auto priority = [this](const PlayerHeadItemParam& head) { return IsCurUseHeadIcon(head) ? 3 : head.m_photoEntry ? 2 : head.IsActive() ? 1 : 0; };
    std::ranges::stable_sort(heads,
                             [&](const HeadParam& a, const HeadParam& b) { return std::tuple(-priority(*a), a->m_id) < std::tuple(-priority(*b), b->m_id); });
}

void HeadDataMgr::CheckUploadCustomIcon() {
    // The last condition tells "no photos" from "not yet told": before the first head message the
    // count is 0 as well.
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_UPLOAD_CUSTOM_ICON, false) || m_customSetImgCount > 0 || !m_hasUpdateCustomIconCount) return;
    // A stored time from today keeps the reminder away for the rest of the day.
    const bool isSkipped = TimeUtil::IsToday(ClientSaveData::Instance().GetSaveData<ActorSaveData>().UploadCustomIconTime);
    if (!isSkipped && !TemporaryDataMgr::Instance().CheckMark(kReminded)) UISys::Mgr().ShowWindow("UploadCustomIconTipUI");
}

// ---- decorations

std::vector<HeadDataMgr::Decoration> HeadDataMgr::GetDecorationData(std::int32_t type) const {
    using Place = std::tuple<std::uint32_t, bool, bool, std::uint32_t, std::int64_t>;  // the greatest first
    // Compared from left to right: owned, known to the table, in use, quality, and last the
    // negated id, which is 0 for known rows. Two unknown ids 5 and 9 become -5 and -9, so 5 stands
    // first. The id is widened to 64 bits before it is negated, as an unsigned one would wrap.
    std::vector<std::pair<Place, Decoration>> shown;
    const auto kind = m_decorationDictionary.find(type);
    if (kind == m_decorationDictionary.end()) return {};
    for (const Decoration& entry : kind->second) {
        const auto row = HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(entry->DecorationID));
        // Owned decorations are always listed. Others need a table row that does not hide them.
        if (entry->IsActive != 1 && (!row || row->IsHide != 0)) continue;
        const bool inUse = row && IsCurUseDecoration(row->DecorationType, entry->DecorationID);
        // Those that the table does not know stand last, by their ids.
        shown.push_back({{entry->IsActive, static_cast<bool>(row), inUse, row ? row->Quality : 0, row ? 0 : -std::int64_t{entry->DecorationID}}, entry});
    }
    // Compares the places only; entries with equal places stay in the order of the message.
    std::ranges::stable_sort(shown, std::greater(), [](const auto& item) { return item.first; });
    std::vector<Decoration> sorted;
    for (auto& [place, entry] : shown) sorted.push_back(std::move(entry));
    return sorted;
}

HeadDataMgr::Decoration HeadDataMgr::GetDecorationDataByIdAndType(std::int32_t type, std::uint32_t decorationId) const {
    const auto kind = m_decorationDictionary.find(type);
    if (kind == m_decorationDictionary.end()) return nullptr;
    const auto found = std::ranges::find(kind->second, decorationId, [](const Decoration& entry) { return entry->DecorationID; });
    return found == kind->second.end() ? nullptr : *found;
}

HeadDataMgr::Decoration HeadDataMgr::GetDecorationDataById(std::uint32_t decorationId) const {
    // Asks the kinds in rising order and returns the first match, so the caller need not know the
    // kind.
    for (std::int32_t type = ResDef::DECORATION_TYPE_HEADFRAME; type < ResDef::DECORATION_TYPE_MAX; ++type)
        if (Decoration entry = GetDecorationDataByIdAndType(type, decorationId)) return entry;
    return nullptr;
}

bool HeadDataMgr::IsCurUseDecoration(std::int32_t type, std::uint32_t decorationId) const {
    const auto used = m_curUseDictionary.find(type);
    // False as well for a kind of which no message has told yet.
    return used != m_curUseDictionary.end() && used->second == decorationId;
}

bool HeadDataMgr::CheckDecoratePageRed() const {
    // One new decoration of whatever kind is enough for the red mark.
    return std::ranges::any_of(m_decorationDictionary,
                               [](const auto& kind) { return std::ranges::any_of(kind.second, [](const Decoration& entry) { return entry->IsNew != 0; }); });
}
