// The season with its divisions, rankings, medals, and the credit score's history.
#include <algorithm>
#include <deque>
#include <map>
#include <set>

#include "login/FuncOpenMgr.h"
#include "login/PlayerLevelConfigMgr.h"
#include "protocol/Division.h"
#include "protocol/Likes.h"
#include "protocol/Ranking.h"
#include "protocol/RoomLogin.h"
#include "resources/CreditConfigMgr.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Career.h"
#include "server/Divisions.h"
#include "server/Esteem.h"
#include "server/Features.h"
#include "server/Greeting.h"
#include "server/Hourly.h"
#include "server/MailBox.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Tally.h"
#include "server/Villagers.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// ---- divisions

void Award(CSDivisionAwardCfgEntry& division, std::int32_t type, std::int32_t item, std::int32_t count) {
    // Appends to the division's list and raises its count. Gold and diamonds are told apart by
    // type and carry item 0.
    CSBootyAwardList& awards = division.BootyAwardList;
    awards.AwardItem[static_cast<std::size_t>(awards.AwardItemCnt++)] = {.AwardItemType = type, .AwardItemID = item, .AwardItemCnt = count};
}

// Seasons have no stored beginning: they are the 30 days long stretches since the epoch, so their
// number is the time divided by this.
constexpr std::uint32_t kHour = 3600, kDay = 24 * kHour, kSeason = 30 * kDay;
constexpr std::int32_t kDivisions = Division::kLast;

// Builds the whole table anew on each call. The language matters for the names only; who needs
// just the numbers of stars can leave it out.
CSNotifySeasonAwardCfg Season(std::int32_t language = 0) {
    constexpr const char* kNames[] = {"Clay", "Wood", "Copper", "Silver", "Gold", "Moonstone"};
    constexpr const char* kSteps[] = {"III", "II", "I"};
    constexpr std::int32_t kRenameCard = 1001, kWolfCard = 1002;
    // The end is the next full multiple of a season: at 1000000000 the season is number 385, and
    // it ends at 386 * 2592000 = 1000512000.
    CSNotifySeasonAwardCfg season{.DivisionCfgCnt = kDivisions, .EndTime = (World::Now() / kSeason + 1) * kSeason, .EndDayTime = kDay};
    for (std::int32_t id = 1; id <= kDivisions; ++id) {
        // Three divisions share a name. Division 8 has rank 2 and step 1, so it is Copper II with
        // the icon division_3. There are six names, so no division may be above 18.
        const std::int32_t rank = (id - 1) / 3;
        CSDivisionAwardCfgEntry& division = season.DivisionCfgList[static_cast<std::size_t>(id - 1)];
        division.DivisionID = static_cast<std::uint32_t>(id);
        division.StarNum = Division::StarsIn(id);
        division.Icon = "division_" + std::to_string(rank + 1);
        division.DivisionName = Words{kNames[rank]}.In(language);
        // The highest division has no steps, so it goes without one.
        if (id < kDivisions) division.MinName = kSteps[(id - 1) % 3];
        // The rewards add up as the divisions rise. Division 14 gets 1400 gold, 70 diamonds, one
        // rename card and, with rank 4, one wolf card; division 16 has rank 5 and gets two of the
        // latter.
        Award(division, BOOTY_ITEM_TYPE_GOLD, 0, 100 * id);
        if (id > 3) Award(division, BOOTY_ITEM_TYPE_DIAMOND, 0, 5 * id);
        if (id > 6) Award(division, BOOTY_ITEM_TYPE_ITEM, kRenameCard, 1);
        if (id > 12) Award(division, BOOTY_ITEM_TYPE_ITEM, kWolfCard, rank - 3);
    }
    return season;
}

void TellSeason(Player& player) {
    const CSRoleBaseData& role = RoleOf(player);
    player.Send(CSNotifySeasonAwardData{.Star = role.Star, .DivisionID = role.DivisionID, .BestDivisionID = role.BestDivisionID});
}
// The table goes first, then the player's own place in it.
Greeting season([](Player& player) {
    player.Send(Season(player.language));
    TellSeason(player);
});

