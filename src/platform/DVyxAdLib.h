// Video adverts for a reward.
#pragma once
#include "AdCallbacks.h"
#include "core/BaseClsTemplate.h"

class IVyxAdLib {
public:
    virtual ~IVyxAdLib() = default;
    // Taken by reference, so there is no null case for an implementation to handle.
    virtual void InitAd(ADCallbackInterface& callback) = 0;
    virtual void ShowVideoAd(const std::string& param) = 0;
    virtual bool HaveAdLib() = 0;
    virtual void LoadAdReadyEvent(const std::string& param) = 0;
};

class DVyxAdLib : public BaseClsTemplate<IVyxAdLib> {
public:
    static void Init(ADCallbackInterface& callback) {
        if (m_imp) m_imp->InitAd(callback);
    }
    static void ShowVideoAd(const std::string& param) {
        if (m_imp) m_imp->ShowVideoAd(param);
    }
    static bool HaveAdLib() { return !m_imp || m_imp->HaveAdLib(); }
    static void LoadAdReadyEvent(const std::string& param) {
        // Both tests are needed: HaveAdLib answers true when nothing is registered, so it can't
        // replace the null check, while a registered implementation may still report that it has
        // no adverts.
        if (m_imp && HaveAdLib()) m_imp->LoadAdReadyEvent(param);
    }
};
