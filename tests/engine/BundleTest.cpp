/*
 * Packs a tree of nodes and a text into a bundle in memory, opens it again and compares what comes
 * out. The sample component has fields of many kinds, and its references run in circles, so that
 * links are tested along with values. A further test packs all registered component classes with
 * the values they start with. The last one cuts and alters the bytes to see that reading them ends
 * in a refusal or a return, not a crash.
 */
#include "engine/Bundle.h"

#include "Support.h"
#include "engine/NodeTemplate.h"
#include "engine/TextAsset.h"

using namespace engine;

namespace {

enum class Mood { Calm, Angry };
// The names stand in the order of the enumerators, as the value is the index here.
constexpr std::array<std::string_view, 2> EnumNames(Mood) { return {"calm", "angry"}; }

// One field of each kind: number, text, enum, colour, list of nodes and link to a component. A
// member that Fields doesn't pass on would not be packed.
struct Lamp : Component {
    float m_power = 1;
    std::string m_text;
    Mood m_mood = Mood::Calm;
    Color m_color;
    std::vector<Ref<Node>> m_nodes;
    Ref<Lamp> m_next;
    static void Fields(auto field) {
        field("m_power", &Lamp::m_power);
        field("m_text", &Lamp::m_text);
        field("m_mood", &Lamp::m_mood);
        field("m_color", &Lamp::m_color);
        field("m_nodes", &Lamp::m_nodes);
        field("m_next", &Lamp::m_next);
    }
};
// Constructing this before the tests run makes Lamp known by its class name. Without it, a packed
// Lamp could not be made again on loading.
const RegisterComponent<Lamp> registered;

// Sets values that differ from the defaults, so a field lost in packing is noticed.
NodeTemplate Street() {
    Own<Node> root = Node::CreateTemplate("Street");
    Ref<Node> first = Node::Create("first lamp", root.get()), hidden = Node::Create("hidden", first);
    hidden->SetActive(false);
    hidden->SetLayer(5);
    first->SetLocalEuler({0, 0, 30});
    first->SetLocalPosition({1, 2, 3});
    hidden->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0}, {3, 4}, {-10, -20}});
    Ref<Lamp> a = first->Add<Lamp>(), b = hidden->Add<Lamp>();
    a->m_power = 2.5f;
    a->m_text = "Dämmerung";
    a->m_mood = Mood::Angry;
    a->m_color = {0.1f, 0.2f, 0.3f, 0.4f};
    // Holds a child, an empty entry and the root above it. The empty one must keep its place in
    // the list.
    a->m_nodes = {hidden, nullptr, root.get()};
    a->m_next = b;
    // The lamps point at each other, so neither can be completed before the other exists.
    b->m_next = a;
    b->SetEnabled(false);
    return {"Street", std::move(root)};
}

std::string Packed() {
    BundleWriter writer;
    EXPECT_TRUE(writer.Add(Street()));
    // The text may share its name with the tree because their types differ; a second text of that
    // name is refused. The leading three bytes are the UTF-8 byte order mark, which must be gone
    // from the text later.
    EXPECT_TRUE(writer.Add(TextAsset("Street", "\xEF\xBB\xBFline")));
    EXPECT_FALSE(writer.Add(TextAsset("Street", "again")));
    return writer.Finish();
}

}  // namespace

TEST(Bundle, GivesBackWhatWasPacked) {
    std::shared_ptr<Bundle> bundle = Bundle::Open(Packed(), "street.ab");
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->Load<TextAsset>("street"), nullptr) << "names compare exactly";
    std::shared_ptr<TextAsset> text = bundle->Load<TextAsset>("Street");
    EXPECT_EQ(text->Text(), "line");
    std::shared_ptr<NodeTemplate> street = bundle->Load<NodeTemplate>("Street");
    EXPECT_EQ(street, bundle->Load("Street", AssetType::Any())) << "shared while somebody holds it";
    bundle.reset();
    EXPECT_EQ(text->Text(), "line") << "assets outlive their bundle";

    // Works on a copy of the template's tree. Its references must lead to the copied nodes, so the
    // list and the links below are compared with nodes found in this copy.
    Ref<Node> root = street->Root().Copy(nullptr, true), first = root->Find("first lamp"), hidden = first->Find("hidden");
    EXPECT_FALSE(hidden->Active());
    EXPECT_EQ(hidden->Layer(), 5);
    EXPECT_EQ(first->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(first->LocalEuler(), Vec3(0, 0, 30));
    EXPECT_EQ(hidden->AnchoredPosition(), (Vec2{3, 4}));
    EXPECT_EQ(hidden->SizeDelta(), (Vec2{-10, -20}));
    Ref<Lamp> a = first->Get<Lamp>(), b = hidden->Get<Lamp>();
    EXPECT_EQ(a->m_power, 2.5f);
    EXPECT_EQ(a->m_text, "Dämmerung");
    EXPECT_EQ(a->m_mood, Mood::Angry);
    EXPECT_EQ(a->m_color, (Color{0.1f, 0.2f, 0.3f, 0.4f}));
    EXPECT_EQ(a->m_nodes, (std::vector<Ref<Node>>{hidden, nullptr, root}));
    EXPECT_EQ(a->m_next, b);
    EXPECT_EQ(b->m_next, a);
    EXPECT_FALSE(b->Enabled());
}

// Whoever gives a component a field of a new type hears of it here.
TEST(Bundle, EveryComponentClassSurvivesPacking) {
    // Writes out the fields of the root's components as text, so that two trees can be compared
    // without knowing their classes.
    auto values = [](const Node& root) {
        std::vector<std::vector<std::string>> all;
        for (const auto& component : root.Components()) all.push_back(component->Type().write(*component, {}));
        return all;
    };
    Own<Node> root = Node::CreateTemplate("all");
    // Classes without a make function can't be created and are skipped.
    for (const auto& [name, type] : ComponentType::All())
        if (type->make) root->Add(*type);
    // Has to be read before the root is moved into the template below.
    auto before = values(*root);
    BundleWriter writer;
    writer.Add(NodeTemplate("all", std::move(root)));
    EXPECT_EQ(values(Bundle::Open(writer.Finish(), "all.ab")->Load<NodeTemplate>("all")->Root()), before);
}

TEST(Bundle, DamagedFilesAndAssetsAreNone) {
    std::string whole = Packed();
    test::ExpectLog("street.ab");
    test::ExpectLog("unknown component class");
    // Every shorter beginning of the file, from no bytes to all but the last, must be refused.
    for (std::size_t length = 0; length < whole.size(); ++length) EXPECT_FALSE(Bundle::Open(whole.substr(0, length), "street.ab")) << length;
    for (std::size_t i = 8; i < whole.size(); ++i) {  // never beyond the bytes, whatever they say
        // Flips all bits of a single byte in a fresh copy. Some damage leaves a bundle that still
        // opens, so its assets are loaded too. What they give isn't checked, only that loading
        // returns.
        std::string damaged = whole;
        damaged[i] = static_cast<char>(damaged[i] ^ 0xFF);
        if (std::shared_ptr<Bundle> bundle = Bundle::Open(damaged, "street.ab")) {
            bundle->Load<NodeTemplate>("Street");
            bundle->Load<TextAsset>("Street");
        }
    }
}
