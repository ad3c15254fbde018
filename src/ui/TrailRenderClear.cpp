#include "TrailRenderClear.h"

namespace {
const engine::RegisterComponent<TrailRenderClear> registered;
}
