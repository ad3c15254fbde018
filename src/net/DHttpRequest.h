// Web requests of the game: the text of the answer, or a result that says why there is none.
//
//     DHttpRequest::Request(url, {this, &LoginSys::OnDirectory});
#pragma once
#include <optional>
#include <string>

#include "core/BaseClsTemplate.h"
#include "engine/Http.h"
#include "net/CSMsgDelegate.h"

using HttpCallBack = engine::Handler<CSMsgResult, std::string>;

class IHttpRequest {
public:
    virtual ~IHttpRequest() = default;
    virtual void Request(const std::string& url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout, bool recordLog) = 0;
};

class DHttpRequest : public BaseClsTemplate<IHttpRequest> {
public:
    // `timeout` in seconds for each of three tries; 0 stands for 10. The callback runs once, or never when no service
    // is registered.
    static void Request(const std::string& url, HttpCallBack callback, float timeout = 0, bool recordLog = false) {
        Request(url, std::nullopt, std::move(callback), timeout, recordLog);
    }
    static void Request(const std::string& url, std::optional<engine::HttpForm> form, HttpCallBack callback, float timeout = 0, bool recordLog = false) {
        if (m_imp) m_imp->Request(url, std::move(form), std::move(callback), timeout, recordLog);
    }
};
