// Sounds as short recipes, one voice a line (or separated by ";"): an instrument, how it plays, and its notes.
//
//     harp every 0.3125 len 1.4 level 0.3: D4 A4 D5 F#5 | B3 F#4 B4 D5
//     wind len 0.22 attack 0.06 level 0.4: 600>2000
//
// A note is a name with its octave or a frequency in Hz; "D4>A4" glides, "D4+F#4+A4" is a chord, "-" a rest, "|" nothing.
// Instruments: sine, triangle, reed, bell, wood, harp, drum, pad (held for its whole length), and out of noise wind and
// tick (their pitch is the middle of a band). How it plays, in seconds where it is a time:
//     every  from one note to the next (0.1)        at     start of the first (0)
//     len    how long each rings (0.3)              attack until it is loud (0.003)
//     level  how loud (0.5)                         times  plays all notes so often (1)
//     rise   each note's pitch times this (1)       fade   each note's level times this (1)
//     loose  how uneven the times are (0)           shake  swings the level so often a second (0)
//     wave   swings the pitch so often a second (0) room   how much it echoes (0)
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

namespace packer {

constexpr int kSoundRate = 32000;

// Signed, 16 bits, one channel, never louder than full. A loop is exactly as long as it says, and what rings beyond its
// end is heard at its start. Throws when the recipe cannot be read, when nothing is heard, or when it takes longer.
std::vector<std::int16_t> RenderSound(std::string_view recipe, float seconds, bool loop);

}  // namespace packer
