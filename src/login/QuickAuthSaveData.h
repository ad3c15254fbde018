// The account that was typed last. Its password is kept by the phone's protected store, not in the record.
#pragma once
#include "core/BaseClientData.h"

class QuickAuthSaveData : public BaseClientData {
public:
    std::string m_uuid, m_pwd;

protected:
    void Serialize(DJsonData& json) override;
    void Deserialize(const DJsonData& json) override;
};
