/*
 * Joins one advert callback to the native helper: Init stores the callback, and the overridden
 * HelperBridge hooks pass errors and answers on to it.
 */
#pragma once
#include "AdCallbacks.h"
#include "HelperBridge.h"
#include "core/BBehaviourSingleton.h"

class VyxADLib : public BBehaviourSingleton<VyxADLib>, public HelperBridge {
public:
    void Init(ADCallbackInterface& callback);
    bool HaveAdLib() const { return Have(); }
    void ShowVideoAD(const std::string& param);
    void LoadAdReadyEvent(const std::string& param);
    bool OnMessage(std::string_view method, const std::string& text) override;

private:
    bool HasCallback() const override { return m_callback != nullptr; }
    void OnHelperError(std::int32_t code, const std::string& message) override { m_callback->OnError(code, message); }
    void OnHelperSuccess(const std::string& answer, const DJsonData&) override { m_callback->OnSuccess(answer); }
    /* Borrowed, not owned: the object given to Init must stay alive while messages can arrive. */
    ADCallbackInterface* m_callback = nullptr;
};
