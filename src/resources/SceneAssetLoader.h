// Opens the bundle of a scene, with all that it needs.
#pragma once
#include "AssetBundleLoader.h"
#include "core/Singleton.h"

class SceneAssetLoader : public BSingleton<SceneAssetLoader> {
public:
    bool LoadSceneAssetBundle(const std::string& sceneName, bool persist);
    engine::Routine LoadSceneAssetBundleAsync(std::string sceneName, OnProgress progress);

    // Of the last load.
    const std::string& lastError() const { return m_errInfo; }
    bool haveError() const { return !m_errInfo.empty(); }
    void ResetErr() { m_errInfo.clear(); }

private:
    std::string Begin(const std::string& sceneName);
    std::string m_errInfo;
};
