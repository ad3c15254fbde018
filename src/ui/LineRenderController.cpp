/*
 * Registers the component with the engine; its code stands in the header.
 */
#include "LineRenderController.h"

namespace {
const engine::RegisterComponent<LineRenderController> registered;
}
