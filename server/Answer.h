// How the practice server answers a request. One line a request, one file a subsystem in answers/:
//
//     static Answer search([](Player&, const CSFriendSearchReq& request, CSFriendSearchRes& reply) {
//         reply.SearchRoleData.RoleBaseData.RoleName = request.Name;
//     });
//
// The reply comes with result 0 and the request's fields of equal name. Without the third parameter nothing is replied.
// A request that nobody answers gets the message with the next command id, filled in the same way.
#pragma once
#include <functional>

#include "server/World.h"

namespace server {

class Answer {
public:
    template <class F> Answer(F answer) { Add(std::move(answer), &F::operator()); }

    struct Entry {
        const ProtoBase::Record* reply = nullptr;  // none: no reply
        std::function<void(Connection&, const void*, void*)> run;
        bool beforeLogin = false;
    };
    // None when nobody registered one.
    static const Entry* Find(std::uint16_t command);
    // What is replied when nobody registered an answer; none for requests that expect nothing.
    static const ProtoBase::Record* DefaultReply(std::uint16_t command);

private:
    template <class F, class Who, class Request, class Reply> void Add(F answer, void (F::*)(Who&, const Request&, Reply&) const) {
        Register(Request::kCmd, {&Reply::kRecord,
                                 [answer](Connection& from, const void* request, void* reply) {
                                     answer(Asking<Who>(from), *static_cast<const Request*>(request), *static_cast<Reply*>(reply));
                                 },
                                 std::is_same_v<Who, Connection>});
    }
    template <class F, class Who, class Request> void Add(F answer, void (F::*)(Who&, const Request&) const) {
        Register(Request::kCmd,
                 {nullptr, [answer](Connection& from, const void* request, void*) { answer(Asking<Who>(from), *static_cast<const Request*>(request)); },
                  std::is_same_v<Who, Connection>});
    }
    // A login takes the connection: there is no player yet.
    template <class Who> static Who& Asking(Connection& from) {
        if constexpr (std::is_same_v<Who, Connection>) return from;
        else return *from.player;
    }
    static void Register(std::uint16_t command, Entry entry);
};

// Fields of equal name and kind.
void CopyEqualFields(const ProtoBase::Record& fromType, const void* from, const ProtoBase::Record& toType, void* to);

}  // namespace server
