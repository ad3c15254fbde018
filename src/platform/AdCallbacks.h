// Who gets the answers of adverts, sharing and the notice of screenshots. All live as long as the program.
#pragma once
#include <cstdint>
#include <string>

class ADCallbackInterface {
public:
    virtual ~ADCallbackInterface() = default;
    virtual void OnError(std::int32_t errCode, const std::string& error) = 0;
    virtual void OnSuccess(const std::string& msg) = 0;  // the whole answer
};

class ShareCallbackInterface {
public:
    virtual ~ShareCallbackInterface() = default;
    virtual void OnError(std::int32_t errCode, const std::string& error) = 0;
    virtual void OnSuccess() = 0;
};

class ScreenShotCallbackInterface {
public:
    virtual ~ScreenShotCallbackInterface() = default;
    virtual void OnScreenShotError(std::int32_t errCode, const std::string& error) = 0;
    virtual void OnScreenShotSuccess(const std::string& imagePath) = 0;
};
