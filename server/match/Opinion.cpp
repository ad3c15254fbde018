/*
 * Finds out whom a player accuses (1) or defends (-1). Opinions folds the case, which the
 * lower-case patterns rely on, and cuts the text into sentences; IsMeant tells which players a
 * piece is about, and OpinionIn judges that piece as a whole.
 */
#include "server/match/Opinion.h"

#include <algorithm>

#include "engine/Pattern.h"
#include "engine/Text.h"

namespace server {

namespace {

// Words of languages with blanks between them count only where they stand alone.
constexpr const char* kNot =
    "\\b(not|never|isn'?t|wasn'?t|didn'?t|no (wolf|way)|bukan|tidak|jangan)\\b|不|没|沒|別|别|아니|않|ない|違|ちが|ไม่|(^| )не |không|đừng";
constexpr const char* kTrust =
    "\\b(with (me|us)|was with|together|good|innocent|safe|clean|clear|trust|villager|denganku|bersama(ku)?|baik|warga)\\b"
    "|[和跟]我|一起|好人|村民|清白|无辜|無辜|相信|같이|함께|착한|주민|시민|무고|一緒|村人|無実|味方|กับ(ฉัน|ผม)|ด้วยกัน|คนดี|ชาวบ้าน|บริสุทธิ์"
    "|со мной|вместе|хорош|мирн|житель|невинов|(với|cùng) (mình|tôi)|tốt|dân làng|vô tội";

constexpr const char* kWolf = "wolf|wolves|狼|늑대|serigala|หมาป่า|волк|sói";

// Where somebody was, and what he did there.
constexpr const char* kSeen =
    "\\b(saw|seen|see|met|was (at|in|near|by)|lihat|melihat|bertemu|di)\\b|在|看[见見到]|[见見]到|봤|보았|있었|에서|[をで]見|にい(た|まし)"
    "|เห็น|เจอ|อยู่(ที่|ใน)|видел|заметил|встрети|был[аи]? (в|на|у|возле) |thấy|gặp|(^| )ở ";
constexpr const char* kDeed =
    "kill|struck|strike|knock|burrow|\\b(lie[sd]?|lying|liar|vote)\\b|[杀殺]|[说說撒]谎|說謊|撒謊|投|洞|죽|때[려렸]|거짓|투표|땅굴|倒し|襲|嘘|抜け穴"
    "|bunuh|pukul|bohong|lubang|pilih|ฆ่า|โกหก|โหวต|โพรง|уби|удари|вр[её]т|лж[её]т|голос|нор[аеуы]|giết|đánh|nói dối|bỏ phiếu|hang";

bool Holds(std::string_view text, const std::string& pattern) { return engine::Pattern(pattern).Matches(text); }
// "Not good" accuses, "not the wolf" does not. "I saw her at the barn" does neither.
int OpinionIn(std::string_view text) {
    const bool isWolf = Holds(text, kWolf), isTrusted = !isWolf && Holds(text, kTrust);
    if (!isWolf && !isTrusted && Holds(text, kSeen) && !Holds(text, kDeed)) return 0;
    // "Good" gives -1 and "not good" 1; "wolf" gives 1 and "not the wolf" -1. With neither word,
    // naming somebody accuses him, and a "not" turns it round.
    return Holds(text, kNot) != isTrusted ? -1 : 1;
}

// By his name, or by a number that points at him: "2", "no 2", "it was 2"; but two wolves are nobody.
bool IsMeant(const std::string& text, const Named& player) {
    const std::string name = engine::FoldCase(player.name), number = std::to_string(player.number);
    // "ann" is not meant by "anna". Only ASCII letters and digits count as part of a word, so a
    // name amid other scripts is still found.
    const auto isPart = [&](std::size_t at) { return at < text.size() && std::isalnum(static_cast<unsigned char>(text[at])); };
    for (std::size_t at = text.find(name); at != text.npos && !name.empty(); at = text.find(name, at + 1))
        if (!(at && isPart(at - 1)) && !isPart(at + name.size())) return true;
    return Holds(text, "^ *" + number + "[^0-9a-z]?$|(\\b(no|not|number|was|vote|player|trust) *|#|投|是)" + number + "([^0-9]|$)|(^|[^0-9])" + number + "号");
}

std::vector<std::string> Pieces(std::string text, std::initializer_list<std::string_view> ends) {
    // The mark stays on its piece, so Opinions can still tell a question by it.
    for (const std::string_view end : ends) text = engine::ReplaceAll(text, end, std::string(end) + "\n");
    return engine::Split(text, "\n");
}

}  // namespace

std::vector<int> Opinions(std::string_view text, const std::vector<Named>& players) {
    std::vector<int> said(players.size());
    const auto judge = [&](const std::string& part) {
        const int opinion = OpinionIn(part);
        // A later piece about the same player replaces the earlier opinion, even with 0.
        for (std::size_t i = 0; i < players.size(); ++i)
            if (IsMeant(part, players[i])) said[i] = opinion;
    };
    // Else "no. 2" would be cut at the dot, and the 2 would point at nobody.
    const std::string words = engine::ReplaceAll(engine::FoldCase(text), "no.", "no ");
    for (const std::string& sentence : Pieces(words, {".", "!", "?", "。", ";"})) {
        if (sentence.ends_with("?")) continue;
        // With one player the sentence stays whole, so "Tansy, not the wolf" keeps its "not". With
        // two, each part between commas is judged alone.
        if (std::ranges::count_if(players, [&](const Named& player) { return IsMeant(sentence, player); }) < 2) judge(sentence);
        else std::ranges::for_each(Pieces(sentence, {",", "、"}), judge);
    }
    return said;
}

}  // namespace server
