/*
 * Ties each field to its JSON key in one table that saving and loading both walk, so a new field
 * needs a row there.
 */
#include "ActorSaveData.h"

#include <utility>

namespace {

// The keys stand in saved records: under a new name the old value is not found.
constexpr std::pair<const char*, std::int32_t ActorSaveData::*> kFields[] = {
    {"HavePassGuide", &ActorSaveData::HavePassGuide},
    {"PassGuideTime", &ActorSaveData::PassGuideTime},
    {"SkipTipTime", &ActorSaveData::SkipTipTime},
    {"CommonSkipType", &ActorSaveData::CommonSkipType},
    {"UploadCustomIconTime", &ActorSaveData::UploadCustomIconTime},
};

}  // namespace

void ActorSaveData::Serialize(DJsonData& json) {
    for (auto [key, field] : kFields) json.AddDictData(key, this->*field);
}

void ActorSaveData::Deserialize(const DJsonData& json) {
    for (auto [key, field] : kFields) json.GetIntDataByKey(key);  // all fit, or none is taken
    for (auto [key, field] : kFields) this->*field = json.GetIntDataByKey(key);
}
