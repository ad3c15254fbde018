/*
 * A static object registers TextAsset during static initialization.
 */
#include "TextAsset.h"

namespace engine {
static const RegisterAsset<TextAsset> registered;
}  // namespace engine
