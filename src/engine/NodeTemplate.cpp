/*
 * Turns trees of nodes into bytes and back. The writer walks depth first, numbering nodes and
 * components as it goes, and notes the classes it meets; only after the walk are the class table,
 * the tree and the components' values put out, in that order. The reader takes the three parts in
 * the same order and rebuilds the numbering by the same walk, so a number in a component's values
 * leads to the same thing on both sides. Templates and scenes share the format: both are lists of
 * top nodes.
 */
#include "NodeTemplate.h"

#include "Log.h"

namespace engine {
namespace {

// Bounds the recursion in ReadChildren, so damaged bytes cannot exhaust the stack. A leaf opens a
// level for its empty list, too, so nodes may nest 99 deep.
constexpr int kMaxDepth = 100;

const RegisterAsset<NodeTemplate> registeredTemplate;
const RegisterAsset<SceneAsset> registeredScene;

// ---- Written are the classes in use with their fields, then the tree, then every component's values: these may refer
// to any node. A client whose classes have other fields than the packer's takes what it knows.

struct PackedClass {
    std::string name;
    std::vector<std::string> fields;
    static void Fields(auto field) {
        field("name", &PackedClass::name);
        field("fields", &PackedClass::fields);
    }
};

struct NodesWriter {
    ByteWriter tree;
    Things things;
    std::vector<const Component*> components;
    std::vector<PackedClass> classes;

    // The place in the class table, in order of first use. Entries are only appended, so an index
    // already written into the tree stays right.
    std::uint32_t ClassIndex(const ComponentType& type) {
        std::uint32_t index = 0;
        while (index < classes.size() && classes[index].name != type.name) ++index;
        if (index == classes.size()) classes.push_back({std::string(type.name), type.packed});
        return index;
    }
    // Counts from 1; 0 is left for the null that the reader's list starts with.
    void Number(const Ending* thing) { things.emplace(thing, static_cast<std::uint32_t>(things.size() + 1)); }

    // A node is numbered before its components and these before its children. The reader fills its
    // list in this order; changing it on one side would shift the numbers that follow.
    void Write(Node& node) {
        Number(&node);
        tree << node.Name() << node.Active() << node.Layer() << node.LocalPosition() << node.LocalEuler() << node.LocalScale() << node.HasRect();
        if (node.HasRect()) {
            const RectAnchors& a = node.Anchors();
            tree << a.anchorMin << a.anchorMax << a.pivot << a.position << a.sizeDelta;
        }
        tree << static_cast<std::uint32_t>(node.Components().size());
        for (const auto& component : node.Components()) {
            Number(component.get());
            tree << ClassIndex(component->Type()) << component->Enabled();
            components.push_back(component.get());
        }
        Write(node.Children());
    }
    void Write(const std::vector<Ref<Node>>& nodes) {
        tree << static_cast<std::uint32_t>(nodes.size());
        for (const Ref<Node>& node : nodes) Write(*node);
    }
    void Finish(ByteWriter& out) const {
        out << classes << tree.bytes;
        // All numbers are given by now, so a component can refer to a node further down the tree.
        for (const Component* component : components) out << component->Type().write(*component, things);
    }
};

struct NodesReader {
    struct Class {
        const ComponentType* type;
        // One entry per field of the running class. With the fields a, b, c here and a, c packed
        // it is 0, 2, 1: b gets the packed count, a place beyond the end.
        std::vector<std::size_t> places;  // of the class's fields among the packed ones
    };
    ByteReader tree;
    // Filled in the constructor only: `components` keeps pointers to its elements, which growth
    // would break.
    std::vector<Class> classes;
    std::vector<Own<Node>> roots;
    std::vector<Ending*> things{nullptr};
    std::vector<std::pair<Component*, const Class*>> components;
    int depth = 0;

    explicit NodesReader(ByteReader& in) : tree({}) {
        for (const PackedClass& packed : in.Read<std::vector<PackedClass>>()) {
            // Unknown classes get an entry as well, since the tree names classes by their index.
            Class& known = classes.emplace_back(Class{ComponentType::Find(packed.name), {}});
            if (!known.type || !known.type->make) {
                LogError("unknown component class in a template: " + packed.name);
                known.type = nullptr;
                continue;
            }
            for (const std::string& field : known.type->packed)
                known.places.push_back(static_cast<std::size_t>(std::find(packed.fields.begin(), packed.fields.end(), field) - packed.fields.begin()));
        }
        tree = ByteReader(in.Read<std::string_view>());
    }

