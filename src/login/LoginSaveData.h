// Where the player was last.
#pragma once
#include "core/BaseClientData.h"

class LoginSaveData : public BaseClientData {
public:
    std::uint32_t m_uin = 0;
    std::int32_t m_lastLoginSvrId = -1;
    std::int32_t m_lastLoginTime = 0;  // when the role logged out, in server seconds

protected:
    void Serialize(DJsonData& json) override;
    void Deserialize(const DJsonData& json) override;
};
