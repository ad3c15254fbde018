// What a window costs before its own code runs: reading its template, and making an instance.
#include <benchmark/benchmark.h>

#include "engine/Bundle.h"
#include "engine/Loop.h"
#include "engine/NodeTemplate.h"

using namespace engine;

namespace {

// Carries text, a colour, numbers, flags, a vector and a node reference, so that reading and
// copying meet several kinds of field. Fields pairs each member with its name.
struct Shape : Component {
    Color m_color;
    std::string m_text = "20010001";
    float m_size = 24, m_spacing = 0;
    bool m_bold = false, m_hits = true;
    Vec4 m_border;
    Ref<Node> m_node;
    static void Fields(auto field) {
        field("m_color", &Shape::m_color);
        field("m_text", &Shape::m_text);
        field("m_size", &Shape::m_size);
        field("m_spacing", &Shape::m_spacing);
        field("m_bold", &Shape::m_bold);
        field("m_hits", &Shape::m_hits);
        field("m_border", &Shape::m_border);
        field("m_node", &Shape::m_node);
    }
};
const RegisterComponent<Shape> registered;

// 200 nodes with two components each.
std::string Window() {
    Own<Node> root = Node::CreateTemplate("Window");
    for (int i = 0; i < 20; ++i) {
        Ref<Node> row = Node::Create("row", root.get());
        for (int k = 0; k < 9; ++k) {
            Ref<Node> node = Node::Create("m_btnPart" + std::to_string(k), row);
            node->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {static_cast<float>(k), 4}, {-10, -20}});
            // The first Shape of a part points at its row and the second keeps an empty reference,
            // so both cases get into the bundle.
            node->Add<Shape>()->m_node = row;
            node->Add<Shape>();
        }
    }
    BundleWriter writer;
    writer.Add(NodeTemplate("Window", std::move(root)));
    return writer.Finish();
}

void ReadWindowTemplate(benchmark::State& state) {
    std::string bytes = Window();
    for (auto _ : state) {
        // Opened again in each round, so no round can profit from a template that an earlier one
        // loaded. Window() ran once before the loop and is not timed.
        Bundle::Open(bytes, "window.ab")->Load<NodeTemplate>("Window");
        // No frame runs in this benchmark, so the work due at the end of one is called by hand,
        // and it counts towards the time.
        Retire::EndOfFrame();
    }
}
BENCHMARK(ReadWindowTemplate)->Unit(benchmark::kMicrosecond);

void MakeWindowInstance(benchmark::State& state) {
    std::shared_ptr<NodeTemplate> window = Bundle::Open(Window(), "window.ab")->Load<NodeTemplate>("Window");
    for (auto _ : state) {
        window->Root().Copy(nullptr, true)->Destroy();
        // The frame lies inside the timed loop: the figure covers the copy, its destruction and
        // one whole frame of zero seconds.
        Loop::Instance().Frame(0);
    }
}
BENCHMARK(MakeWindowInstance)->Unit(benchmark::kMicrosecond);

}  // namespace
