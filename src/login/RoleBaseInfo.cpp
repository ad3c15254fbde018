/*
 * Takes the head, match and medal parts of a role message into the base fields. The head update
 * raises its own event, while the medal update leaves that to the caller.
 */
#include "RoleBaseInfo.h"

#include <algorithm>

#include "events/IHeadSettingUI.h"

// Gives a copy, so a later update does not reach an entry that was handed out.
std::optional<net::CSRoleBaseMatchDataEntry> RoleBaseInfo::GetMatchDataEntryByType(std::int32_t matchType) const {
    for (const auto& entry : m_matchDataEntry)
        if (entry.MatchType == matchType) return entry;
    return std::nullopt;
}

bool RoleBaseInfo::UpdatePlayerHeadInfo(const net::CSRoleBaseData& roleData) {
    PlayerDecorationData& mine = m_playerDecoration;
    // The head fills the upper 32 bits and its sex the lower ones: head 3 with sex 2 gives
    // 12884901890.
    const std::uint64_t headID = static_cast<std::uint64_t>(static_cast<std::uint32_t>(roleData.Head)) << 32 | roleData.HeadSex;
    if (mine.PlayerHead.HeadID == headID && mine.PlayerHead.IconUrl == roleData.HeadURL && mine.HeadFrame == roleData.HeadFrame &&
        mine.ChatBubble == roleData.ChatFrame && mine.Mic == roleData.MicIcon)
        return false;
    // Head 0 stands for an uploaded photo, which is then found through its address.
    mine.PlayerHead = {headID, roleData.Head == 0, roleData.HeadURL, roleData.PhotoUploadType};
    mine.HeadFrame = roleData.HeadFrame;
    mine.ChatBubble = roleData.ChatFrame;
    mine.Mic = roleData.MicIcon;
    GameEvent::Get<IHeadSettingUI>()->HeadInfoChange();
    return true;
}

void RoleBaseInfo::UpdateMatchInfo(const net::CSRoleBaseData& roleData) {
    for (std::uint32_t i = 0; i < roleData.MatchTypeCount; ++i) {
        const net::CSRoleBaseMatchDataEntry& entry = roleData.MatchTypeData[i];
        // Merges by match type: a known type is overwritten, a new one is appended, and types that
        // the message leaves out keep their old entry.
        auto known = std::ranges::find(m_matchDataEntry, entry.MatchType, &net::CSRoleBaseMatchDataEntry::MatchType);
        known == m_matchDataEntry.end() ? m_matchDataEntry.push_back(entry) : void(*known = entry);
    }
}

bool RoleBaseInfo::UpdateMedals(const net::CSRoleBaseData& roleData) {
    if (MedalList.size() == roleData.MedalCnt) return false;
    const auto medals = roleData.UsedMedalList();
    MedalList.assign(medals.begin(), medals.end());
    return true;
}
