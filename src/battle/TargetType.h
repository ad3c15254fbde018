#pragma once

// What the player's avatar could act on.
enum class TargetType { Npc, Kill, Report };