struct Seasons {
    std::uint32_t last = 0;  // that the player has seen
};
// This is saved so that a season which ends while the player is away is still noticed when he
// returns.
const Lasting savedSeason(
    "season", [](Player& player) { return engine::Json(player.Of<Seasons>().last); },
    [](Player& player, const engine::Json& saved) { player.Of<Seasons>().last = static_cast<std::uint32_t>(saved.AsInteger()); });

// The rewards of a season come by mail as soon as it is over, or when the player is back.
Hourly seasonEnd([](Player& player) {
    // The new number is stored at once, so a season is rewarded only once. A player without an
    // earlier number has just begun and gets nothing. After several missed seasons there is one
    // mail, not one for each.
    const std::uint32_t now = World::Now() / kSeason, before = std::exchange(player.Of<Seasons>().last, now);
    if (before == 0 || before >= now) return;
    const CSNotifySeasonAwardCfg season = Season(player.language);
    // A role that has no division yet counts as the first one. Divisions start at 1 and the list
    // at 0.
    const auto division = static_cast<std::size_t>(std::clamp(RoleOf(player).DivisionID, 1, season.DivisionCfgCnt) - 1);
    SendMail(player, "Your season reward", "The season is over. This is what your division has earned you.", season.DivisionCfgList[division].BootyAwardList);
    // The end of the season has moved, so the player needs the table again.
    player.Send(season);
});

// ---- rankings of the players and the villagers

struct WonStars {
    // FinishMatch adds 1 for a star won and takes 1 for a star lost, so a period's sum can be
    // negative.
    Tally byDay;
};
const Lasting savedStars(
    "wonStars", [](Player& player) { return player.Of<WonStars>().byDay.Save(); },
    [](Player& player, const engine::Json& saved) { player.Of<WonStars>().byDay.Load(saved); });

// The pairs are compared by their first number, and the second decides between equals. What is
// shown need not be what they stand by: for all time, stars rank by the total while the period's
// stars are shown.
struct Ranked {
    CSRoleBaseShowData card;
    std::int32_t shown;                              // charm, or stars won and lost in the period
    std::pair<std::int32_t, std::int32_t> score{};   // by which they stand
    std::pair<std::int32_t, std::int32_t> before{};  // of all time: yesterday's
    std::int32_t climbed = 0;                        // so many places since yesterday
};

std::int32_t StarsWonIn(World& world, std::uint32_t uin, std::int32_t period) {
    constexpr std::uint32_t kWeek = 7;
    if (Player* player = world.Find(uin)) return player->Of<WonStars>().byDay.In(period);
    const std::uint32_t today = World::Today(), last = period == RANK_SUBTYPE_YESTERDAY ? today - 1 : today;
    // A villager's stars are known as a total for each day, so a period is the difference of two
    // totals. If today is day 100, today's is day 100 less day 99, yesterday's is 99 less 98, and
    // any other period is 100 less 93.
    return VillagerStars(uin, last) - VillagerStars(uin, period == RANK_SUBTYPE_TODAY || period == RANK_SUBTYPE_YESTERDAY ? last - 1 : last - kWeek);
}

Ranked Rank(World& world, const CSRoleBaseShowData& card, std::int32_t type, std::int32_t period) {
    const bool isCharm = type == RANKID_PLAYER_CHARM;
    const auto shown = isCharm ? static_cast<std::int32_t>(CharmIn(world, card.Uin, period)) : StarsWonIn(world, card.Uin, period);
    // For stars, the total turns division and stars into a single number, so that players of
    // different divisions can be compared.
    const std::int32_t all = isCharm ? shown : Division{card.DivisionID, card.Star}.Total();
    // Without a place of yesterday, before stays the same for everybody. The stable sort in
    // Ranking then changes nothing, and nobody has climbed or fallen.
    if (period != RANK_SUBTYPE_TOP) return {.card = card, .shown = shown, .score = {shown, all}};
    const auto today = isCharm ? static_cast<std::int32_t>(CharmIn(world, card.Uin, RANK_SUBTYPE_TODAY)) : StarsWonIn(world, card.Uin, RANK_SUBTYPE_TODAY);
    // Yesterday's total is today's without what the day has brought: 30 in all with 2 won today
    // were 28.
    return {.card = card, .shown = shown, .score = {all, card.DivisionID}, .before = {all - today, card.DivisionID}};
}

