// The medals that players have won, in the order in which they are shown.
#pragma once
#include <span>

#include "core/ILogicSys.h"
#include "progression/DisplayMedal.h"
#include "protocol/Division.h"

namespace net {
struct CSMedalsEntry;
}

class MedalDataMgr : public BaseLogicSys<MedalDataMgr> {
public:
    bool NeedShowGetMedalUI = false;  // there are new ones to present

    void OnRoleLogout() override;

    // All medals of the player, or those just won.
    void CheckSvrMedalData(std::shared_ptr<const net::CSMedalDataRes> res);
    const MedalList& PlayerMedals() const { return m_playerDisplayMedals; }
    // Those won last; none before.
    const std::shared_ptr<const net::CSMedalDataRes>& AddMedalDatas() const { return m_addMedalDatas; }
    static MedalList GetOtherPlayerMedals(std::span<const net::CSMedalsEntry> entries);

    std::shared_ptr<DisplayMedal> GetDisplayMedalByID(std::uint32_t id) const { return GetMedalById(id, m_playerDisplayMedals); }
    bool IsDisplayDataContainMedal(std::uint32_t id) const { return GetDisplayMedalByID(id) != nullptr; }
    static std::shared_ptr<DisplayMedal> GetMedalById(std::uint32_t id, const MedalList& list);
    // Whether the first medal that takes an item can be had.
    bool IsMedalHaveRedPoint() const;

private:
    template <class Entries> static void Update(MedalList& medals, const Entries& entries);

    std::vector<net::CSMedalEntry> m_svrMedalDatas;
    MedalList m_playerDisplayMedals;
    std::shared_ptr<const net::CSMedalDataRes> m_addMedalDatas;
};
