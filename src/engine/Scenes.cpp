/*
 * Finds a scene by name and swaps it into the world, either within the call or when a Later gets
 * to it.
 */
#include "Scenes.h"

#include "Builtin.h"
#include "NodeTemplate.h"
#include "World.h"

namespace engine {
namespace {

std::shared_ptr<SceneAsset> FindScene(const std::string& name) {
    // A built-in scene hides any of the same name in a bundle; among bundles the first in the
    // order of Bundle::All() wins.
    if (auto builtin = LoadBuiltin<SceneAsset>(name)) return builtin;
    for (Bundle* bundle : Bundle::All())
        if (auto scene = bundle->Load<SceneAsset>(name)) return scene;
    return nullptr;
}

bool Show(const SceneAsset& scene) {
    std::vector<Own<Node>> roots = scene.Build();
    // Tested before the world is touched, so a scene that builds no nodes leaves the current one
    // standing.
    if (roots.empty()) return false;
    World::Instance().ChangeScene(scene.name, std::move(roots));
    return true;
}

}  // namespace

bool LoadScene(const std::string& name) {
    std::shared_ptr<SceneAsset> scene = FindScene(name);
    return scene && Show(*scene);
}

Later<bool> LoadSceneLater(const std::string& name) {
    // The look-up is done in this call, the building only in the lambda, which shares ownership of
    // the asset so that it lasts until then.
    std::shared_ptr<SceneAsset> scene = FindScene(name);
    return scene ? Later<bool>([scene] { return Show(*scene); }) : Later<bool>();
}

}  // namespace engine
