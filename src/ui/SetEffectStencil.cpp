#include "SetEffectStencil.h"

namespace {
const engine::RegisterComponent<SetEffectStencil> registered;
}
