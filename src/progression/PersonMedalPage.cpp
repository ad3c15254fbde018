/*
 * Lays a player's medals out in groups and shows one of them large. The first showing fetches
 * another player's medals if the page is his, then fills the groups and picks the large medal;
 * later showings change nothing. A click on a medal arrives as an event with its id and moves the
 * choice, which m_currentMedalId remembers across refreshes. A change of one's own medals fills
 * the groups anew, through the same path.
 */
#include "PersonMedalPage.h"

#include "MainMedal.h"
#include "MedalDataMgr.h"
#include "MedalVerticalGroup.h"
#include "events/IMedalUI.h"

void PersonMedalPage::ScriptGenerator() {
    m_mainMedal = CreateWidget<MainMedal>("m_tfMainMedal");
    Bind(m_tfContent, "m_scrollMedal/m_tfContent");
    Bind(m_itemMedalGroup, "m_scrollMedal/m_tfContent/m_itemMedalGroup");
    // This node is the pattern for the groups in m_medalGroups; left active, it would stand among
    // them as a group nobody fills.
    m_itemMedalGroup->SetActive(false);
}

void PersonMedalPage::RegisterEvent() {
    AddUIEvent(IMedalUI_Event::OnSelfMedalChanged, {this, &PersonMedalPage::RefreshAllMedal});
    AddUIEvent(IMedalUI_Event::OnClickMedal, {this, &PersonMedalPage::RefreshMainMedal});
}

const MedalList& PersonMedalPage::Medals() const { return OtherPlayer() ? m_otherPlayerMedals : MedalDataMgr::Instance().PlayerMedals(); }

void PersonMedalPage::OnPageShowed(std::int32_t, std::int32_t) {
    if (std::exchange(m_init, true)) return;
    // Has to come before RefreshMedals, which reads this list through Medals().
    if (const auto other = OtherPlayer()) m_otherPlayerMedals = MedalDataMgr::Instance().GetOtherPlayerMedals(other->MedalList);
    RefreshMedals();
}

// The first medal is large until another is chosen.
void PersonMedalPage::RefreshMedals() {
    const MedalList& medals = Medals();
    // The front() below needs at least one medal.
    if (medals.empty()) return;
    constexpr std::size_t kGroup = MedalVerticalGroup::kMedals;
    // Division rounded up, so that a last group that is only partly full still counts: with groups
    // of 4, 9 medals would give (9 + 3) / 4 = 3.
    const std::size_t groups = (medals.size() + kGroup - 1) / kGroup;
    AdjustIconNum(m_medalGroups, static_cast<int>(groups), m_tfContent, m_itemMedalGroup);
    // A group gets its index and the whole list, and finds its own share from these.
    for (std::size_t i = 0; i < groups; ++i) m_medalGroups[i]->RefreshGroup(i, medals);
    RefreshMainMedal(m_currentMedalId ? m_currentMedalId : medals.front()->MedalId);
}

void PersonMedalPage::RefreshMainMedal(std::uint32_t medalId) {
    // An id that is not in the list shown is dropped before m_currentMedalId changes.
    const auto medal = MedalDataMgr::GetMedalById(medalId, Medals());
    if (!medal) return;
    m_currentMedalId = medalId;
    m_mainMedal->RefreshMainMedal(*medal);
    // All groups hear of the choice, including the one that held the former medal.
    for (const auto& group : m_medalGroups) group->SelectCheck(medalId);
}

void PersonMedalPage::RefreshAllMedal() {
    // Another player's list was taken at the first showing, and the event is about one's own
    // medals.
    if (!OtherPlayer()) RefreshMedals();
}
