// The texts that the player sees, by id, in the current language.
#pragma once
#include <array>
#include <span>
#include <string>

#include "core/Singleton.h"
#include "core/TextDefine.h"
#include "engine/Format.h"
#include "resources/TableList.h"
#include "resources/Texts.h"
#include "resources/VyxDictionary.h"

namespace net {
struct ProtoResult;
}

class TextConfigMgr : public Singleton<TextConfigMgr> {
public:
    TextConfigMgr();

    // "id:20010001" when the table has no such text.
    std::string GetText(std::int32_t id) const;
    // With its placeholders filled. Unfilled, and an error in the log, when the text wants another number of arguments.
    template <class First, class... Rest> std::string GetText(std::int32_t id, const First& first, const Rest&... rest) const {
        using engine::ToText;
        const std::array texts{ToText(first), ToText(rest)...};
        return Fill(id, texts);
    }
    // What went wrong with a request; empty when nothing did.
    std::string GetText(const net::ProtoResult& result) const;

    // Numeral words, for numbers from 0 to 99.
    std::string NumberToChinese(std::int32_t number) const;
    // Each digit as a word, as years are read.
    std::string NumToChineseLikeYear(std::int32_t num) const;
    std::string OneNumToChinese(std::int32_t singleNum) const { return GetText(ID_LABEL_ZERO + singleNum); }
    // Short for large numbers: "120K".
    std::string GetThousandFormatStr(std::uint64_t val) const;

private:
    engine::Ref<const ResDef::TextConfig> Find(std::int32_t id) const;
    std::string Fill(std::int32_t id, std::span<const std::string> arguments) const;

    VyxDictionary<std::int32_t, engine::Ref<const ResDef::TextConfig>> m_allText;
};
