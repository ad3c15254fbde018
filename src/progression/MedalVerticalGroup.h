// A column of medals.
#pragma once
#include <array>

#include "progression/DisplayMedal.h"
#include "ui/UIWindowWidget.h"

class NormalMedal;

class MedalVerticalGroup : public UIWindowWidget {
public:
    // Also the stride by which RefreshGroup turns a group's index into its first medal.
    static constexpr std::size_t kMedals = 3;

    void RefreshGroup(std::size_t index, const MedalList& medals);
    void SelectCheck(std::uint32_t medalId);

protected:
    void BindMemberProperty() override;

private:
    // Reused for different medals, so a short list hides slots instead of removing them.
    std::array<Ref<NormalMedal>, kMedals> m_normalMedals;
};
