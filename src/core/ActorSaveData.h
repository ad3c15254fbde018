// What a role asked not to see again, in server seconds.
#pragma once
#include <cstdint>

#include "BaseClientData.h"

enum class CommonSkipType : std::int32_t { None, SkipUploadCustomIcon };

class ActorSaveData : public BaseClientData {
public:
    std::int32_t HavePassGuide = 0;
    std::int32_t PassGuideTime = 0;
    std::int32_t SkipTipTime = 0;
    std::int32_t CommonSkipType = 0;
    std::int32_t UploadCustomIconTime = 0;

protected:
    void Serialize(DJsonData& json) override;
    void Deserialize(const DJsonData& json) override;
};
