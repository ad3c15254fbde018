// What the game asks of the next start.
#pragma once
#include "core/AssetVerInfo.h"

class PexaStartParamData {
public:
    static inline bool fromGrayUpdate = false;  // install what the chosen server needs
    static inline AssetVerInfo grayVerInfo;
};
