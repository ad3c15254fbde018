/*
 * Registers the curve asset type through a static object at start-up.
 */
#include "AnimCurveAsset.h"

namespace engine {
static const RegisterAsset<AnimCurveAsset> registered;
}  // namespace engine
