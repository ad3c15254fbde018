/*
 * Registers the component with the engine by constructing a namespace-scope constant.
 */
#include "AlwaysIdentityRotateBehaviour.h"

namespace {
const engine::RegisterComponent<AlwaysIdentityRotateBehaviour> registered;
}
