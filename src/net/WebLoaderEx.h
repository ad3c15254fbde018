// One web request with a time limit a try. Only a try that runs out of time is followed by another.
//
//     WebLoaderEx loader(10, 3);
//     co_await loader.Request(url);
//     if (!loader.isTimeOut) Use(loader.result);
#pragma once
#include <optional>
#include <string>

#include "engine/Http.h"
#include "engine/Routine.h"

class WebLoaderEx : public engine::Ending {
public:
    WebLoaderEx(float timeOut, std::int32_t retryCnt) : m_timeOut(timeOut), m_retryCnt(retryCnt) {}

    // Posts the form when there is one. Limits are in real time.
    engine::Routine Request(std::string url, std::optional<engine::HttpForm> form = std::nullopt);

    engine::HttpHandle result;  // of the try that completed
    bool isTimeOut = false;

private:
    float m_timeOut;
    std::int32_t m_retryCnt;
};
