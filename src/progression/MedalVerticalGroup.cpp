/*
 * Shows a slice of three medals from a longer list, chosen by the group's index.
 */
#include "MedalVerticalGroup.h"

#include "NormalMedal.h"

void MedalVerticalGroup::BindMemberProperty() {
    for (std::size_t i = 0; i < kMedals; ++i) m_normalMedals[i] = CreateWidget<NormalMedal>("m_itemDisplayMedal" + std::to_string(i + 1));
}

void MedalVerticalGroup::RefreshGroup(std::size_t index, const MedalList& medals) {
    for (std::size_t i = 0; i < kMedals; ++i) {
        // Group 2 starts at medal 6; with 8 medals its third slot, index 8, is hidden.
        const std::size_t medal = index * kMedals + i;
        m_normalMedals[i]->Show(medal < medals.size());
        if (medal < medals.size()) m_normalMedals[i]->RefreshMedal(medals[medal]);
    }
}

void MedalVerticalGroup::SelectCheck(std::uint32_t medalId) {
    // Hidden slots may hold no medal, which SelectActive would dereference.
    for (const auto& medal : m_normalMedals)
        if (medal->Visible()) medal->SelectActive(medalId);
}
