// For tests: told of each path that leads from a node to none. Windows find their nodes so, and a mistyped path would
// else be noticed by the first player who needs the node.
#pragma once
#include <functional>
#include <string_view>

namespace engine {

class Node;

struct LostPaths {
    static inline std::function<void(const Node&, std::string_view path)> Heard;
};

}  // namespace engine
