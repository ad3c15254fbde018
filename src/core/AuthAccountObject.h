// The answer to a login with an account.
#pragma once
#include <cstdint>
#include <string>

struct AuthAccountObject {
    std::int32_t ret = 0;  // 0: success
    std::uint32_t uin = 0, authtime = 0;
    std::string loginkey, channelname;
    std::int32_t channeltype = 0;
    std::uint32_t createtime = 0;
    bool isbind = false;  // a guest's account that is bound to another one
    std::int32_t regionid = 0;
};
