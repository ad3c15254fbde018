// A medal as a player has it, or may still win it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace ResDef {
struct MedalBaseConfig;
}

struct DisplayMedal {
    // One wins stars by deeds, another is had with an item.
    static constexpr std::uint32_t kProgress = 1, kItem = 2;

    explicit DisplayMedal(const ResDef::MedalBaseConfig& config);

    std::uint32_t MedalId, ActiveType;
    std::string MedalIcon, MedalName, MedalDesc, ActiveDesc, TitleColorUp, TitleColorDown;
    bool IsHide;  // until somebody has it
    bool CanActive = false, IsActive = false;
    std::int32_t StarNum = 0, ActiveCount = 0;

    void UpdateActiveState(std::uint32_t starNum, std::uint32_t activeCount, bool isActive);
    void UpdateMedalCanActiveState(bool canActive) { CanActive = canActive; }
    bool IsObtained() const { return ActiveType == kItem ? IsActive : ActiveType != kProgress || ActiveCount != 0; }
    // The order of display. It has circles: an algorithm must not rely on it.
    bool ComesBefore(const DisplayMedal& other) const;
};

using MedalList = std::vector<std::shared_ptr<DisplayMedal>>;
