// Names and chats of other players: any bytes, in a rectangle of any size.
#include <cmath>
#include <cstdlib>

#include "Fuzz.h"
#include "engine/TextLayout.h"

using namespace engine;

static const test::FuzzTarget markup{"markup", [](std::span<const std::uint8_t> bytes) {
                                         TextStyle style;
                                         // Both switches hang on the length, so the input alone
                                         // decides: 1 byte fits, 3 bytes fit and clip, 6 only
                                         // clip, 2 do neither.
                                         style.bestFit = bytes.size() % 2;
                                         style.clip = bytes.size() % 3 == 0;
                                         const std::string_view text{reinterpret_cast<const char*>(bytes.data()), bytes.size()};
                                         TextLayout layout;
                                         // The first byte is also the width, 0 to 255, so very
                                         // narrow rectangles come up too.
                                         layout.Build(text, style, {0, 0, bytes.empty() ? 0.0f : static_cast<float>(bytes[0]), 50});
                                         // Characters have four vertices each, drawn or not, and
                                         // readers of the layout index by that.
                                         if (layout.Quads().vertices.size() < 4 * layout.Characters().size()) std::abort();
                                         for (const Vertex& vertex : layout.Quads().vertices)
                                             if (!std::isfinite(vertex.position.x + vertex.position.y)) std::abort();
                                         const Vec2 wanted = TextLayout::Preferred(text, style, 100);
                                         // Written with a negation because comparisons with NaN
                                         // are false; "x < 0" would let it through.
                                         if (!(wanted.x >= 0 && wanted.y >= 0)) std::abort();
                                     }};