// Villagers are listed in any case, players only once they have something to show. The places are
// settled twice, by today's and by yesterday's score, and the difference is how far somebody has
// climbed.
std::vector<Ranked> Ranking(World& world, std::int32_t type, std::int32_t period) {
    std::vector<Ranked> ranking;
    for (const CSRoleBaseShowData& villager : Villagers()) ranking.push_back(Rank(world, villager, type, period));
    for (const auto& player : world.Players()) {
        const Ranked ranked = Rank(world, PublicCard(*player), type, period);
        if (type == RANKID_PLAYER_CHARM ? ranked.shown > 0 : ranked.card.Star > 0 || ranked.card.DivisionID > 1) ranking.push_back(ranked);
    }
    // A stable sort keeps equals in the order in which they were added, so villagers stand before
    // players with the same score.
    std::ranges::stable_sort(ranking, std::greater(), &Ranked::score);

    // These point into the ranking, which must not grow or be sorted again until the places are
    // compared.
    std::vector<Ranked*> yesterday;
    for (Ranked& ranked : ranking) yesterday.push_back(&ranked);
    std::ranges::stable_sort(yesterday, std::greater(), &Ranked::before);
    // The pointer's distance from the start is today's place. From index 4 yesterday to index 1
    // today is 3 places climbed; a fall comes out negative.
    for (std::size_t place = 0; place < yesterday.size(); ++place)
        yesterday[place]->climbed = static_cast<std::int32_t>(place) - static_cast<std::int32_t>(yesterday[place] - ranking.data());
    return ranking;
}

// Both records hold a player in the same way.
template <class Entry> void Fill(Entry& entry, const Ranked& ranked) {
    entry.BaseDataCnt = entry.SpecParamCnt = 1;
    entry.BaseDataList[0] = ranked.card;
    entry.SpecParam[0] = ranked.shown;
    constexpr std::uint8_t kSame = 0, kUp = 1, kDown = 2;
    entry.RankInfoData.RankStats = ranked.climbed == 0 ? kSame : ranked.climbed > 0 ? kUp : kDown;
    // Only the size of the change goes here, without its sign; the direction is in RankStats.
    // Three places lost are kDown and 3.
    entry.RankInfoData.StatsVal = entry.RankInfoData.AgoRanking = static_cast<std::uint16_t>(std::abs(ranked.climbed));
}

// Places are counted from 1. A player who is not in the ranking gets no place, but still his card,
// with 0 shown and no change.
CSGetPlayerSelfRankRes OwnPlace(Player& player, std::int32_t type, std::int32_t period, const std::vector<Ranked>& ranking) {
    CSGetPlayerSelfRankRes own{.RankTypeID = type, .RankSubType = period};
    const auto found = std::ranges::find(ranking, player.uin, [](const Ranked& ranked) { return ranked.card.Uin; });
    if (found != ranking.end()) own.SelfData.Ranking = static_cast<std::uint16_t>(found - ranking.begin() + 1);
    Fill(own.SelfData, found == ranking.end() ? Ranked{PublicCard(player), 0} : *found);
    return own;
}

Answer ranking([](Player& player, const CSGetPlayerRankReq& request, CSGetPlayerRankRes& reply) {
    // The ranking is made once and used for both answers. The list is cut to what was asked for
    // and what fits, while the player's own place is looked up in the whole, so he learns it even
    // far below the top.
    const std::vector<Ranked> ranking = Ranking(player.world, request.RankTypeID, request.RankSubType);
    for (const Ranked& ranked : ranking)
        if (reply.RankCnt < std::min<std::int32_t>(request.TopCnt, static_cast<std::int32_t>(reply.RankList.size())))
            Fill(reply.RankList[reply.RankCnt++], ranked);
    player.Send(OwnPlace(player, request.RankTypeID, request.RankSubType, ranking));
});

// ---- medals and credit

Answer medals([](Player& player, const CSMedalDataReq&, CSMedalDataRes& reply) {
    const CSRoleBaseData& role = RoleOf(player);
    // This marks the full list; TellNewMedals sends the same message without the mark, with only
    // the medals that changed.
    reply.IsAll = 1;
    for (std::size_t i = 0; i < role.MedalCnt; ++i)
        reply.MedalList[static_cast<std::size_t>(reply.MedalNum++)] = {role.MedalList[i].MedalID, role.MedalList[i].Star, role.MedalList[i].ActiveNum};
});

