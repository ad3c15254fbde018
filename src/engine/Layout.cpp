/*
 * Works off the list of changed nodes in rounds, the deepest first, and lets each node's
 * components measure and then arrange. What gets marked meanwhile waits for the next round, until
 * nothing is left or the limit ends it. Rebuild marks a whole subtree and then goes the same way.
 */
#include "Layout.h"

#include <algorithm>

#include "Log.h"

namespace engine {
namespace {

// Layouts that feed back into themselves end here.
constexpr int kMostRounds = 50;

}  // namespace

std::vector<Node*>& Layout::Changed() {
    static auto* changed = new std::vector<Node*>;
    return *changed;
}

void Layout::EndOfFrame() {
    std::erase_if(Changed(), [](const Node* node) { return node->HasEnded(); });
}

void Layout::Settle() {
    struct Entry {
        int depth;
        Node* node;
    };
    std::vector<Entry> round;
    for (int rounds = 0; !Changed().empty(); ++rounds) {
        // The list stays as it is, so the next call goes on from here.
        if (rounds == kMostRounds) return LogWarning("a layout does not settle: " + Changed().front()->Name());
        round.clear();
        for (Node* node : Changed()) {
            int depth = 0;
            for (const Node* above = node; above; above = above->m_parent) ++depth;
            round.push_back({depth, node});
        }
        // Emptied before any callback runs: what they mark must land in a new round, not be wiped
        // with this one.
        Changed().clear();
        // Contents before what holds them, so that most nodes are looked at once.
        std::stable_sort(round.begin(), round.end(), [](const Entry& a, const Entry& b) { return a.depth > b.depth; });
        for (std::size_t i = 0; i < round.size(); ++i) {
            Node* node = round[i].node;
            // Before the callbacks as well, or a mark that they set on this node would be lost.
            node->m_toLayout = false;
            if (node->HasEnded() || !node->m_shown) continue;
            node->Settle();
            auto tell = [&](void (Component::*callback)()) {
                for (std::size_t c = 0; c < node->m_components.size(); ++c) {
                    Component* component = node->m_components[c].get();
                    if (component->m_on) Guard(component->m_type->name, [&] { (component->*callback)(); });
                }
            };
            tell(&Component::Measure);
            tell(&Component::Arrange);
        }
    }
}

void Layout::Rebuild(Ref<Node> node) {
    auto mark = [](auto& self, const Node& top) -> void {
        top.MarkLayout();
        for (const auto& child : top.m_children) self(self, *child);
    };
    if (node) mark(mark, *node);
    Settle();
}

}  // namespace engine
