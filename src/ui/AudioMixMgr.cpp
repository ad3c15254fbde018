/*
 * Finds the mixer group that belongs to a kind of sound. The mixer is loaded on the first request,
 * and each path found is kept, so later requests only read the array.
 */
#include "AudioMixMgr.h"

#include "core/DLogger.h"
#include "resources/DResources.h"

const std::string& AudioMixMgr::GetGroup(GameAudioMixType type) {
    static constexpr std::string_view kPaths[] = {"", "Bgm", "VFX"};
    DLogger::Assert(type == GameAudioMixType::Bgm || type == GameAudioMixType::VFX);
    const auto index = static_cast<std::size_t>(type);
    std::string& known = m_allMixGroup[index];
    if (!known.empty()) return known;

    if (!m_mix) m_mix = DResources::LoadAudioMixer("Media/AudioMix/AudioMix");
    if (!m_mix) DLogger::Fatal("load audio mix failed");
    std::string found;
    for (const std::string& group : m_mix->m_groups) {
        // The name may stand anywhere in the path, so "Master/VFX" matches, but a second group
        // such as "Master/VFX/Near" would make the choice ambiguous, which is fatal.
        if (group.find(kPaths[index]) == group.npos) continue;
        if (!found.empty()) DLogger::Fatal("get audio mix failed, found many group: {0}", kPaths[index]);
        found = group;
    }
    if (found.empty()) DLogger::Fatal("get audio mix failed, found no group: {0}", kPaths[index]);
    return known = found;
}
