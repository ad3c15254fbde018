#include "SceneLoadProcess.h"

#include "SceneLoadingEventMgr.h"

namespace {
const engine::RegisterComponent<SceneLoadProcess> registered;
}

void SceneLoadProcess::Start() { SceneLoadingEventMgr::Instance().OnSceneLoadingStart(); }
void SceneLoadProcess::OnDestroy() { SceneLoadingEventMgr::Instance().OnSceneLoadingDestroy(); }
