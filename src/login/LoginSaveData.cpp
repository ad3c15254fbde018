/*
 * Writes the last login to JSON under three keys and reads it back.
 */
#include "LoginSaveData.h"

void LoginSaveData::Serialize(DJsonData& json) {
    // Widened, since a value such as 3000000000 does not fit a signed 32-bit number.
    json.AddDictData("uin", static_cast<std::int64_t>(m_uin));
    json.AddDictData("last_login_svr", m_lastLoginSvrId);
    json.AddDictData("last_login_time", m_lastLoginTime);
}

void LoginSaveData::Deserialize(const DJsonData& json) {
    const auto uin = static_cast<std::uint32_t>(json.GetInt64DataByKey("uin"));
    const std::int32_t server = json.ContainsKey("last_login_svr") ? json.GetIntDataByKey("last_login_svr") : -1;
    m_lastLoginTime = json.GetIntDataByKey("last_login_time");
    m_uin = uin;
    m_lastLoginSvrId = server;
}
