/*
 * Keeps the player's medals and merges what the server sends into them. CheckSvrMedalData gathers
 * the raw entries, remembers new wins for presentation and has Update bring the display list up to
 * date; the same Update serves other players on a list of their own. The player's display medals
 * live on between messages, so entries are applied over the state already there until logout
 * clears it.
 */
#include "MedalDataMgr.h"

#include <algorithm>
#include <iterator>

#include "MedalConfigMgr.h"
#include "core/GameEvent.h"
#include "core/MakeRoom.h"
#include "events/IMedalUI.h"
#include "protocol/Account.h"

void MedalDataMgr::OnRoleLogout() {
    m_playerDisplayMedals.clear();
    m_svrMedalDatas.clear();
    m_addMedalDatas = nullptr;
    NeedShowGetMedalUI = false;
}

// Medals that were just won, and earlier ones that nobody has seen yet.
static std::shared_ptr<const net::CSMedalDataRes> Together(const net::CSMedalDataRes& news, const net::CSMedalDataRes& earlier) {
    // Starts from the news, so for a medal in both messages the newer entry stays. Earlier ones
    // are appended while MedalList has room, and the rest are dropped. News of 7 and 9 with
    // earlier 9 and 4 give 7, 9, 4.
    auto all = std::make_shared<net::CSMedalDataRes>(news);
    for (const net::CSMedalEntry& medal : earlier.UsedMedalList()) {
        const bool isThere = std::ranges::any_of(news.UsedMedalList(), [&](const auto& other) { return other.MedalID == medal.MedalID; });
        if (const auto count = static_cast<std::size_t>(all->MedalNum); !isThere && count < all->MedalList.size()) {
            all->MedalList[count] = medal;
            ++all->MedalNum;
        }
    }
    return all;
}

void MedalDataMgr::CheckSvrMedalData(std::shared_ptr<const net::CSMedalDataRes> res) {
    constexpr std::size_t kMostNews = 500;  // the medals themselves know what went before
    const bool isAll = res->IsAll == 1;
    if (isAll) m_svrMedalDatas.clear();
    std::ranges::copy(res->UsedMedalList(), std::back_inserter(m_svrMedalDatas));
    KeepLatest(m_svrMedalDatas, kMostNews);
    if (!isAll) {
        // The flag and m_addMedalDatas belong together: a raised flag means that the pointer is
        // set and can be dereferenced here.
        m_addMedalDatas = NeedShowGetMedalUI ? Together(*res, *m_addMedalDatas) : res;
        NeedShowGetMedalUI = true;
        GameEvent::Get<IMedalUI>()->CheckIsShowMedalUI();
    }
    Update(m_playerDisplayMedals, m_svrMedalDatas);
    GameEvent::Get<IMedalUI>()->OnSelfMedalChanged();
}

MedalList MedalDataMgr::GetOtherPlayerMedals(std::span<const net::CSMedalsEntry> entries) {
    MedalList medals;
    Update(medals, entries);
    return medals;
}

template <class Entries> void MedalDataMgr::Update(MedalList& medals, const Entries& entries) {
    MedalConfigMgr& configs = MedalConfigMgr::Instance();
    // Only an empty list is filled from the configs, without the blocked medals. Later calls keep
    // the same objects.
    if (medals.empty())
        for (const auto& config : configs.GetAllMedalBaseCfgs())
            if (config->IsBlockMedal != 1) medals.push_back(std::make_shared<DisplayMedal>(*config));
    for (const auto& entry : entries) {
        std::shared_ptr<DisplayMedal> medal = GetMedalById(entry.MedalID, medals);
        // A blocked medal gets in here, once an entry names it. An entry with neither config nor
        // display medal is skipped.
        if (const auto config = configs.GetMedalBaseCfgByID(entry.MedalID); config && !medal)
            medal = medals.emplace_back(std::make_shared<DisplayMedal>(*config));
        if (medal) medal->UpdateActiveState(entry.Star, entry.ActiveNum, true);
    }
    for (const auto& medal : medals)
        if (medal->ActiveType == DisplayMedal::kItem && MedalConfigMgr::HasItemOf(*configs.GetMedalBaseCfgByID(medal->MedalId)))
            medal->UpdateMedalCanActiveState(true);
    // Stable, so medals of equal rank keep the order they had.
    std::ranges::stable_sort(medals, [](const auto& a, const auto& b) { return a->ComesBefore(*b); });
}

std::shared_ptr<DisplayMedal> MedalDataMgr::GetMedalById(std::uint32_t id, const MedalList& list) {
    const auto found = std::ranges::find(list, id, [](const auto& medal) { return medal->MedalId; });
    return found == list.end() ? nullptr : *found;
}

// The first item medal in display order decides alone: if its items are lacking, the answer is
// false whatever comes after it. The result therefore depends on the sorting in Update.
bool MedalDataMgr::IsMedalHaveRedPoint() const {
    for (const auto& medal : m_playerDisplayMedals) {
        const auto config = MedalConfigMgr::Instance().GetMedalBaseCfgByID(medal->MedalId);
        if (config && medal->ActiveType == DisplayMedal::kItem && config->Param[0].Value[0] != 0) return MedalConfigMgr::HasItemOf(*config);
    }
    return false;
}
