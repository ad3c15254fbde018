// How replies and notifications reach the game: methods that take the message of their type. The command id comes with
// the type.
//
//     void HandleSearch(CSMsgResult result, std::shared_ptr<const net::CSFriendSearchRes> msg);
//
// The message is a new record each time: keep it if you like. It is none when `result` is no NoError.
#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

#include "engine/Handler.h"
#include "protocol/CSPkgBody.h"

enum class CSMsgResult : std::int32_t {
    NoError = 0,
    NetworkError = 1,   // of web requests
    InternalError = 2,  // the request could not be sent
    MsgTimeOut = 3,     // no reply in time, or a newer request took its place
    PingTimeOut = 4,    // of web requests
};
constexpr std::array<std::string_view, 5> EnumNames(CSMsgResult) { return {"NoError", "NetworkError", "InternalError", "MsgTimeOut", "PingTimeOut"}; }

template <class T> using MsgHandler = engine::Handler<CSMsgResult, std::shared_ptr<const T>>;

// Any such method, its message type forgotten. Equal to another when receiver and method are the same.
class CSMsgDelegate {
public:
    CSMsgDelegate() = default;
    template <class T> CSMsgDelegate(MsgHandler<T> handler) : m_target(std::make_shared<TargetOf<T>>(std::move(handler))), m_command(T::kCmd) {}
    // So that nobody writes the message's type twice: {this, &FriendNetMsgMgr::HandleSearch}
    template <class U, class C, class T>
    CSMsgDelegate(U* receiver, void (C::*method)(CSMsgResult, std::shared_ptr<const T>)) : CSMsgDelegate(MsgHandler<T>(receiver, method)) {}

    std::int32_t Command() const { return m_command; }
    explicit operator bool() const { return m_target != nullptr; }

    void operator()(CSMsgResult result, const net::CSPkgBody* body) const {
        if (auto target = m_target) target->Call(result, body);  // held: its own call may remove it
    }
    friend bool operator==(const CSMsgDelegate& a, const CSMsgDelegate& b) {
        return a.m_command == b.m_command && (a.m_target == b.m_target || (a.m_target && b.m_target && a.m_target->Equals(*b.m_target)));
    }

private:
    struct Target {
        virtual ~Target() = default;
        virtual void Call(CSMsgResult result, const net::CSPkgBody* body) const = 0;
        virtual bool Equals(const Target& other) const = 0;  // of the same command
    };
    template <class T> struct TargetOf : Target {
        MsgHandler<T> handler;
        explicit TargetOf(MsgHandler<T> handler) : handler(std::move(handler)) {}
        void Call(CSMsgResult result, const net::CSPkgBody* body) const override { handler(result, body ? body->Get<T>() : nullptr); }
        bool Equals(const Target& other) const override { return handler == static_cast<const TargetOf&>(other).handler; }
    };
    std::shared_ptr<const Target> m_target;
    std::int32_t m_command = 0;
};
