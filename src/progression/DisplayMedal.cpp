/*
 * Copies a medal's configuration, adds the player's progress to it and compares medals for
 * display.
 */
#include "DisplayMedal.h"

#include "MedalConfigMgr.h"

// CanActive is worked out from the member ActiveType, which must therefore be declared before it.
DisplayMedal::DisplayMedal(const ResDef::MedalBaseConfig& config)
    : MedalId(config.MedalID),
      ActiveType(config.ActiveType),
      MedalIcon(config.MedalIcon),
      MedalName(config.MedalName),
      MedalDesc(config.MedalDesc),
      ActiveDesc(config.ConditionText),
      TitleColorUp(config.MedalUpColor),
      TitleColorDown(config.MedalDownColor),
      IsHide(config.IsBlockMedal == 1),
      CanActive(ActiveType == kItem && MedalConfigMgr::HasItemOf(config)) {}

void DisplayMedal::UpdateActiveState(std::uint32_t starNum, std::uint32_t activeCount, bool isActive) {
    // For other types the stars and the count are left alone.
    if (ActiveType == kProgress) {
        StarNum = static_cast<std::int32_t>(starNum);
        ActiveCount = static_cast<std::int32_t>(activeCount);
    }
    IsActive = isActive;
}

bool DisplayMedal::ComesBefore(const DisplayMedal& other) const {
    const auto isHad = [](const DisplayMedal& medal) { return medal.IsActive || medal.CanActive; };
    if (ActiveType == other.ActiveType) {
        const bool mine = ActiveType == kProgress ? ActiveCount != 0 : IsActive;
        const bool others = ActiveType == kProgress ? other.ActiveCount != 0 : other.IsActive;
        if (mine != others) return mine;
    } else if (ActiveType == kProgress && other.ActiveType == kItem) {
        // An item medal that is had, or could be, goes before a progress medal without any count.
        if (ActiveCount == 0 && isHad(other)) return false;
    } else if (isHad(*this) && other.ActiveCount == 0) {
        return true;
    }
    // Otherwise the lower id wins, which is how circles arise. Take progress medal 3 with a count,
    // item medal 2 not had and progress medal 1 without a count: 3 comes before 1, 1 before 2, and
    // 2 before 3.
    return MedalId < other.MedalId;
}
