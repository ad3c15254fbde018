// Brings the rectangles of windows in order: sizes that come from contents, groups, and what follows from them. Only
// nodes that changed are looked at; a still screen costs nothing.
#pragma once
#include <vector>

#include "Node.h"

namespace engine {

class Layout {
public:
    // Everything that changed. A frame does this once, late.
    static void Settle();
    // At once, also what did not tell that it changed. Every size below is final afterwards.
    static void Rebuild(Ref<Node> node);

private:
    friend class Loop;
    friend class Node;
    static std::vector<Node*>& Changed();
    static void EndOfFrame();
};

}  // namespace engine
