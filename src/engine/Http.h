// Requests to web services and file servers. They are polled: ask `IsDone` each frame. There is no time-out, the caller
// drops the request at its deadline; dropping it ends the transfer at once.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct HttpForm {
    struct File {
        std::string field, name, mimeType, bytes;
    };
    std::vector<std::pair<std::string, std::string>> fields;
    std::vector<File> files;
};

struct HttpBody {
    std::string bytes, contentType;
    std::vector<std::pair<std::string, std::string>> headers;
};

class HttpRequest;
using HttpHandle = std::shared_ptr<HttpRequest>;

class HttpRequest {
public:
    // What services are asked to write in, such as "zh-Hant"; none are asked at first.
    static void SetLanguage(std::string_view code);
    // "file://…" and "jar:file://…!/…" addresses are answered from the disk and from packages, before this returns.
    static HttpHandle Get(std::string_view url);
    static HttpHandle Post(std::string_view url, const HttpForm& form);
    static HttpHandle Post(std::string_view url, const HttpBody& body);
    // A large file from this byte on. Its body is not kept: take the pieces, the transfer waits meanwhile.
    static HttpHandle Download(std::string_view url, std::int64_t from);

    ~HttpRequest();

    bool IsDone() const { return m_done; }
    float Progress() const { return m_done ? 1 : m_progress; }
    // Empty on success. Set for transport errors and for error statuses; never holds the address.
    const std::string& Error() const { return m_error; }
    // 200, or 206 when the server sends just the bytes that were asked for; 0 until it has answered.
    int Status() const;
    const std::string& Bytes() const { return m_bytes; }
    std::string_view Text() const;  // without a byte-order mark
    std::string TakePiece();

private:
    friend struct Transfer;
    HttpRequest() = default;
    static HttpHandle Start(std::string_view url, const HttpForm* form, const HttpBody* body, std::int64_t from);
    std::string m_error, m_bytes;
    float m_progress = 0;
    int m_status = 0;
    bool m_done = false;
    std::unique_ptr<struct Transfer> m_transfer;
};

// Percent-encoding of a query's name or value.
std::string EscapeUrl(std::string_view text);

}  // namespace engine
