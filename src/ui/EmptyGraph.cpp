/*
 * Registers the component whose Build leaves the mesh untouched.
 */
#include "EmptyGraph.h"

static const engine::RegisterComponent<EmptyGraph> registered;