struct Credit {
    std::deque<CSCreditRecordEntry> records;  // the latest first
    std::uint32_t day = 0, wonBack = 0;       // in that day
    std::uint32_t since = 0;                  // the last hour that brought some back
};
const Lasting savedCredit(
    "credit",
    [](Player& player) {
        const Credit& credit = player.Of<Credit>();
        engine::Json saved;
        saved.Set("records", SaveList(credit.records));
        saved.Set("day", credit.day);
        saved.Set("wonBack", credit.wonBack);
        saved.Set("since", credit.since);
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        // The assignment below clears the records, so these are loaded after it.
        const auto number = [&](const char* name) { return static_cast<std::uint32_t>(saved.Integer(name)); };
        Credit& credit = player.Of<Credit>();
        credit = {.day = number("day"), .wonBack = number("wonBack"), .since = number("since")};
        LoadList(saved["records"], credit.records);
    });

std::int32_t CreditParam(ResDef::CreditFuncType type) { return static_cast<std::int32_t>(CreditConfigMgr::Instance().GetParamByFuncType(type)); }

void TellCredit(Player& player) {
    const Credit& credit = player.Of<Credit>();
    // The amount won back belongs to the day stored with it. On a later day it counts as 0, even
    // if no change has reset it yet.
    player.Send(CSNotifyCreditData{.Credit = RoleOf(player).Credit, .TodayRecoverCredit = credit.day == World::Today() ? credit.wonBack : 0});
}

// What is won back has a limit each day. Days away have theirs, too.
void ChangeCredit(Player& player, std::int32_t change, const char* reason, std::int32_t daysAway = 0) {
    // Gains are limited by day, losses only by the lowest credit there is. If nothing changes in
    // the end, nothing is recorded or told.
    Credit& credit = player.Of<Credit>();
    CSRoleBaseData& role = RoleOf(player);
    // The first change of a new day clears what was won back, before the limit below looks at it.
    if (const std::uint32_t today = World::Today(); std::exchange(credit.day, today) != today) credit.wonBack = 0;
    const std::int32_t each = CreditParam(ResDef::CREDIT_FUNC_RECOVER_PER_REASON), earlier = each * daysAway;
    // With a limit of 5 a day, 3 won back today and two days away, 5 + 10 - 3 = 12 can be gained
    // at most.
    if (change > 0) change = std::min(change, each + earlier - static_cast<std::int32_t>(credit.wonBack));
    const std::int32_t before = role.Credit;
    role.Credit = std::clamp(before + change, CreditParam(ResDef::CREDIT_FUNC_MIN_CREDIT), CreditParam(ResDef::CREDIT_FUNC_MAX_CREDIT));
    if (role.Credit == before) return;
    // Of those 12, the 10 for the days away do not count for today, so 2 are added and today's 5
    // are reached. A loss adds 0 and does not give back any of the day's allowance.
    credit.wonBack += static_cast<std::uint32_t>(std::max(role.Credit - before - earlier, 0));
    credit.records.push_front({.AddTime = World::Now(), .CreditDiff = role.Credit - before, .ReasonDesc = reason});
    // One place stays free, because creditHistory adds the entry of the beginning after these.
    if (credit.records.size() > CSGetCreditRecordRes().RecordList.size() - 1) credit.records.pop_back();
    TellCredit(player);
}

// Without it the play buttons refuse.
Hourly credit([](Player& player) {
    Credit& credit = player.Of<Credit>();
    // Without a stored time this is the first run: the clock starts now and nothing is healed for
    // the time before.
    const std::uint32_t hours = credit.since ? (World::Now() - credit.since) / kHour : 0;
    // The clock moves by whole hours only, so the rest is kept: after 2 hours and 40 minutes it
    // gives two hours, and the 40 minutes count toward the next.
    credit.since = credit.since ? credit.since + hours * kHour : World::Now();
    if (hours > 0) {
        const auto away = static_cast<std::int32_t>(hours);
        // Whole days away raise the limit: 50 hours are two days.
        ChangeCredit(player, away * CreditParam(ResDef::CREDIT_FUNC_RECOVER_PER_HOUR), "Time heals", away / 24);
    }
    // Sent on every run, as ChangeCredit says nothing when the credit stays the same.
    TellCredit(player);
});

