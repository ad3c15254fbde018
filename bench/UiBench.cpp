/*
 * Times a list window in three situations: opened as a copy, with one text changed, and left alone
 * for a frame. Each benchmark builds its own original from XML through Window(), which first sets
 * the source of sprites that the names in the XML need. After a change, the layout is settled
 * first and the dirty graphics are built after it, since their shape depends on the final
 * rectangles. StillFrame runs whole frames of the loop instead.
 */
#include <benchmark/benchmark.h>

#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Loop.h"
#include "engine/TemplateReader.h"

using namespace engine;

namespace {

// Forty rows of five nodes: a picture, a button with its words, two texts.
Own<Node> Window() {
    // Makes a new sprite and texture at every call, without a cache, so equal names do not share a
    // texture here.
    Sprites() = [](std::string_view name) {
        Sprite sprite;
        sprite.name = name;
        sprite.texture = std::make_shared<Texture>(64, 64, nullptr);
        sprite.size = {64, 64};
        sprite.area = {0, 0, 64, 64};
        sprite.border = {24, 24, 24, 24};
        return std::make_shared<const Sprite>(sprite);
    };
    std::string xml = R"(<Canvas name="Window" left="0" right="0" top="0" bottom="0"><VerticalGroup name="rows" left="0" top="0" width="900" spacing="8">)";
    for (int i = 0; i < 40; ++i)
        xml +=
            R"(<Image sprite="row" width="900" height="84"><Label left="24" top="0" width="300" height="84" text="Player )" + std::to_string(i) +
            R"("/><Label left="340" top="0" text="Level )" + std::to_string(i) +
            R"("/><Button right="8" top="8" width="180" height="68" sprite="button"><Label left="0" right="0" top="0" bottom="0" text="Invite"/></Button></Image>)";
    return ReadTemplate(xml + "</VerticalGroup></Canvas>", "window.xml", {});
}

void OpenWindow(benchmark::State& state) {
    Own<Node> original = Window();
    // Lets the original's own first frame pass before the timing starts.
    Loop::Instance().Frame(0.01);
    for (auto _ : state) {
        Ref<Node> window = original->Copy(nullptr, true);
        Layout::Settle();
        Graphic::BuildDirty();
        // Only the copy, its layout and its graphics are timed. Destroying the window and the
        // frame after it stay outside, and each round begins without the last one's window.
        state.PauseTiming();
        window->Destroy();
        Loop::Instance().Frame(0.01);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenWindow)->Unit(benchmark::kMicrosecond);

void ChangeOneLabel(benchmark::State& state) {
    Own<Node> original = Window();
    Ref<Node> window = original->Copy(nullptr, true);
    Loop::Instance().Frame(0.01);
    Ref<Label> label = window->GetInChildren<Label>();
    int number = 0;
    for (auto _ : state) {
        // The number changes every round, so the text is never the one already set. The remainder
        // keeps it to three digits: after 999 comes 0.
        label->SetText("Player " + std::to_string(++number % 1000));
        Layout::Settle();
        Graphic::BuildDirty();
    }
}
BENCHMARK(ChangeOneLabel)->Unit(benchmark::kMicrosecond);

void StillFrame(benchmark::State& state) {
    Own<Node> original = Window();
    Ref<Node> window = original->Copy(nullptr, true);
    Loop::Instance().Frame(0.01);
    for (auto _ : state) Loop::Instance().Frame(0.01);
}
BENCHMARK(StillFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
