// What a picture costs: texts, and a screen of 300 widgets that rests or moves.
#include <benchmark/benchmark.h>

#include "engine/Cameras.h"
#include "engine/Clock.h"
#include "engine/Format.h"
#include "engine/Label.h"
#include "engine/Loop.h"
#include "engine/Painter.h"
#include "engine/Screen.h"
#include "engine/TemplateReader.h"

using namespace engine;

namespace {

// Makes a sprite at the first request for its name and returns the same one afterwards, so images
// with the same name share a texture. The reference into the map starts as null, and the
// assignment fills the entry itself.
SpriteRef Square(std::string_view name) {
    static std::map<std::string, SpriteRef, std::less<>> made;
    SpriteRef& sprite = made[std::string(name)];
    if (!sprite)
        sprite = std::make_shared<Sprite>(Sprite{std::string(name),
                                                 std::make_shared<Texture>(Pixels{64, 64, std::vector<std::uint8_t>(64 * 64 * 4, 200)}),
                                                 {0, 0, 64, 64},
                                                 {64, 64},
                                                 {16, 16, 16, 16}});
    return sprite;
}

// 150 images of 30 sprites with a label each.
Ref<Node> ShowWidgets() {
    Clock::StepByHand();
    // Set before the template is read, so that the names in its text are looked up in Square.
    Sprites() = &Square;
    Screen::SetSize(1280, 720);
    std::string xml = R"(<Canvas name="W" left="0" right="0" top="0" bottom="0">)";
    // Fifteen columns and ten rows: widget 16 has sprite s16 and stands at 75, 62. The last, 149,
    // ends at 1122, 616, so all of them lie within the screen of 1280 by 720.
    for (int i = 0; i < 150; ++i)
        xml += Format(
            R"(<Image name="i{0}" sprite="s{1}" left="{2}" top="{3}" width="72" height="58"/><Label name="l{0}" left="{2}" top="{3}" width="72" height="58" text="村人 {0}" size="18"/>)",
            i, i % 30, i % 15 * 75, i / 15 * 62);
    Own<Node> original = ReadTemplate(xml + "</Canvas>", "bench.xml", {});
    // The original ends with this function. The copy stays, and Draw destroys it.
    Ref<Node> window = original->Copy(nullptr, true);
    Loop::Instance().Frame(1.0 / 60);
    return window;
}

void Draw(benchmark::State& state, bool moves) {
    Ref<Node> window = ShowWidgets();
    Cameras::Instance().Refresh();
    // Both counts run on through the whole program, so only their growth since here belongs to
    // this benchmark.
    const std::uint64_t before = Painter::Instance().DrawCalls(), pictures = Painter::Instance().PicturesDrawn();
    int frame = 0;
    for (auto _ : state) {
        // The position runs through 0 to 6 and back to 0, so it differs from the last one in every
        // round.
        if (moves) window->SetPosition({static_cast<float>(++frame % 7), 0, 0});
        Cameras::Instance().Refresh();
    }
    // A screen at rest may draw no picture at all. The counter is then left out instead of
    // dividing by zero.
    if (std::uint64_t drawn = Painter::Instance().PicturesDrawn() - pictures)
        state.counters["calls a picture"] = static_cast<double>(Painter::Instance().DrawCalls() - before) / static_cast<double>(drawn);
    window->Destroy();
    // A frame after Destroy, so that the next benchmark does not begin with this window still
    // waiting to go.
    Loop::Instance().Frame(1.0 / 60);
}
void ScreenAtRest(benchmark::State& state) { Draw(state, false); }
void ScreenInMotion(benchmark::State& state) { Draw(state, true); }
BENCHMARK(ScreenAtRest)->Unit(benchmark::kMicrosecond);
BENCHMARK(ScreenInMotion)->Unit(benchmark::kMicrosecond);

void LayOutText(benchmark::State& state) {
    TextLayout layout;
    for (auto _ : state) layout.Build("The village sleeps, and <color=#F2B84B>two wolves</color> are awake. 天黑请闭眼", {}, {0, 0, 300, 100});
}
BENCHMARK(LayOutText)->Unit(benchmark::kMicrosecond);

// Each round has a text that was not laid out before, while LayOutText repeats one. The time to
// build the string is included.
void LayOutNewText(benchmark::State& state) {
    TextLayout layout;
    int number = 0;
    for (auto _ : state) layout.Build("Player " + std::to_string(++number), {}, {0, 0, 300, 100});
}
BENCHMARK(LayOutNewText)->Unit(benchmark::kMicrosecond);

}  // namespace