Answer creditHistory([](Player& player, const CSGetCreditRecordReq&, CSGetCreditRecordRes& reply) {
    const CSRoleBaseData& role = RoleOf(player);
    for (const CSCreditRecordEntry& record : player.Of<Credit>().records) reply.RecordList[reply.RecordCnt++] = record;
    // The beginning is not stored but made from the time the role was created. The records are
    // newest first, so it belongs at the end.
    reply.RecordList[reply.RecordCnt++] = {
        .AddTime = role.CreateTime, .CreditDiff = CreditParam(ResDef::CREDIT_FUNC_MAX_CREDIT), .ReasonDesc = "Everybody starts trusted"};
    // Reasons are stored untranslated and put into the reader's language here, after the last
    // entry was added, so that it is translated, too.
    for (CSCreditRecordEntry& record : reply.UsedRecordList()) record.ReasonDesc = Words{record.ReasonDesc}.In(player.language);
});

// Of a match's type, its row in the table: normal, ranked, custom.
ResDef::CreditFuncType ByMatch(ResDef::CreditFuncType normal, std::int32_t matchType) {
    // This relies on the ranked and custom values following directly after the normal one, for
    // what leaving costs as well as for what finishing brings. Other types of match count as
    // normal.
    return static_cast<ResDef::CreditFuncType>(normal + (matchType == MatchTypeRank ? 1 : matchType == MatchTypeCustom ? 2 : 0));
}

// ---- what a level opens

void FillFunctions(Player& player, CSGuideFuncOpenedRes& open) {
    // Lists everything open at the current level and not only what is new. Functions that the
    // world has closed are left out, whatever the level.
    const std::set<std::uint32_t>& closed = player.world.Of<Features>().closed;
    for (const auto& function : FuncOpenCfgMgr::Instance().GetAllFuncOpenCfgs())
        if (function->OpenLevel <= RoleOf(player).Level && !closed.contains(function->FuncID))
            open.FuncOpenedList[static_cast<std::size_t>(open.FuncOpenedCnt++)] = function->FuncID;
}
Answer openFunctions([](Player& player, const CSGuideFuncOpenedReq&, CSGuideFuncOpenedRes& reply) { FillFunctions(player, reply); });

// ---- what a match earns

struct LastMatch {
    // The day of the last finished match, 0 before the first. It decides whether a match is the
    // first of the day.
    std::uint32_t day = 0;
};
const Lasting savedLastMatch(
    "lastMatch", [](Player& player) { return engine::Json(player.Of<LastMatch>().day); },
    [](Player& player, const engine::Json& saved) { player.Of<LastMatch>().day = static_cast<std::uint32_t>(saved.AsInteger()); });

void Count(CSRoleBaseData& role, const MatchResult& result) {
    const auto end = role.MatchTypeData.begin() + role.MatchTypeCount;
    const auto entry = std::find_if(role.MatchTypeData.begin(), end, [&](const auto& matches) { return matches.MatchType == result.matchType; });
    // The new entry is written to the first unused place, which is just where the iterator for the
    // end points. So entry is valid below in both cases.
    if (entry == end) role.MatchTypeData[role.MatchTypeCount++] = {.MatchType = result.matchType};
    ++entry->BattleNum;
    ++(result.isWolf ? entry->WolfNum : entry->CivilianNum);
    // A win adds 1 and a loss 0.
    entry->BattleWinNum += result.hasWon;
    (result.isWolf ? entry->WolfWinNum : entry->CivilianWinNum) += result.hasWon;
}

