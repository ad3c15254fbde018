/*
 * Runs HTTP requests through libcurl without threads of its own: the loop's network phase drives
 * all transfers together, once a frame. `HttpRequest::Start` creates a request with its
 * `Transfer`, sets the options and hands it to the shared multi handle. Received bytes gather in
 * the request; a plain request keeps them all, while a download pauses when its buffer is full
 * until `TakePiece` empties it. At the end `Finish` copies status and error into the request and
 * destroys the transfer. Local files skip all this and are done at once.
 */
#include "Http.h"

#include <curl/curl.h>

#include <algorithm>
#include <optional>

#include "Log.h"
#include "Loop.h"
#include "Paths.h"

namespace engine {

// One transfer under way in libcurl.
struct Transfer {
    // The first is the fill level at which a download pauses, 1 MiB; the second is the most that a
    // kept body may reach, 256 MiB.
    static constexpr std::size_t kPiece = 1 << 20, kMostKept = 256 << 20;

    // The request owns this object, so the reference holds for its whole life.
    HttpRequest& request;
    const bool keepsBody;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    curl_mime* parts = nullptr;
    // libcurl writes into this array and also keeps `this` for its callbacks, so a transfer must
    // stay at its address.
    char error[CURL_ERROR_SIZE] = "";
    bool paused = false;

    Transfer(HttpRequest& request, const std::string& url, bool keepsBody);
    ~Transfer();
    void SetForm(const HttpForm& form);
    void SetBody(const HttpBody& body);
    void AddHeader(std::string line);
    void SetText(const std::string& text);
    void Finish(CURLcode result);
    std::string TakePiece();

    long Status() const {
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        return status;
    }
    static std::size_t Write(char* bytes, std::size_t, std::size_t count, void* self) noexcept;
    static int Move(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) noexcept;
};

namespace {

// All transfers of the program, driven once a frame.
class Transfers {
public:
    static Transfers& Instance() {
        static auto* transfers = new Transfers;
        return *transfers;
    }
    CURLM* const multi;
    // Set by `Transfer::Write` when bytes were stored; tells `Poll` that another round may bring
    // more.
    bool moved = false;
    std::string language;

private:
    // The comma makes the global setup run before the multi handle is created.
    Transfers() : multi((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init())) { Loop::Instance().Add(Phase::Network, "http", {this, &Transfers::Poll}); }
    void Poll() {
        constexpr int kRounds = 64;  // one reads a few hundred kilobytes
        int running = 0;
        // Reads on while data arrives, but the limit keeps a fast download from holding up the
        // frame.
        for (int round = 0; round < kRounds; ++round) {
            moved = false;
            curl_multi_perform(multi, &running);
            if (!moved) break;
        }
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            // Destroys the transfer and its easy handle, so neither it nor the message may be used
            // afterwards.
            transfer->Finish(message->data.result);
        }
    }
};

bool StartsWithAny(std::string_view text, std::initializer_list<std::string_view> beginnings) {
    return std::any_of(beginnings.begin(), beginnings.end(), [&](std::string_view start) { return text.starts_with(start); });
}

}  // namespace

Transfer::Transfer(HttpRequest& request, const std::string& url, bool keepsBody) : request(request), keepsBody(keepsBody) {
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 8L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Zero stands for libcurl's default limit, not for an endless wait.
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, 0L);
    curl_easy_setopt(easy, CURLOPT_BUFFERSIZE, 256L << 10);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Transfer::Write);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, &Transfer::Move);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, this);
    // Without this libcurl does not call `Move`, and the progress would stand still.
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    if (!Transfers::Instance().language.empty()) AddHeader("Accept-Language: " + Transfers::Instance().language);
    // A server on this machine is no business of the environment's proxy.
    if (StartsWithAny(url, {"http://127.0.0.1", "http://localhost"})) curl_easy_setopt(easy, CURLOPT_PROXY, "");
}

Transfer::~Transfer() {
    // The handle leaves the multi handle before it is cleaned up, and the form parts and headers
    // go last because the handle refers to them until then.
    curl_multi_remove_handle(Transfers::Instance().multi, easy);
    curl_easy_cleanup(easy);
    curl_mime_free(parts);
    curl_slist_free_all(headers);
}

void Transfer::AddHeader(std::string line) {
    // A line break in a value would begin a further header; "a\r\nB: c" is sent as "aB: c".
    std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });
    headers = curl_slist_append(headers, line.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
}

void Transfer::SetText(const std::string& text) {
    // The size has to come first: the next option copies that many bytes, and without it would
    // stop at the first zero byte.
    curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(text.size()));
    curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, text.c_str());
    AddHeader("Expect:");  // else a large body waits a second for the server's leave
}

void Transfer::SetBody(const HttpBody& body) {
    SetText(body.bytes);
    AddHeader("Content-Type: " + body.contentType);
    for (const auto& [name, value] : body.headers) AddHeader(name + ": " + value);
}

// Without files the fields travel as one URL-encoded text: the field "a b" with the value "1&2"
// becomes "a%20b=1%262". With files each field and file becomes a part of a multipart body.
void Transfer::SetForm(const HttpForm& form) {
    if (form.files.empty()) {
        std::string text;
        for (const auto& [name, value] : form.fields) text += (text.empty() ? "" : "&") + EscapeUrl(name) + "=" + EscapeUrl(value);
        return SetText(text);
    }
    parts = curl_mime_init(easy);
    for (const auto& [name, value] : form.fields) {
        curl_mimepart* part = curl_mime_addpart(parts);
        curl_mime_name(part, name.c_str());
        curl_mime_data(part, value.data(), value.size());
    }
    for (const HttpForm::File& file : form.files) {  // libcurl escapes quotes and line breaks of the names
        curl_mimepart* part = curl_mime_addpart(parts);
        curl_mime_name(part, file.field.c_str());
        curl_mime_filename(part, file.name.c_str());
        curl_mime_type(part, file.mimeType.c_str());
        curl_mime_data(part, file.bytes.data(), file.bytes.size());
    }
    curl_easy_setopt(easy, CURLOPT_MIMEPOST, parts);
    AddHeader("Expect:");
}

