#include "ClientSaveData.h"

#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Text.h"
#include "login/DataCenterSys.h"

std::string ClientSaveData::DataKey(std::string_view className) {
    return std::to_string(engine::TextHash(engine::Paths::Package())) + engine::Phone::Instance().DeviceId() + std::string(className);
}

std::string ClientSaveData::RoleId() { return std::to_string(DataCenterSys::Instance().CurPlayerData()->roleid); }
