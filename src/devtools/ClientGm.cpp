/*
 * Turns a typed line into a command word with parameters and calls the handler registered for that
 * word. Init has the handlers registered, so it must come before the first command.
 */
#include "ClientGm.h"

#include "GmCmdHandle.h"
#include "core/DLogger.h"
#include "engine/Text.h"

void ClientGm::Init() { GmCmdHandle::Init(*this); }

void ClientGm::HandleClientGM(std::string_view text) {
    Params words;
    for (const std::string& word : engine::Split(engine::Trim(text), " "))
        if (!engine::Trim(word).empty()) words.emplace_back(engine::Trim(word));
    if (words.empty()) return;
    // Looked up before the word is erased, since handlers get the parameters only: "start 0 1001"
    // passes "0" and "1001".
    const auto command = m_dictCmd.find(words.front());
    words.erase(words.begin());
    DLogger::Error("ClientGM:{0} param count: {1}", engine::Trim(text), words.size());
    if (command != m_dictCmd.end()) command->second(words);
}

void ClientGm::RegGmCmd(const std::string& word, HandleGM handler) {
    if (!m_dictCmd.try_emplace(word, std::move(handler)).second) DLogger::Error("repeat cmd: {0}", word);
}

bool ClientGm::GetCommendByIndex(std::int32_t index, std::string& text) const {
    const auto count = static_cast<std::int32_t>(m_commendList.size());
    const bool isKnown = index >= 0 && index < count;
    // With three texts, index 3 gives the newest again; a negative index or an empty history gives
    // "".
    text = isKnown ? m_commendList[static_cast<std::size_t>(index)] : index >= 0 && count > 0 ? m_commendList.front() : "";
    return isKnown;
}