// A match moves the role by one star. Divisions and stars form one ladder: the step above a full
// division is the next one with 1 star, and the step below one without stars is the last but one
// star of the division beneath.
void Promote(CSRoleBaseData& role, bool hasWon) {
    const CSNotifySeasonAwardCfg season = Season();
    const auto stars = [&](std::int32_t division) { return season.DivisionCfgList[static_cast<std::size_t>(division - 1)].StarNum; };
    role.DivisionID = std::max(role.DivisionID, 1);
    // The star is added within the condition, so each win counts. With 3 stars to a division, the
    // fourth leads to the next one with 1 star. In the highest division the stars just go on
    // growing.
    if (hasWon && ++role.Star > stars(role.DivisionID) && role.DivisionID < season.DivisionCfgCnt) {
        ++role.DivisionID;
        role.Star = 1;
    } else if (!hasWon && role.Star > 0) {
        --role.Star;
    } else if (!hasWon && role.DivisionID > 1) {
        // Down from no stars into a division of 3 leaves 2. In the first division without stars, a
        // loss changes nothing.
        role.Star = stars(--role.DivisionID) - 1;
    }
    // The division decides first, and the stars only between equal ones.
    if (std::pair(role.DivisionID, role.Star) > std::pair(role.BestDivisionID, role.BestStar)) {
        role.BestDivisionID = role.DivisionID;
        role.BestStar = role.Star;
    }
}

// By medal. Those without a star yet stand here only.
struct Deeds {
    // Counts begin with the first deed, before the role lists the medal, so they must be saved
    // apart from the role.
    std::map<std::uint32_t, std::uint32_t> counts;
    std::set<std::uint32_t> untold;  // medals whose new star the player has not heard of: he was away
};
const Lasting savedDeeds(
    "deeds",
    [](Player& player) {
        engine::Json saved{engine::Json::Items()};
        for (const auto& [medal, count] : player.Of<Deeds>().counts) {
            engine::Json entry;
            entry.Set("medal", medal);
            entry.Set("count", count);
            saved.Add(std::move(entry));
        }
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        for (const engine::Json& entry : saved.AsArray())
            player.Of<Deeds>().counts[static_cast<std::uint32_t>(entry.Integer("medal"))] = static_cast<std::uint32_t>(entry.Integer("count"));
    });

const Lasting savedNews(
    "newMedals", [](Player& player) { return SaveList(player.Of<Deeds>().untold); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Deeds>().untold); });

void TellNewMedals(Player& player) {
    const CSRoleBaseData& role = RoleOf(player);
    std::set<std::uint32_t>& untold = player.Of<Deeds>().untold;
    // While the player is not in the lobby the news is kept, and it is saved, too. The greeting
    // calls this again when he comes.
    if (untold.empty() || player.lobby.expired()) return;
    CSMedalDataRes news;
    for (std::size_t i = 0; i < role.MedalCnt; ++i)
        if (untold.contains(role.MedalList[i].MedalID))
            news.MedalList[static_cast<std::size_t>(news.MedalNum++)] = {role.MedalList[i].MedalID, role.MedalList[i].Star, role.MedalList[i].ActiveNum};
    untold.clear();
    player.Send(news);
}
Greeting newMedals(TellNewMedals);

// The first star comes with what the medal's text asks for, the next ones with five and ten times as much. Of friends there
// are no more than villagers, when nobody else plays.
std::uint32_t StarsFor(Medal medal, std::uint32_t count) {
    // The rows follow the values of Medal, which start at 1, so a new medal needs its row in the
    // same order. The stars are the number of limits reached: 60 against 10, 50 and 100 gives two.
    constexpr std::uint32_t kNeeded[][3] = {{1, 5, 10}, {10, 50, 100}, {100, 500, 1000}, {50, 250, 500}, {10, 50, 100}, {10, 11, 12}};
    return static_cast<std::uint32_t>(
        std::ranges::count_if(kNeeded[static_cast<std::size_t>(medal) - 1], [=](std::uint32_t needed) { return count >= needed; }));
}

}  // namespace

