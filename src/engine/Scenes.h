// Scenes by name, from the open bundles or built in. The old scene's nodes end, survivors stay.
#pragma once
#include <string>

#include "Later.h"

namespace engine {

// Replaces the current scene at once. False: nobody has a scene of this name.
bool LoadScene(const std::string& name);

// Done when the new scene is in place and its nodes can be found; the result tells whether it is. None for an unknown
// name. Who waits must survive the change.
Later<bool> LoadSceneLater(const std::string& name);

}  // namespace engine
