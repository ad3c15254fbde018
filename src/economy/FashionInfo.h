// One fashion, owned or not.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Life.h"
#include "resources/Items.h"

// Carries the state of a fashion into FashionInfo::UpdateInfo, which copies all four values. A
// field left at its default therefore overwrites what was stored: an unset m_endTime turns a
// limited fashion into one that never ends.
struct FashionInfoParam {
    std::uint32_t m_fashionID = 0;
    bool m_isWearing = false;
    bool m_isActive = false;  // owned
    std::uint32_t m_endTime = 0;
};

// Keeps only the ID and the player's state; everything else comes from the config table through
// the ID.
class FashionInfo {
public:
    std::uint32_t FashionID = 0;
    bool IsWearing = false;
    bool IsActive = false;      // owned
    std::uint32_t EndTime = 0;  // in server seconds; 0: never

    void UpdateInfo(const FashionInfoParam& param) {
        FashionID = param.m_fashionID;
        IsWearing = param.m_isWearing;
        IsActive = param.m_isActive;
        EndTime = param.m_endTime;
    }

    engine::Ref<const ResDef::FashionConfig> FashionConfig() const;
    // Empty and 0 for fashions that the table does not know.
    std::int32_t FashionType() const;
    std::int32_t Quality() const;
    std::int32_t ColorQuality() const { return Quality(); }
    std::string IconName() const;  // for the own role's sex
    std::string FashionName() const;
    std::string FashionDesc() const;
    std::int32_t FashionActiveType() const;
    // These four read the same two table parameters. The activation type decides which pair is
    // filled; the other pair returns 0.
    std::int32_t ActiveItemID() const { return Condition(ResDef::GoodActiveType, 1); }
    std::int32_t ActiveItemNum() const { return Condition(ResDef::GoodActiveType, 2); }
    std::int32_t ActiveCurrencyType() const { return Condition(ResDef::MoneyActiveType, 1); }
    std::int32_t ActiveCurrencyINum() const { return Condition(ResDef::MoneyActiveType, 2); }

private:
    std::int32_t Condition(std::int32_t activeType, int number) const;
};
