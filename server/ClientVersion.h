// What the version service answers, and the files of the update that it names (below "/update/"). By default the client
// may start as it is.
#pragma once
#include <map>
#include <string>

namespace server {

struct ClientVersion {
    std::string answer = R"({"update":0})";
    std::map<std::string, std::string> files;
};

}  // namespace server
