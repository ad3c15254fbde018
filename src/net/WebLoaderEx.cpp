/*
 * Makes up to m_retryCnt tries in turn, each with a new request and a new deadline. With a limit
 * of 10 seconds and a count of 3, a silent server ends the routine after about 30 seconds with
 * isTimeOut set.
 */
#include "net/WebLoaderEx.h"

#include "engine/Clock.h"

using engine::Clock, engine::HttpHandle, engine::HttpRequest;

engine::Routine WebLoaderEx::Request(std::string url, std::optional<engine::HttpForm> form) {
    for (std::int32_t i = 0; i < m_retryCnt; ++i) {
        HttpHandle request = form ? HttpRequest::Post(url, *form) : HttpRequest::Get(url);
        const double deadline = Clock::RealtimeSinceStartup() + m_timeOut;
        if (!request->IsDone()) co_await engine::Until([=] { return request->IsDone() || Clock::RealtimeSinceStartup() >= deadline; });
        isTimeOut = !request->IsDone();
        if (isTimeOut) continue;
        result = request;
        co_return;
    }
}
