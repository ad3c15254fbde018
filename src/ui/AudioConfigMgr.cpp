/*
 * Reads the sound table into a map, where rows with the same SoundID form one item and keep their
 * order. GetSoundItemCfg looks an item up and gives null for an unknown id.
 */
#include "AudioConfigMgr.h"

#include "resources/ResBinUtil.h"

AudioConfigMgr::AudioConfigMgr() {
    const OptionalTableList<ResDef::SoundBaseConfig> rows = ResBinUtil::ReadResBin<ResDef::SoundBaseConfig>();
    if (!rows) DLogger::Error("LoadSoundConfig failed");
    // A failed read leaves the map empty, so each lookup gives null.
    for (const auto& row : rows.value_or(TableList<ResDef::SoundBaseConfig>{})) {
        // Only the first row of an id makes the item and sets its mode; later ones just join its
        // list.
        SoundItemConfig& item = m_soundBaseConfig.try_emplace(row->SoundID, SoundItemConfig{row->SoundID, row->PlayerMode, {}}).first->second;
        item.m_listList.push_back(row);
    }
}

engine::Ref<const SoundItemConfig> AudioConfigMgr::GetSoundItemCfg(std::int32_t soundID) const {
    const auto found = m_soundBaseConfig.find(soundID);
    return found == m_soundBaseConfig.end() ? nullptr : &found->second;
}
