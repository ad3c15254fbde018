// Changes the scene: its bundle first, then the scene itself.
#pragma once
#include "SceneAssetLoader.h"

class EngineSceneLoader {
public:
    static void LoadScene(const std::string& sceneName, bool persist);
    // Progress runs from 0 to 1 and ends there before `onLoaded`. An unknown scene never calls back. The host must survive
    // the change. When another change begins meanwhile, this one is off: it shows nothing and calls nobody.
    static engine::Routine LoadSceneAsync(std::string sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded);

private:
    static inline unsigned m_changes = 0;
};
