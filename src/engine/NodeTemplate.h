// Packed trees of nodes with their components: windows, widgets, effects, figures, and whole scenes.
#pragma once
#include "Asset.h"
#include "Node.h"

namespace engine {

class NodeTemplate final : public Asset {
public:
    NodeTemplate() = default;
    NodeTemplate(std::string name, Own<Node> root);

    // Never wakes; instances are copies of it.
    const Node& Root() const { return *m_root; }

    void Write(ByteWriter& out) const;
    bool Read(ByteReader& in);

private:
    Own<Node> m_root;
};

class SceneAsset final : public Asset {
public:
    SceneAsset() = default;
    // The children of `root` become the scene's top nodes.
    SceneAsset(std::string name, const Node& root);

    // New nodes with each call; none when damaged.
    std::vector<Own<Node>> Build() const;

    static void Fields(auto field) { field("nodes", &SceneAsset::m_nodes); }

private:
    SharedBytes m_nodes;
};

}  // namespace engine
