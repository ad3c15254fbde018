// Switches that the start-up sets and the resource layer reads.
#pragma once
#include <cstdint>

class GameCoreConfig {
public:
    static inline bool UseAssetBundle = false;
    static inline bool RunScriptMode = false;
    static inline std::int32_t ResourceMaxAsyncLoadNum = 5;
    static inline bool EnableResourceAsyncLimit = true;
    static inline bool DisableWarmupShader = false;
    static inline bool InitWarmupShader = true;
    static inline bool UseSmallPackage = false;
};
