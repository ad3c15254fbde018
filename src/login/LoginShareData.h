// Requests on the way from the account to the role.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSQueryRandNameRes;
struct CSRoleCreateRes;
struct CSRoleLoginRes;
}  // namespace net

class LoginShareData : public Singleton<LoginShareData> {
public:
    // Body types: 1 man, 2 woman.
    void ReqRandomName(std::uint32_t bodyType);                           // ILoginUI::UpdateRandomName follows
    void RequestCreate(std::uint32_t bodyType, const std::string& name);  // and then the role logs in
    void ReqRoleLogin(std::uint64_t roleID);

private:
    void HandleRandomName(CSMsgResult result, std::shared_ptr<const net::CSQueryRandNameRes> msg);
    void HandleCreate(CSMsgResult result, std::shared_ptr<const net::CSRoleCreateRes> msg);
    void OnRoleLoginSilence(CSMsgResult result, std::shared_ptr<const net::CSRoleLoginRes> msg);
};
