/*
 * Makes AnimCurveObject known to the engine through a constant at namespace scope.
 */
#include "AnimCurveObject.h"

namespace {
const engine::RegisterComponent<AnimCurveObject> registered;
}
