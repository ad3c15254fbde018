/*
 * Answers HTTP requests on a local port, with handlers that run only inside Poll. Each connection
 * goes round in a circle: Read takes in head and body, Reply builds the answer and applies the
 * switches, Write sends it and starts the next Read. Nothing but the pending handler, or the
 * waiting set, holds a Visitor, so a handler that returns without a next step closes the
 * connection.
 */
#include "HttpServer.h"

#include <asio.hpp>
#include <charconv>
#include <set>
#include <sstream>

#include "engine/Clock.h"
#include "engine/Log.h"

namespace server {
namespace {

using asio::ip::tcp;

// For example, "a+b%21" becomes "a b!". A percent sign with fewer than two characters behind it
// stays.
std::string Unescape(std::string_view text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char byte = 0;
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(&text[i + 1], &text[i + 1] + 2, byte, 16).ec == std::errc()) {
            plain += static_cast<char>(byte);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

HttpQuestion ReadHead(const std::string& head) {
    HttpQuestion question;
    std::istringstream lines(head);
    std::string target, line;
    lines >> question.method >> target;
    // Drops the rest of the request line, the protocol version, before the headers begin.
    std::getline(lines, line);
    while (std::getline(lines, line) && line != "\r") {
        std::size_t colon = line.find(':');
        if (colon == std::string::npos) continue;
        std::string name = line.substr(0, colon);
        for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
        std::size_t from = line.find_first_not_of(' ', colon + 1);
        // Cuts the blanks before the value and the carriage return behind it: "Range: bytes=5-" is
        // kept as "bytes=5-" under "range". When a header comes twice, the last one counts.
        question.headers[name] = from == std::string::npos ? "" : line.substr(from, line.find_last_not_of("\r ") + 1 - from);
    }
    std::size_t mark = target.find('?');
    question.path = Unescape(target.substr(0, mark));
    std::istringstream pairs(mark == std::string::npos ? "" : target.substr(mark + 1));
    for (std::string pair; std::getline(pairs, pair, '&');) {
        std::size_t sign = pair.find('=');
        // Split first, unescaped after: "a=1%262" gives a the value "1&2", where the other order
        // would cut it in two.
        question.query[Unescape(pair.substr(0, sign))] = sign == std::string::npos ? "" : Unescape(pair.substr(sign + 1));
    }
    return question;
}

// Reads digits from skip on and stops at the first other character: "bytes=100-" with 6 skipped
// gives 100. A header that is missing, or has no number there, gives 0.
std::uint64_t Number(const std::map<std::string, std::string>& headers, const std::string& name, std::size_t skip = 0) {
    auto found = headers.find(name);
    std::uint64_t value = 0;
    if (found != headers.end() && found->second.size() > skip) std::from_chars(found->second.data() + skip, found->second.data() + found->second.size(), value);
    return value;
}

struct Visitor {
    tcp::socket socket;
    std::string in, out;
    double dueAt = 0;
    bool cut = false;
    explicit Visitor(asio::io_context& context) : socket(context) {}
};

}  // namespace

struct HttpServer::Body {
    asio::io_context context{1};
    tcp::acceptor acceptor;
    Answer answer;
    // A reference, so a switch that is changed while the server runs holds from the next answer
    // on.
    const HttpSwitches& switches;
    std::set<std::shared_ptr<Visitor>> waiting;  // for their late answers

    Body(std::uint16_t port, Answer answer, const HttpSwitches& switches)
        : acceptor(context, {asio::ip::address_v4::loopback(), port}), answer(std::move(answer)), switches(switches) {
        Accept();
    }

    void Accept() {
        auto visitor = std::make_shared<Visitor>(context);
        acceptor.async_accept(visitor->socket, [this, visitor](asio::error_code error) {
            if (error == asio::error::operation_aborted) return;
            if (!error) Read(visitor);
            Accept();
        });
    }

