// The game servers that the web service lists. All of them are this one.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace server {

//     world.Of<Directory>().servers.push_back({2, "Moonfall", "open|run|new"});
struct Directory {
    struct Entry {
        std::int32_t id;
        std::string name, state;
    };
    std::vector<Entry> servers{{1, "Duskwick", "open|run"}};
};

}  // namespace server
