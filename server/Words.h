// What the server says, each player in the language of his client. `server/texts.csv` has a column a language; its first
// holds the English text, by which the code calls it. The names in the places ("{0}") are translated too, when the
// table or the client's own words know them: houses and goods are, players are not.
//
//     const Words news{"The lanterns are lit: {0} has come to the village!", {player.role}};
//     player.Send(net::CSBroadcastNotifyRes{.Msg = news.In(player.language)});
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace server {

struct HttpQuestion;

struct Words {
    std::string text;
    std::vector<std::string> places = {};

    // A ResLanguageType. What is not translated stays English.
    std::string In(std::int32_t language) const;
    // For a web page: in the language that its reader asks for.
    std::string In(const HttpQuestion& question) const;
};

// What somebody wrote in one of the languages, in another one: a ResLanguageType, or "en", "zh". What is not known stays as
// it is.
std::string InOtherWords(const std::string& text, std::int32_t language);
std::string InOtherWords(const std::string& text, std::string_view language);

// What is said to several people: a villager's words in the language of each, a player's as they are.
class Said {
public:
    Said(Words words) : m_words(std::move(words)) {}
    Said(std::string typed) : m_words{std::move(typed)}, m_isTyped(true) {}
    std::string In(std::int32_t language) const { return m_isTyped ? m_words.text : m_words.In(language); }

private:
    Words m_words;
    bool m_isTyped = false;
};

}  // namespace server
