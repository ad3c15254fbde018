/*
 * Registers two debug components with the engine during static initialisation.
 */
#include "UIDebugBehaviour.h"

#include "RedNoteDebugBehaviour.h"

static const engine::RegisterComponent<UIDebugBehaviour> registered;
static const engine::RegisterComponent<RedNoteDebugBehaviour> registeredRedNote;
