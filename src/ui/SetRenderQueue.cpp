#include "SetRenderQueue.h"

static const engine::RegisterComponent<SetRenderQueue> registered;
