/*
 * Registers the mirroring component with the engine, which otherwise could not create it.
 */
#include "FigureFacing.h"

namespace {
const engine::RegisterComponent<FigureFacing> registered;
}
