/*
 * Writes the settings as one comma-separated string, such as "1,1,1,50,50", next to the cache
 * time, and reads them back.
 */
#include "SystemSaveData.h"

#include "engine/Number.h"

void SystemSaveData::Serialize(DJsonData& json) {
    std::string params;
    for (std::int32_t param : settingParams) params += (params.empty() ? "" : ",") + std::to_string(param);
    json.AddDictData("settingParams", params);
    json.AddDictData("imageCacheLastClearTime", m_imageCacheLastClearTime);
}

void SystemSaveData::Deserialize(const DJsonData& json) {
    // Read into a local list and moved over last, so a bad piece throws before any setting has
    // changed.
    std::vector<std::int32_t> params;
    if (std::string text = json.GetStringDataByKey("settingParams"); !text.empty()) {
        for (const std::string& piece : engine::Split(text, ","))
            if (!engine::ReadNumber(piece, params.emplace_back())) throw engine::JsonKindError("settingParams: no number: " + piece);
        // Short lists are padded with zeros, so "1,0" becomes 1,0,0,0,0; longer ones keep their
        // extra values.
        if (params.size() < 5) params.resize(5);
    }
    m_imageCacheLastClearTime = json.GetInt64DataByKey("imageCacheLastClearTime");
    if (!params.empty()) settingParams = std::move(params);
}