// Adds to the counts and updates the role's medals. A medal enters the role's list with its first
// star; until then only Deeds knows of it.
void CountDeeds(Player& player, std::initializer_list<std::pair<Medal, std::int32_t>> deeds) {
    CSRoleBaseData& role = RoleOf(player);
    for (const auto& [medal, number] : deeds) {
        const auto id = static_cast<std::uint32_t>(medal);
        const auto end = role.MedalList.begin() + role.MedalCnt;
        auto entry = std::ranges::find(role.MedalList.begin(), end, id, &CSMedalsEntry::MedalID);
        std::uint32_t& count = player.Of<Deeds>().counts[id];
        // The role may hold a higher number than the count, and progress must not go backwards.
        if (entry != end) count = std::max(count, entry->ActiveNum);
        count += static_cast<std::uint32_t>(number);
        const std::uint32_t stars = StarsFor(medal, count);
        // Nothing done changes nothing, and a medal without a star is not listed yet. From 9 to 10
        // with a limit of 10, the medal passes here for the first time.
        if (number <= 0 || (stars == 0 && entry == end)) continue;
        // As in Count, the new entry lands where the end was, so entry points to it from here on.
        if (entry == end) role.MedalList[role.MedalCnt++] = {.MedalID = id};
        entry->ActiveNum = count;
        // The progress is written in any case, but only a new star is news.
        if (stars <= entry->Star) continue;
        entry->Star = static_cast<decltype(entry->Star)>(stars);
        player.Of<Deeds>().untold.insert(id);
    }
    TellNewMedals(player);
}

// Makes up a villager's history from his uin and his stars, so nothing of it is stored. The parts
// must agree with each other: the matches follow from the best division, and the medals from the
// matches.
void GivePast(const CSRoleBaseShowData& villager, CSRoleBaseData& role) {
    std::int32_t most = 0;
    for (std::uint32_t day = 0; day < Villagers().size(); ++day) most = std::max(most, VillagerStars(villager.Uin, day));
    const Division best = Division::With(most);
    role.BestDivisionID = best.id;
    role.BestStar = best.star;
    // Talent is 0 to 4 and adds a few matches and some hundredths to the share won.
    const std::int32_t division = best.id, talent = static_cast<std::int32_t>(villager.Uin % 5);
    role.Exp = villager.Uin % 20 * 20;
    std::int32_t played = 0, won = 0, wonAsWolf = 0;
    for (const auto& [type, each] : {std::pair(MatchTypeMatch, 9), std::pair(MatchTypeRank, 25)}) {  // so many for each division
        // With division 4 and talent 2, the first type has 9 * 4 + 2 = 38 matches, 9 of them as a
        // wolf. Of the 29 others 60 in a hundred are won, which is 17, and of the 9 wolf matches
        // 54 in a hundred, which is 4: 21 in all.
        const std::int32_t matches = each * division + talent, asWolf = matches / 4, others = matches - asWolf;
        CSRoleBaseMatchDataEntry& entry = role.MatchTypeData[role.MatchTypeCount++];
        entry = {.MatchType = type,
                 .BattleNum = matches,
                 .CivilianNum = others,
                 .CivilianWinNum = others * (58 + talent) / 100,
                 .WolfNum = asWolf,
                 .WolfWinNum = asWolf * (50 + 2 * talent) / 100};
        // The sum is taken from its parts, so rounding cannot make them disagree.
        entry.BattleWinNum = entry.CivilianWinNum + entry.WolfWinNum;
        played += matches;
        won += entry.BattleWinNum;
        wonAsWolf += entry.WolfWinNum;
    }
    const std::pair<Medal, std::int32_t> deeds[] = {{Medal::Winner, won},          {Medal::Voter, played / 3}, {Medal::Worker, 4 * played},
                                                    {Medal::Listener, 2 * played}, {Medal::Wolf, wonAsWolf},   {Medal::Friend, division / 2 + talent + 3}};
    // Medals that have not reached a star are left out, as CountDeeds does for players.
    for (const auto& [medal, count] : deeds)
        if (const std::uint32_t stars = StarsFor(medal, static_cast<std::uint32_t>(count)))
            role.MedalList[role.MedalCnt++] = {static_cast<std::uint32_t>(medal), stars, static_cast<std::uint32_t>(count)};
}

void LeaveMatchEarly(Player& player, std::int32_t matchType) {
    // The table holds what leaving costs as a positive number, hence the minus.
    ChangeCredit(player, -CreditParam(ByMatch(ResDef::CREDIT_FUNC_SUB_BY_MATCH_NORMAL, matchType)), "Left a match early");
}

