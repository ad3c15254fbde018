// Runs the web requests of the game, any number at once.
#pragma once
#include "core/BBehaviourSingleton.h"
#include "engine/Routine.h"
#include "net/DHttpRequest.h"
#include "net/HttpRequestParam.h"

// Both overloads end in the same coroutine; the one with HttpRequestParam first appends the
// parameters to the url and copies the form, as it may not change the caller's object.
class HttpConnection : public BBehaviourSingleton<HttpConnection> {
public:
    void Request(std::string url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog);
    void Request(const std::string& url, const HttpRequestParam& param, HttpCallBack callback, float timeout, bool recordLog) {
        Request(url + param.ToString(), param.m_form, std::move(callback), timeout, recordLog);
    }

private:
    engine::Routine ReuqestCort(std::string url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog);
};

// Links the static DHttpRequest to the singleton and keeps no state. The url is copied on the way,
// so the caller's string may go right after the call.
class HttpRequestImp : public IHttpRequest {
public:
    void Request(const std::string& url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog) override {
        HttpConnection::Instance()->Request(url, std::move(form), std::move(callback), timeout, recordLog);
    }
};
