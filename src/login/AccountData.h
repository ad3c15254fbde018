// The account that is logged in on the game server.
#pragma once
#include <cstdint>
#include <string>

struct AccountData {
    std::uint32_t m_uin = 0, m_authtime = 0;
    std::string m_loginkey, m_channelname;
    std::int32_t m_channeltype = 0;
    bool m_isbind = false;  // a guest's account that is bound to another one
    bool m_actLogined = false;

    void Reset() {
        m_uin = m_authtime = 0;
        m_loginkey.clear();
        m_channelname.clear();
        m_actLogined = false;
    }
};
