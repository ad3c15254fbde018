// What a map window is for.
#pragma once

enum class MiniMapType { None, NormalMap, EventMap, AdminMap };
