#include "ClientSaveData.h"

#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "engine/Text.h"

// Of the package that this phone had first: where it stands later must not matter.
static std::string PackageHash() {
    constexpr const char* kKey = "packageHash";
    std::string hash = engine::Preferences::Text(kKey);
    if (hash.empty()) engine::Preferences::SetText(kKey, hash = std::to_string(engine::TextHash(engine::Paths::Package())));
    return hash;
}

std::string ClientSaveData::DataKey(std::string_view className) { return PackageHash() + engine::Phone::Instance().DeviceId() + std::string(className); }