    void Read(const std::shared_ptr<Visitor>& visitor) {
        // May read beyond the blank line. Length ends with the head, and what follows stays in the
        // buffer as the start of the body. A head that does not fit into 64 KiB ends in an error,
        // and so closes the connection.
        asio::async_read_until(visitor->socket, asio::dynamic_buffer(visitor->in, 64 << 10), "\r\n\r\n",
                               [this, visitor](asio::error_code error, std::size_t length) {
                                   if (error) return;
                                   HttpQuestion question = ReadHead(visitor->in.substr(0, length));
                                   visitor->in.erase(0, length);
                                   std::uint64_t size = Number(question.headers, "content-length");
                                   if (size > 64 << 20) return;
                                   // With a length of 100 and 30 bytes already here, 70 are
                                   // missing. When the whole body came with the head it is 0, and
                                   // the handler needs no more bytes.
                                   std::size_t missing = size > visitor->in.size() ? size - visitor->in.size() : 0;
                                   asio::async_read(visitor->socket, asio::dynamic_buffer(visitor->in), asio::transfer_exactly(missing),
                                                    [this, visitor, size, question = std::move(question)](asio::error_code error, std::size_t) mutable {
                                                        if (error) return;
                                                        question.body = visitor->in.substr(0, size);
                                                        // Takes away this body only; a next request that was
                                                        // sent along stays for the next Read.
                                                        visitor->in.erase(0, size);
                                                        Reply(visitor, question);
                                                    });
                               });
    }

    void Reply(const std::shared_ptr<Visitor>& visitor, const HttpQuestion& question) {
        if (switches.silent) {
            waiting.insert(visitor);  // the connection stays open
            // A time that never comes. Being in the set is what keeps the socket open.
            visitor->dueAt = 1e300;
            return;
        }
        // The 500 stands when the answer function does not return an answer.
        HttpAnswer reply{"", 500};
        engine::Guard("practice server: " + question.path, [&] { reply = answer(question); });
        // The answer function has run by now, so its effects remain though its text is replaced.
        // Ranges are cut later, from the final text.
        if (const auto said = switches.instead.find(question.path); said != switches.instead.end()) reply = {said->second};
        if (switches.rewrite) switches.rewrite(question.path, reply.body);
        std::string range;
        std::uint64_t from = Number(question.headers, "range", sizeof "bytes=" - 1);
        if (reply.status == 200 && question.headers.contains("range") && !switches.ignoreRanges) {
            std::size_t size = reply.body.size();
            // Only the start of the range is used. Of 10 bytes, "bytes=4-" gives the last 6 with
            // "bytes 4-9/10"; a start of 10 or more gives 416, as does any range of an empty body.
            if (from >= size) {
                reply = {"", 416};
            } else {
                range = "Content-Range: bytes " + std::to_string(from) + "-" + std::to_string(size - 1) + "/" + std::to_string(size) + "\r\n";
                reply.body.erase(0, from);
                reply.status = 206;
            }
        }
        visitor->out = "HTTP/1.1 " + std::to_string(reply.status) + " -\r\nContent-Type: " + reply.type +
                       "\r\nContent-Length: " + std::to_string(reply.body.size()) + "\r\n" + range + "\r\n";
        // The Content-Length above is that of the whole body. With closeAfter 3 and a body of 10
        // bytes, the client is promised 10 and gets 3. A body that is no longer than closeAfter
        // goes out complete and the connection stays.
        visitor->cut = switches.closeAfter >= 0 && static_cast<std::size_t>(switches.closeAfter) < reply.body.size();
        visitor->out += visitor->cut ? reply.body.substr(0, switches.closeAfter) : reply.body;
        if (switches.late <= 0) return Write(visitor);
        visitor->dueAt = engine::Clock::RealtimeSinceStartup() + switches.late;
        waiting.insert(visitor);
    }

    void Write(const std::shared_ptr<Visitor>& visitor) {
        asio::async_write(visitor->socket, asio::buffer(visitor->out), [this, visitor](asio::error_code error, std::size_t) {
            // The next request is read only after this answer has left, so answers keep their
            // order and the out buffer is free again. A cut answer ends here, which closes the
            // connection.
            if (!error && !visitor->cut) Read(visitor);
        });
    }

    void Poll() {
        std::erase_if(waiting, [&](const std::shared_ptr<Visitor>& visitor) {
            if (visitor->dueAt > engine::Clock::RealtimeSinceStartup()) return false;
            // Must come before the visitor leaves the set, since from here on the handler holds
            // it. Handlers run only in the poll below, so none of them changes the set during this
            // loop.
            Write(visitor);
            return true;
        });
        context.restart();
        context.poll();
    }
};

// Body keeps a reference to switches, which the class declares before m_body, so they outlive it.
HttpServer::HttpServer(std::uint16_t port, Answer answer) : m_body(std::make_unique<Body>(port, std::move(answer), switches)) {}
HttpServer::~HttpServer() = default;
std::uint16_t HttpServer::Port() const { return m_body->acceptor.local_endpoint().port(); }
void HttpServer::Poll() { m_body->Poll(); }

}  // namespace server
