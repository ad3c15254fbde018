/*
 * Joins one screenshot callback to the native helper: Init stores the callback, and the bridge
 * hooks pass it an error or the path of the image.
 */
#pragma once
#include "AdCallbacks.h"
#include "HelperBridge.h"
#include "core/BBehaviourSingleton.h"

class VyxScreenShotLib : public BBehaviourSingleton<VyxScreenShotLib>, public HelperBridge {
public:
    void Init(ScreenShotCallbackInterface& callback);
    bool HaveScreenShotLib() const { return Have(); }
    bool OnMessage(std::string_view method, const std::string& text) override;

private:
    bool HasCallback() const override { return m_callback != nullptr; }
    void OnHelperError(std::int32_t code, const std::string& message) override { m_callback->OnScreenShotError(code, message); }
    /* Only imagePath is taken from the answer; the raw text is ignored. */
    void OnHelperSuccess(const std::string&, const DJsonData& json) override { m_callback->OnScreenShotSuccess(json.GetStringDataByKey("imagePath")); }
    /* Not owned, so the object given to Init must outlive its use here. */
    ScreenShotCallbackInterface* m_callback = nullptr;
};
