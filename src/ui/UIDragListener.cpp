/*
 * Registers the drag component with the engine during static initialisation.
 */
#include "UIDragListener.h"

static const engine::RegisterComponent<UIDragListener> registered;