// Somebody who played along likes the player; who has won gets a flower, too.
static void Thank(Player& player, bool hasWon) {
    constexpr double kLater = 15;  // back in the lobby
    constexpr std::uint32_t kDaisy = 1;
    // Without a last match, or without villagers in it, nobody is there to say thanks. The second
    // check also keeps the choice below from dividing by zero.
    const Room* match = player.world.Of<Rooms>().LastMatchOf(player.uin);
    if (!match) return;
    std::vector<std::uint32_t> villagers;
    for (const CSRoomPlayerEntry& member : match->Members())
        if (FindVillager(member.PlayerBaseData.Uin)) villagers.push_back(member.PlayerBaseData.Uin);
    if (villagers.empty()) return;
    const std::uint32_t chosen = villagers[World::Now() % villagers.size()];
    // Only the uin is kept for later, and the villager's card is looked up when the time has come.
    // The player is held by reference and must therefore still exist by then.
    player.world.After(kLater, [&player, chosen, hasWon] {
        Like(player.world, *FindVillager(chosen), player.uin);
        if (hasWon) SendGift(player.world, *FindVillager(chosen), player.uin, kDaisy, 1);
    });
}

// Books what the match has brought and returns it for display. The old division and stars are
// noted before Promote changes them, and the messages go out only after the role is complete.
CSBattleEndBootyNotify FinishMatch(Player& player, const MatchResult& result) {
    constexpr std::int32_t kExp = 60, kGold = 40;
    CSRoleBaseData& role = RoleOf(player);
    const std::uint32_t today = World::Today();
    const bool isFirstToday = std::exchange(player.Of<LastMatch>().day, today) != today;  // brings a fifth more
    // The first match of a day brings 12 experience and 8 gold on top. They are given apart from
    // the list, which names the usual 60 and 40, so the role gets 72 and 48.
    CSBattleEndBootyNotify earned{.AddExp = isFirstToday ? kExp / 5 : 0,
                                  .AddGold = isFirstToday ? kGold / 5 : 0,
                                  .BootyAwardList = {.AwardItemCnt = 2,
                                                     .AwardItem = {{{.AwardItemType = BOOTY_ITEM_TYPE_EXP, .AwardItemCnt = kExp},
                                                                    {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold}}}},
                                  .DivisionIdOld = role.DivisionID,
                                  .StarOld = role.Star,
                                  .IsWin = result.hasWon,
                                  .MatchType = result.matchType};
    role.Gold += kGold + earned.AddGold;
    role.Exp += kExp + earned.AddExp;
    const auto levelBefore = role.Level;
    // Experience counts within a level: 150 where 100 are needed leaves 50 on the next one. A
    // match may bring several levels. The loop ends at a level without settings or with nothing
    // needed.
    for (auto level = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfig(role.Level); level && level->Exp > 0 && role.Exp >= level->Exp;
         level = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfig(role.Level)) {
        role.Exp -= level->Exp;
        ++role.Level;
    }
    if (role.Level > levelBefore) {
        CSGuideFuncOpenedRes open;
        FillFunctions(player, open);
        player.Send(open);
    }
    Count(role, result);
    if (result.matchType == MatchTypeRank) {
        Promote(role, result.hasWon);
        // A loss at the very bottom takes no star and must not count as one, so the change is
        // looked at and not just the result.
        if (std::pair(role.DivisionID, role.Star) != std::pair(earned.DivisionIdOld, earned.StarOld)) player.Of<WonStars>().byDay.Add(result.hasWon ? 1 : -1);
    }
    earned.DivisionID = role.DivisionID;
    earned.Star = role.Star;
    // Winning counts as 1 or 0, and a medal with 0 is left as it is.
    CountDeeds(player, {{Medal::Winner, result.hasWon},
                        {Medal::Voter, result.rightVotes},
                        {Medal::Worker, result.tasks},
                        {Medal::Listener, result.meetings},
                        {Medal::Wolf, result.hasWon && result.isWolf}});
    // This is a gain and falls under the limit of the day, so after several matches it may bring
    // nothing.
    ChangeCredit(player, CreditParam(ByMatch(ResDef::CREDIT_FUNC_RECOVER_BY_MATCH_NORMAL, result.matchType)), "Played a match to its end");
    TellRole(player);
    TellSeason(player);
    // The room keeps its own copy of the card, which would otherwise still show the state before
    // the match.
    if (Room* room = player.world.Of<Rooms>().Of(player.uin)) room->Member(player.uin)->PlayerBaseData = PublicCard(player);  // told when its match ends
    Thank(player, result.hasWon);
    return earned;
}

}  // namespace server
