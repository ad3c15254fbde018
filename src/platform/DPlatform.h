// The kind of platform that the program runs on.
#pragma once
#include <string>
#include <vector>

#include "core/BaseClsTemplate.h"

class IPlatform {
public:
    virtual ~IPlatform() = default;
    virtual void Quit() = 0;
    virtual bool IsEditorPlatform() = 0;
    virtual bool IsPcPlatform() = 0;
    virtual bool IsPcOrEditorPlatform() = 0;
    virtual bool IsAndroidPlatform() = 0;
    virtual bool IsIosPlatform() = 0;
    virtual void Vibrate() = 0;
};

class DPlatform : public BaseClsTemplate<IPlatform> {
public:
    static void QuitGame() {
        if (m_imp) m_imp->Quit();
    }
    static bool IsPcOrEditorPlatform() { return m_imp && m_imp->IsPcOrEditorPlatform(); }
    static bool IsPcPlatform() { return m_imp && m_imp->IsPcPlatform(); }
    static bool IsEditorPlatform() { return m_imp && m_imp->IsEditorPlatform(); }
    static bool IsAndroidPlatform() { return m_imp && m_imp->IsAndroidPlatform(); }
    static bool IsIosPlatform() { return m_imp && m_imp->IsIosPlatform(); }
    static void Vibrate() {
        if (m_imp) m_imp->Vibrate();
    }

    static bool IsUseAssetBundle();
    // Where to ask for a newer version. `repairClient`: all assets are to be fetched anew.
    static std::string GetCheckVersionUrl(bool repairClient);
    static const std::vector<std::string>& GetCommandLineArgs();
};
