/*
 * Keeps a table from path to function, which the constructors of WebAnswer objects fill, and
 * answers requests from it. Ask tries the whole path first, then the folders above it.
 */
#include "server/WebAnswer.h"

#include "engine/Log.h"
#include "server/Describe.h"

namespace server {

// Static objects of other source files register here before main, in no certain order; a static
// inside a function is ready for the first of them.
static std::map<std::string, WebAnswer::Function>& Answers() {
    static std::map<std::string, WebAnswer::Function> answers;
    return answers;
}

WebAnswer::WebAnswer(const std::string& path, Function answer) { Answers()[path] = std::move(answer); }

HttpAnswer WebAnswer::Ask(World& world, const HttpQuestion& question) {
    auto found = Answers().find(question.path);
    for (std::string path = question.path; found == Answers().end() && path.size() > 1;) {
        // "/a/b" becomes "/a/", then "/": the search passes over a closing slash.
        path.erase(path.find_last_of('/', path.size() - 2) + 1);  // one step up
        found = Answers().find(path);
    }
    HttpAnswer answer = found == Answers().end() ? HttpAnswer{"", 404} : found->second(world, question);

    std::string line = "web: " + question.method + " " + question.path;
    for (const auto& [name, value] : question.query) line += " " + name + "=" + (IsSecret(name) ? "…" : value);
    engine::LogPlain(line + " -> " + std::to_string(answer.status));
    return answer;
}

}  // namespace server
