/*
 * Loads the text table once, on construction, and answers every lookup from memory. Missing rows
 * and wrong argument counts do not throw: the player sees an id or an unfilled text instead, so
 * that something is always there to show.
 */
#include "core/TextConfigMgr.h"

#include "core/BaseConfigInfo.h"
#include "engine/Pattern.h"
#include "protocol/Shared.h"
#include "resources/ResBinUtil.h"
#include "ui/LocalizationManager.h"

namespace {

// The colour that a text may give to a part of itself is not shown.
std::string WithoutColorIds(const std::string& text) {
    static const engine::Pattern colored("<cid=([0-9]*)>(.*?)</cid>");
    // Keeps only the inner text: "<cid=3>Hi</cid>" becomes "Hi". The match is the shortest
    // possible, so two coloured parts in one text are treated separately. Looking for the tag
    // first spares plain texts the pattern.
    return text.find("<cid=") == text.npos ? text : colored.Replace(text, "$2");
}

}  // namespace

TextConfigMgr::TextConfigMgr() {
    ResBinUtil::ReadResBinDict<std::int32_t, ResDef::TextConfig>(m_allText, [](const ResDef::TextConfig& row) { return row.ID; });
}

engine::Ref<const ResDef::TextConfig> TextConfigMgr::Find(std::int32_t id) const {
    const auto* row = m_allText.Find(id);
    return row ? *row : nullptr;
}

std::string TextConfigMgr::GetText(std::int32_t id) const {
    auto row = Find(id);
    return row ? WithoutColorIds(row->Content) : "id:" + std::to_string(id);
}

std::string TextConfigMgr::Fill(std::int32_t id, std::span<const std::string> arguments) const {
    std::string text = GetText(id);
    // GetText also returns something for a missing row, so the row is looked up again to tell the
    // cases apart and to read its argument count.
    auto row = Find(id);
    if (!row) return text;
    if (row->ArgNum != static_cast<std::int64_t>(arguments.size())) {
        DLogger::Error("invalid string arg num, strId[{0}] config num[{1}] input num[{2}]", id, row->ArgNum, arguments.size());
        return text;
    }
    // If formatting fails, the text is shown with its placeholders.
    return engine::TryFormat(text, arguments).value_or(text);
}

std::string TextConfigMgr::GetText(const net::ProtoResult& result) const {
    if (result.Ret == 0) return "";
    auto row = Find(result.Ret);
    if (!row) return engine::Format("Error msg not in textConf, id:{0}", result.Ret);
    if (row->ArgNum != result.ParamCnt) {
        DLogger::Error("invalid text [{0}] param count[{1}] server res param count[{2}]", row->ID, row->ArgNum, result.ParamCnt);
        return row->Content;
    }
    // Without parameters the text skips formatting, so braces in it stay as they are.
    if (result.ParamCnt == 0) return row->Content;
    return engine::TryFormat(row->Content, result.UsedParams()).value_or(row->Content);
}

// Puts together the word for the tens, the word for ten and the word for the ones: 7 is one word,
// 15 is "ten five", 20 is "two ten", and 42 is "four ten two".
std::string TextConfigMgr::NumberToChinese(std::int32_t number) const {
    if (number < 10) return OneNumToChinese(number);
    std::string tens = number < 20 ? "" : OneNumToChinese(number / 10);  // ten alone, without "one" before it
    return tens + GetText(ID_LABEL_TEN) + (number % 10 ? OneNumToChinese(number % 10) : "");
}

std::string TextConfigMgr::NumToChineseLikeYear(std::int32_t num) const {
    std::string words;
    // Takes digits from the right and puts each in front, so 305 gives three, zero, five. For 0
    // the loop does not run and the result is empty.
    for (; num > 0; num /= 10) words = OneNumToChinese(num % 10) + words;
    return words;
}

std::string TextConfigMgr::GetThousandFormatStr(std::uint64_t val) const {
    if (val <= 100000) return std::to_string(val);
    // Cuts down rather than rounds: 129999 gives 12, shown as "120K" or as 12 in the text that
    // counts in ten thousands.
    std::uint64_t tenThousands = val / 10000;
    bool inThousands =
        LocalizationManager::Instance().CurrentLanguageType() == ResDef::RES_LANGUAGE_TYPE_EN || BaseConfigInfo::LocalAreaType == LocalAreaType::INDO;
    return inThousands ? std::to_string(tenThousands * 10) + "K" : GetText(ID_LABEL_COMM_MONEY_WAN, tenThousands);
}
