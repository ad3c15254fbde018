// Sharing a picture to other programs.
#pragma once
#include "AdCallbacks.h"
#include "core/BaseClsTemplate.h"

class IVyxShareLib {
public:
    virtual ~IVyxShareLib() = default;
    virtual void InitShare(ShareCallbackInterface& callback) = 0;
    virtual void ShowShare(const std::string& param) = 0;
    // Lets a registered implementation say that it can't share, which a null check alone wouldn't
    // show.
    virtual bool HaveShareLib() = 0;
};

class DVyxShareLib : public BaseClsTemplate<IVyxShareLib> {
public:
    static void Init(ShareCallbackInterface& callback) {
        // The callback reaches only the implementation registered now; after replacing that, call
        // this again for the new one.
        if (m_imp) m_imp->InitShare(callback);
    }
    static void ShowShare(const std::string& param) {
        if (m_imp) m_imp->ShowShare(param);
    }
    static bool HaveShareLib() { return !m_imp || m_imp->HaveShareLib(); }
};
