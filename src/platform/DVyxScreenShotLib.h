// The phone's notice that the player took a screenshot.
#pragma once
#include "AdCallbacks.h"
#include "core/BaseClsTemplate.h"

class IVyxScreenShotLib {
public:
    virtual ~IVyxScreenShotLib() = default;
    virtual void InitScreenShot(ScreenShotCallbackInterface& callback) = 0;
    virtual bool HaveScreenShotLib() = 0;
};

class DVyxScreenShotLib : public BaseClsTemplate<IVyxScreenShotLib> {
public:
    static void Init(ScreenShotCallbackInterface& callback) {
        // If nothing is registered, the callback isn't remembered. An implementation has to be in
        // place before this call, or no screenshot will be reported to it.
        if (m_imp) m_imp->InitScreenShot(callback);
    }
    static bool HaveScreenShotLib() { return !m_imp || m_imp->HaveScreenShotLib(); }
};
