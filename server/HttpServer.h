// The web half of the practice server: reads requests, answers byte ranges, and can misbehave.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace server {

struct HttpQuestion {
    std::string method, path, body;
    std::map<std::string, std::string> query, headers;  // unescaped; header names in lower case

    std::string Param(const std::string& name) const {
        auto found = query.find(name);
        return found == query.end() ? "" : found->second;
    }
};

struct HttpAnswer {
    std::string body;
    int status = 200;
    std::string type = "application/json; charset=utf-8";
};

struct HttpSwitches {
    bool silent = false;                                                      // reads and never answers
    double late = 0;                                                          // answers so many seconds later
    std::int64_t closeAfter = -1;                                             // closes after so many bytes of an answer's body, each time
    std::map<std::string, std::string> instead;                               // what it says at these paths, however foolish
    std::function<void(const std::string& path, std::string& body)> rewrite;  // has the last word
    bool ignoreRanges = false;                                                // sends the whole answer whatever range was asked for
};

class HttpServer {
public:
    using Answer = std::function<HttpAnswer(const HttpQuestion&)>;

    // Listens on this machine only. Port 0 takes a free one.
    HttpServer(std::uint16_t port, Answer answer);
    ~HttpServer();

    std::uint16_t Port() const;
    std::string Url() const { return "http://127.0.0.1:" + std::to_string(Port()); }
    // Answers everything that has arrived.
    void Poll();

    HttpSwitches switches;

private:
    struct Body;
    std::unique_ptr<Body> m_body;
};

}  // namespace server
