/*
 * Registers the label type as a component with the engine.
 */
#include "VyxText.h"

static const engine::RegisterComponent<VyxText> registered;
