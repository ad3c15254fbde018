// The sound table: one sound may have several clips, and a way to choose among them.
#pragma once
#include <map>

#include "core/Singleton.h"
#include "resources/Sounds.h"
#include "resources/TableList.h"

using ResDef::SoundPlayMode;

struct SoundItemConfig {
    std::int32_t m_audioResId = 0;
    std::int32_t m_mode = 0;  // a SoundPlayMode, as its first row says
    TableList<ResDef::SoundBaseConfig> m_listList;
};

class AudioConfigMgr : public Singleton<AudioConfigMgr> {
public:
    AudioConfigMgr();
    engine::Ref<const SoundItemConfig> GetSoundItemCfg(std::int32_t soundID) const;

private:
    std::map<std::int32_t, SoundItemConfig> m_soundBaseConfig;
};
