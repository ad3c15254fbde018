// What the graphics layer can do. Nothing uses it yet.
#pragma once

class GameSystemInfo {
public:
    static constexpr bool IsSupportsInstancing() { return true; }
    // Drawing into several colour targets at once.
    static constexpr bool IsSupportMRT() { return kShaderLevel >= 30 && kRenderTargets >= 2 && IsSupportsInstancing(); }

private:
    static constexpr int kShaderLevel = 30, kRenderTargets = 1;
};