// Returning `count` tells libcurl that the bytes were taken, also where they are dropped. After a
// pause it delivers the same bytes again, so they must not be stored before pausing.
std::size_t Transfer::Write(char* bytes, std::size_t, std::size_t count, void* self) noexcept {
    auto& transfer = *static_cast<Transfer*>(self);
    std::string& kept = transfer.request.m_bytes;
    if (!transfer.keepsBody) {
        if (transfer.Status() >= 400) return count;  // the server's words about the error are no part of the file
        // Tested before appending, so the buffer may pass the limit by one delivery.
        if (kept.size() >= kPiece) {
            transfer.paused = true;
            return CURL_WRITEFUNC_PAUSE;
        }
    } else if (kept.size() + count > kMostKept) {
        // Fewer bytes than delivered make libcurl end the transfer with an error, which reaches
        // `Finish`.
        return 0;
    }
    kept.append(bytes, count);
    Transfers::Instance().moved = true;
    return count;
}

int Transfer::Move(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) noexcept {
    // The total is 0 while the length is unknown; the progress then keeps its last value.
    if (total > 0) static_cast<Transfer*>(self)->request.m_progress = static_cast<float>(now) / static_cast<float>(total);
    return 0;
}

std::string Transfer::TakePiece() {
    // The buffer and the flag are cleared before resuming, since libcurl may call `Write` from
    // within that call. With a full buffer it would pause again at once.
    std::string piece = std::exchange(request.m_bytes, {});
    if (std::exchange(paused, false)) curl_easy_pause(easy, CURLPAUSE_CONT);
    return piece;
}

// Everything needed later is copied first, because the status and the error text live in this
// object. An error of libcurl goes before an HTTP status of 400 or more.
void Transfer::Finish(CURLcode result) {
    request.m_status = static_cast<int>(Status());
    if (result != CURLE_OK) request.m_error = *error ? error : curl_easy_strerror(result);
    else if (request.m_status >= 400) request.m_error = "HTTP status " + std::to_string(request.m_status);
    request.m_done = true;
    request.m_transfer.reset();  // ends this object
}

// A negative `from` marks a plain request that keeps its body; 0 or more marks a download taken in
// pieces. 0 asks for the whole file, 500 sends the range "500-".
HttpHandle HttpRequest::Start(std::string_view url, const HttpForm* form, const HttpBody* body, std::int64_t from) {
    HttpHandle request(new HttpRequest);
    if (StartsWithAny(url, {"file://", "jar:file://"})) {
        std::optional<std::string> bytes = ReadAnywhere(std::string(url.substr(url.starts_with("file") ? 7 : 0)));
        if (!bytes) request->m_error = "cannot read the file";
        request->m_bytes = std::move(bytes).value_or("");
        request->m_done = true;
        return request;
    }
    std::string address;
    // Only spaces are replaced. Escapes already in the address stay as they are and are not
    // escaped twice.
    for (char c : url) address += c == ' ' ? "%20" : std::string(1, c);
    request->m_transfer = std::make_unique<Transfer>(*request, address, from < 0);
    Transfer& transfer = *request->m_transfer;
    if (form) transfer.SetForm(*form);
    if (body) transfer.SetBody(*body);
    if (from > 0) curl_easy_setopt(transfer.easy, CURLOPT_RANGE, (std::to_string(from) + "-").c_str());
    // Comes after all options. Nothing is sent yet; the next `Poll` begins the transfer.
    curl_multi_add_handle(Transfers::Instance().multi, transfer.easy);
    return request;
}

// Read when a transfer is created, so requests already under way keep the earlier language.
void HttpRequest::SetLanguage(std::string_view code) { Transfers::Instance().language = code; }
HttpHandle HttpRequest::Get(std::string_view url) { return Start(url, nullptr, nullptr, -1); }
HttpHandle HttpRequest::Post(std::string_view url, const HttpForm& form) { return Start(url, &form, nullptr, -1); }
HttpHandle HttpRequest::Post(std::string_view url, const HttpBody& body) { return Start(url, nullptr, &body, -1); }
HttpHandle HttpRequest::Download(std::string_view url, std::int64_t from) { return Start(url, nullptr, nullptr, from); }

// Stands where `Transfer` is complete, as destroying the held one requires. Dropping an unfinished
// request thus cancels it.
HttpRequest::~HttpRequest() = default;

int HttpRequest::Status() const { return m_transfer ? static_cast<int>(m_transfer->Status()) : m_status; }
// After the end the rest comes out in one piece, then empty texts.
std::string HttpRequest::TakePiece() { return m_transfer ? m_transfer->TakePiece() : std::exchange(m_bytes, {}); }
// A view into the request's own bytes, without a leading UTF-8 byte order mark; it must not
// outlive them.
std::string_view HttpRequest::Text() const {
    std::string_view text = m_bytes;
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    return text;
}

std::string EscapeUrl(std::string_view text) {
    std::string escaped;
    // Unsigned, so that bytes above 127 give valid indices below: "é" is C3 A9 in UTF-8 and
    // becomes "%C3%A9".
    for (unsigned char c : text) {
        if ((c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || std::string_view("-_.~").find(c) != std::string_view::npos)
            escaped += static_cast<char>(c);
        else (escaped += '%') += {"0123456789ABCDEF"[c >> 4], "0123456789ABCDEF"[c & 15]};
    }
    return escaped;
}

}  // namespace engine
