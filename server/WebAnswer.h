// How the practice server answers a web request, by its path:
//
//     static WebAnswer notice("/notice", [](World&, const HttpQuestion&) { return HttpAnswer{"{}"}; });
//
// A path that ends in "/" stands for all below it. An unknown path gets status 404.
#pragma once
#include <functional>
#include <string>

#include "server/HttpServer.h"
#include "server/World.h"

namespace server {

class WebAnswer {
public:
    using Function = std::function<HttpAnswer(World&, const HttpQuestion&)>;
    WebAnswer(const std::string& path, Function answer);

    static HttpAnswer Ask(World& world, const HttpQuestion& question);
};

}  // namespace server
