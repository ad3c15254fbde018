/*
 * Saves and loads the last account, splitting it between the record and the protected store.
 */
#include "QuickAuthSaveData.h"

#include "core/ClientSaveData.h"
#include "engine/Preferences.h"

void QuickAuthSaveData::Serialize(DJsonData& json) {
    json.AddDictData("uuid", m_uuid);
    // A password that `Deserialize` took from an old record moves into the store here, as only
    // `uuid` is added to the record.
    engine::ProtectedStore::SetText(ClientSaveData::GetDataKey<QuickAuthSaveData>(), m_pwd);
}

void QuickAuthSaveData::Deserialize(const DJsonData& json) {
    // Earlier versions kept the password in the record.
    std::string password = engine::ProtectedStore::Text(ClientSaveData::GetDataKey<QuickAuthSaveData>());
    if (password.empty()) password = json.GetStringDataByKey("pwd");
    m_uuid = json.GetStringDataByKey("uuid");
    m_pwd = std::move(password);
}
