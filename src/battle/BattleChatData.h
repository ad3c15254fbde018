// A line of the match's chat.
#pragma once
#include <string>
#include <vector>

#include "protocol/Shared.h"

namespace net {
struct CSBattleChatItem;
}

class BattleChatData {
public:
    explicit BattleChatData(const net::CSBattleChatItem& item);
    explicit BattleChatData(std::string systemLine) : m_isSys(true), m_content(std::move(systemLine)) {}

    bool m_isSys = false;  // nobody said it
    bool m_isSelf = false;
    net::CSRoleBaseShowData m_playerData;
    std::string m_content;

    // Whose seat badges a system line shows.
    void AddPrama(std::vector<std::uint32_t> uins) { m_pramas = std::move(uins); }
    const std::vector<std::uint32_t>& GetParams() const { return m_pramas; }
    void SoundDonePlay() { m_isPlaySound = true; }
    bool IsSoundDonePlay() const { return m_isPlaySound; }

private:
    std::vector<std::uint32_t> m_pramas;
    bool m_isPlaySound = false;
};
