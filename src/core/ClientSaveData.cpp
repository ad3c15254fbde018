#include "ClientSaveData.h"

#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Text.h"

std::string ClientSaveData::DataKey(std::string_view className) {
    return std::to_string(engine::TextHash(engine::Paths::Package())) + engine::Phone::Instance().DeviceId() + std::string(className);
}
