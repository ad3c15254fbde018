// Commands for developers, and what they typed before. Builds for a store know none.
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/Singleton.h"
#include "core/VyxPlatform.h"

class ClientGm : public Singleton<ClientGm> {
public:
    using Params = std::vector<std::string>;
    using HandleGM = std::function<void(const Params& params)>;

    static inline bool& debugNotchScreen = VyxPlatform::DebugNotchScreen;

    void Init();
    // "word parameter parameter"; an unknown word does nothing.
    void HandleClientGM(std::string_view text);
    // The first handler of a word stays.
    void RegGmCmd(const std::string& word, HandleGM handler);

    void AddCommend(std::string text) { m_commendList.push_front(std::move(text)); }
    // 0 is the newest. Past the oldest it begins anew, and says so with false.
    bool GetCommendByIndex(std::int32_t index, std::string& text) const;

private:
    std::map<std::string, HandleGM, std::less<>> m_dictCmd;
    std::deque<std::string> m_commendList;
};
