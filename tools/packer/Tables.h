// Tables and texts: all files of a table's name together make it, in every language that somebody wrote words for.
#pragma once
#include <functional>
#include <map>
#include <set>

#include "Package.h"
#include "Sounds.h"
#include "Sources.h"
#include "resources/TableCompiler.h"

namespace packer {

class Tables {
public:
    Tables(const Sources& sources, const std::vector<SoundRow>& sounds);

    // A text that a template shows: it has to exist, and is packed so that it can be read early, too.
    void Want(std::uint32_t text, std::string_view file, int line);
    void Pack(Package& package) const;

    // Calls for each cell that names a picture, a sound, a model or a scene: with the column's last part and the name.
    using Asked = std::function<void(std::string_view field, const std::string& name, const std::string& file, int line)>;
    void ForNames(const Asked& asked) const;

private:
    struct Text {
        std::string file;
        int line;
        std::string arguments;
        std::map<std::string, std::string> content;  // by language
    };
    using Texts = std::map<std::uint32_t, Text>;

    void ReadTexts(const SourceFile& file, Texts& texts);
    void ReadWords(const SourceFile& file);
    TableSource TextRows(const Texts& texts, const std::string& language) const;
    std::vector<TableSource> Translate(std::vector<TableSource> table, const std::string& language) const;
    using Rows = std::function<std::vector<TableSource>(const std::string& language)>;
    void Pack(Package& package, const ProtoBase::Record& type, bool builtin, const Rows& rows) const;

    std::map<std::string, std::vector<TableSource>> m_tables;
    Texts m_texts, m_startupTexts;
    std::set<std::uint32_t> m_wanted;
    std::set<std::string> m_languages;
    std::map<std::string, std::map<std::string, std::string>> m_words;  // by language, then by the English word
};

}  // namespace packer
