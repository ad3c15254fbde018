/*
 * Runs each web request as a routine of its own that waits for the loader and then calls back
 * once, with the text or with a result telling a timeout from another failure.
 */
#include "net/HttpConnection.h"

#include "core/BLogger.h"
#include "engine/Loop.h"
#include "net/WebLoaderEx.h"

// Queries carry passwords and tokens.
static std::string WithoutQuery(const std::string& url) { return url.substr(0, url.find('?')); }

void HttpConnection::Request(std::string url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog) {
    engine::StartRoutine(
        this, "http request",
        [this](std::string url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog) {
            return ReuqestCort(std::move(url), std::move(form), std::move(callback), timeout, recordLog);
        },
        std::move(url), std::move(form), std::move(callback), timeout, recordLog);
}

// The parameters are values because they live on in the coroutine; references could dangle after
// the first co_await.
engine::Routine HttpConnection::ReuqestCort(std::string url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog) {
    constexpr float kShortest = 0.1f, kDefault = 10;
    constexpr std::int32_t kTries = 3;
    if (recordLog) BLogger::Warning("http request: {0}", WithoutQuery(url));
    else BLogger::Error("http request: {0}", WithoutQuery(url));

    // Anything below 0.1 seconds, 0 and negative values included, becomes 10; 0.5 stays. The time
    // counts per try.
    WebLoaderEx loader(timeout < kShortest ? kDefault : timeout, kTries);
    co_await loader.Request(url, std::move(form));
    if (loader.isTimeOut) {
        callback(CSMsgResult::PingTimeOut, {});
    } else if (loader.result->Error().empty()) {
        // Copied out, as the loader ends with this coroutine.
        callback(CSMsgResult::NoError, std::string(loader.result->Text()));
    } else {
        BLogger::Error("http request failed, url:{0}, error: {1}", WithoutQuery(url), loader.result->Error());
        callback(CSMsgResult::NetworkError, {});
    }
}