    // The top nodes hang nowhere.
    void ReadChildren(Node* parent) {
        if (++depth > kMaxDepth) tree.Fail();
        for (auto count = tree.Read<std::uint32_t>(); count > 0 && !tree.Failed(); --count) {
            auto name = tree.Read<std::string>();
            // Top nodes are owned by `roots`, the others by their parent.
            Node* node = parent ? Node::Create(std::move(name), parent).Get() : roots.emplace_back(Node::CreateTemplate(std::move(name))).get();
            ReadNode(*node);
            ReadChildren(node);
        }
        --depth;
    }
    void ReadNode(Node& node) {
        things.push_back(&node);
        node.SetActive(tree.Read<bool>());
        node.SetLayer(tree.Read<std::int32_t>());
        node.SetLocalPosition(tree.Read<Vec3>());
        node.SetLocalEuler(tree.Read<Vec3>());
        node.SetLocalScale(tree.Read<Vec3>());
        if (tree.Read<bool>()) {
            RectAnchors a;
            tree >> a.anchorMin >> a.anchorMax >> a.pivot >> a.position >> a.sizeDelta;
            node.SetAnchors(a);
        }
        for (auto count = tree.Read<std::uint32_t>(); count > 0 && !tree.Failed(); --count) {
            auto index = tree.Read<std::uint32_t>();
            bool enabled = tree.Read<bool>();
            if (index >= classes.size()) return tree.Fail();
            const Class& known = classes[index];
            Component* component = known.type ? node.Add(*known.type).Get() : nullptr;
            if (component) component->SetEnabled(enabled);
            // A null holds the place of a component of unknown class, so the numbers after it stay
            // right.
            things.push_back(component);
            components.emplace_back(component, &known);
        }
    }
    void ReadFields(ByteReader& in) {
        std::vector<std::string_view> packed, values;
        // Each component's values are read even when its class is unknown; otherwise the next one
        // would start at the wrong bytes.
        for (auto [component, known] : components) {
            in >> packed;
            if (!component) continue;
            values.clear();
            for (std::size_t place : known->places) values.push_back(place < packed.size() ? packed[place] : std::string_view());
            known->type->read(*component, values, things);
        }
    }
};

// Gives no nodes when either reader failed: a tree is taken whole or not at all.
std::vector<Own<Node>> ReadNodes(ByteReader& in) {
    NodesReader reader(in);
    reader.ReadChildren(nullptr);
    // References may lead to any node or component, so all of them must exist before the first
    // value is set.
    reader.ReadFields(in);
    if (in.Failed() || reader.tree.Failed()) reader.roots.clear();
    return std::move(reader.roots);
}

}  // namespace

NodeTemplate::NodeTemplate(std::string name, Own<Node> root) : m_root(std::move(root)) { this->name = std::move(name); }

void NodeTemplate::Write(ByteWriter& out) const {
    NodesWriter writer;
    writer.Write(std::vector<Ref<Node>>{m_root.get()});
    writer.Finish(out);
}

bool NodeTemplate::Read(ByteReader& in) {
    std::vector<Own<Node>> roots = ReadNodes(in);
    // On failure the template keeps the root it had.
    if (roots.size() != 1) return false;
    m_root = std::move(roots.front());
    return true;
}

SceneAsset::SceneAsset(std::string name, const Node& root) {
    this->name = std::move(name);
    NodesWriter writer;
    // Only the children: `root` itself, with its transform and components, is left out.
    writer.Write(root.Children());
    ByteWriter out;
    writer.Finish(out);
    m_nodes = SharedBytes(std::move(out.bytes));
}

std::vector<Own<Node>> SceneAsset::Build() const {
    ByteReader in(m_nodes.bytes);
    std::vector<Own<Node>> roots = ReadNodes(in);
    if (roots.empty()) LogError("damaged scene: " + name);
    return roots;
}

}  // namespace engine
