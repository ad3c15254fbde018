// Settings of the phone, whoever plays on it.
#pragma once
#include <cstdint>
#include <vector>

#include "BaseClientData.h"

class SystemSaveData : public BaseClientData {
public:
    // 1 music, 2 sounds (0 or 1); 3 music, 4 sounds of the windows, both in percent of half the full volume.
    std::vector<std::int32_t> settingParams{1, 1, 1, 50, 50};
    std::int64_t m_imageCacheLastClearTime = 0;  // seconds since 1970

protected:
    void Serialize(DJsonData& json) override;
    void Deserialize(const DJsonData& json) override;
};
