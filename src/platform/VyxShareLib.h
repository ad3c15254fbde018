/*
 * Holds the callback that hears how a share went, and forwards the helper's errors and successes
 * to it.
 */
#pragma once
#include "AdCallbacks.h"
#include "HelperBridge.h"
#include "core/BBehaviourSingleton.h"

class VyxShareLib : public BBehaviourSingleton<VyxShareLib>, public HelperBridge {
public:
    void Init(ShareCallbackInterface& callback);
    bool HaveShareLib() const { return Have(); }
    void ShowShare(const std::string& param);
    bool OnMessage(std::string_view method, const std::string& text) override;

private:
    /* The two handlers below use m_callback without a test, so this must be true before either
       runs. */
    bool HasCallback() const override { return m_callback != nullptr; }
    void OnHelperError(std::int32_t code, const std::string& message) override { m_callback->OnError(code, message); }
    void OnHelperSuccess(const std::string&, const DJsonData&) override { m_callback->OnSuccess(); }
    /* Not owned: the object given to Init must outlive its use here. */
    ShareCallbackInterface* m_callback = nullptr;
};
