/*
 * Keeps one record as JSON text under the name given to Init, while the derived class moves the
 * fields in Serialize and Deserialize.
 */
#include "BaseClientData.h"

#include "BLogger.h"
#include "DJson.h"
#include "engine/Preferences.h"

void BaseClientData::Init(std::string configName) {
    m_configName = std::move(configName);
    Load();
}

// Without readable text the fields stay as they are, which for a new object means the defaults.
void BaseClientData::Load() {
    std::string text = engine::Preferences::Text(m_configName);
    DJsonData json = text.empty() ? nullptr : DJson::Deserialize(text);
    if (!json) return;
    try {
        Deserialize(json);
    } catch (const engine::JsonKindError& error) {
        BLogger::Warning("damaged record {0}, using the defaults: {1}", m_configName, error.what());
    }
}

void BaseClientData::Save() {
    DJsonData json;
    Serialize(json);
    if (std::string text = DJson::Serialize(json); !text.empty()) engine::Preferences::SetText(m_configName, text);
}
