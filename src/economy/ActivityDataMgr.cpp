/*
 * Keeps the last activity message from the server and answers from it which types are open. The
 * time is compared at each question, so an activity begins and ends without a new message, but
 * OnActivityOpenChg is raised only when a message arrives.
 */
#include "ActivityDataMgr.h"

#include <algorithm>
#include <span>

#include "core/TimeUtil.h"
#include "events/ICommUI.h"
#include "protocol/Bag.h"
#include "protocol/Binding.h"

using net::CSActivityOpenEntry;

namespace {

// Without a message, as after a logout, the span is empty and callers simply find nothing.
std::span<const CSActivityOpenEntry> Entries(const net::CSNotifyActivityOpenConfig* config) {
    return config ? config->UsedActivityList() : std::span<const CSActivityOpenEntry>();
}

bool IsOpen(const CSActivityOpenEntry& entry) {
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    // An OpenTime of 0 means open without a time limit. Otherwise both ends count: 100 to 200 is
    // open at 200 and closed at 201.
    return entry.OpenTime == 0 || (entry.OpenTime <= now && now <= entry.EndTime);
}

}  // namespace

void ActivityDataMgr::OnActivityOpenConfig(CSMsgResult /*result*/, std::shared_ptr<const net::CSNotifyActivityOpenConfig> msg) {
    // Stored before the event, so that listeners already see the new list.
    m_openActivities = std::move(msg);
    GameEvent::Get<ICommUI>()->OnActivityOpenChg();
}

void ActivityDataMgr::UpdateH5Config(const net::CSH5Config& config) { SetInformationUrl(config.Url); }

bool ActivityDataMgr::IsActivtyOpen(std::int32_t activityType) const {
    const auto entries = Entries(m_openActivities.get());
    const auto first = std::ranges::find(entries, activityType, &CSActivityOpenEntry::ActivityType);
    return first != entries.end() && IsOpen(*first);
}

std::shared_ptr<const CSActivityOpenEntry> ActivityDataMgr::GetActivityEntry(std::int32_t activityType) const {
    // The result shares ownership of the whole message, so the entry stays valid after a newer
    // message has replaced it.
    for (const CSActivityOpenEntry& entry : Entries(m_openActivities.get()))
        if (entry.ActivityType == activityType && IsOpen(entry)) return {m_openActivities, &entry};
    return nullptr;
}
