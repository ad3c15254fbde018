// The season with its divisions, rankings, medals, and the credit score's history.
#include <algorithm>
#include <map>

#include "login/PlayerLevelConfigMgr.h"
#include "protocol/Division.h"
#include "protocol/Likes.h"
#include "protocol/Ranking.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Career.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

// ---- divisions: clay, wood, copper, silver and gold in three steps each, and moonstone

void Award(CSDivisionAwardCfgEntry& division, std::int32_t type, std::int32_t item, std::int32_t count) {
    CSBootyAwardList& awards = division.BootyAwardList;
    awards.AwardItem[static_cast<std::size_t>(awards.AwardItemCnt++)] = {
        .AwardItemType = type, .AwardItemID = item, .AwardItemCnt = count};
}

CSNotifySeasonAwardCfg Season() {
    constexpr const char* kNames[] = {"Clay", "Wood", "Copper", "Silver", "Gold", "Moonstone"};
    constexpr const char* kSteps[] = {"III", "II", "I"};
    constexpr std::int32_t kDivisions = 16, kRenameCard = 1001, kWolfCard = 1002;
    constexpr std::uint32_t kDay = 86400, kSeason = 30 * kDay;
    CSNotifySeasonAwardCfg season{
        .DivisionCfgCnt = kDivisions, .EndTime = (World::Now() / kSeason + 1) * kSeason, .EndDayTime = kDay};
    for (std::int32_t id = 1; id <= kDivisions; ++id) {
        const std::int32_t rank = (id - 1) / 3;
        CSDivisionAwardCfgEntry& division = season.DivisionCfgList[static_cast<std::size_t>(id - 1)];
        division.DivisionID = static_cast<std::uint32_t>(id);
        division.StarNum = 3 + rank / 2;
        division.Icon = "division_" + std::to_string(rank + 1);
        division.DivisionName = kNames[rank];
        if (id < kDivisions) division.MinName = kSteps[(id - 1) % 3];
        Award(division, BOOTY_ITEM_TYPE_GOLD, 0, 100 * id);
        if (id > 3) Award(division, BOOTY_ITEM_TYPE_DIAMOND, 0, 5 * id);
        if (id > 6) Award(division, BOOTY_ITEM_TYPE_ITEM, kRenameCard, 1);
        if (id > 12) Award(division, BOOTY_ITEM_TYPE_ITEM, kWolfCard, rank - 3);
    }
    return season;
}

Greeting season([](Player& player) {
    const CSRoleBaseData& role = RoleOf(player);
    player.Send(Season());
    player.Send(CSNotifySeasonAwardData{
        .Star = role.Star, .DivisionID = role.DivisionID, .BestDivisionID = role.BestDivisionID});
});

// ---- rankings of the players and the villagers

struct Ranked {
    CSRoleBaseShowData card;
    std::int32_t score;  // by which they stand
    std::int32_t shown;  // charm, or stars won and lost in the period
};

std::vector<Ranked> Ranking(World& world, std::int32_t type, std::int32_t period) {
    std::vector<Ranked> ranking;
    const auto stars = [](const CSRoleBaseShowData& card) { return card.DivisionID * 100 + card.Star; };
    for (const CSRoleBaseShowData& villager : Villagers()) {
        const auto number = static_cast<std::int32_t>(villager.Uin % 100);
        const std::int32_t charm = 900 * (std::clamp(period, 0, 10) + 1) / number;
        ranking.push_back(type == RANKID_PLAYER_CHARM ? Ranked{villager, charm, charm}
                                                      : Ranked{villager, stars(villager), (13 - number) / (period == 0 ? 3 : 1)});
    }
    if (type == RANKID_PLAYER_STAR)
        for (const auto& player : world.Players())
            if (const CSRoleBaseShowData card = PublicCard(*player); card.Star > 0 || card.DivisionID > 1)
                ranking.push_back({card, stars(card), 0});
    std::ranges::stable_sort(ranking, std::greater(), &Ranked::score);
    return ranking;
}

// Both records hold a player in the same way.
template <class Entry>
void Fill(Entry& entry, const Ranked& ranked) {
    entry.BaseDataCnt = entry.SpecParamCnt = 1;
    entry.BaseDataList[0] = ranked.card;
    entry.SpecParam[0] = ranked.shown;
}

CSGetPlayerSelfRankRes OwnPlace(Player& player, std::int32_t type, std::int32_t period,
                                const std::vector<Ranked>& ranking) {
    CSGetPlayerSelfRankRes own{.RankTypeID = type, .RankSubType = period};
    const auto found = std::ranges::find(ranking, player.uin, [](const Ranked& ranked) { return ranked.card.Uin; });
    if (found != ranking.end()) own.SelfData.Ranking = static_cast<std::uint16_t>(found - ranking.begin() + 1);
    Fill(own.SelfData, found == ranking.end() ? Ranked{PublicCard(player), 0, 0} : *found);
    return own;
}

Answer ranking([](Player& player, const CSGetPlayerRankReq& request, CSGetPlayerRankRes& reply) {
    const std::vector<Ranked> ranking = Ranking(player.world, request.RankTypeID, request.RankSubType);
    for (const Ranked& ranked : ranking)
        if (reply.RankCnt < std::min<std::int32_t>(request.TopCnt, static_cast<std::int32_t>(reply.RankList.size())))
            Fill(reply.RankList[reply.RankCnt++], ranked);
    player.Send(OwnPlace(player, request.RankTypeID, request.RankSubType, ranking));
});

// ---- medals and credit

Answer medals([](Player& player, const CSMedalDataReq&, CSMedalDataRes& reply) {
    const CSRoleBaseData& role = RoleOf(player);
    reply.IsAll = 1;
    for (std::size_t i = 0; i < role.MedalCnt; ++i)
        reply.MedalList[static_cast<std::size_t>(reply.MedalNum++)] = {
            role.MedalList[i].MedalID, role.MedalList[i].Star, role.MedalList[i].ActiveNum};
});

Answer creditHistory([](Player& player, const CSGetCreditRecordReq&, CSGetCreditRecordRes& reply) {
    const CSRoleBaseData& role = RoleOf(player);
    reply.RecordCnt = 1;
    reply.RecordList[0] = {
        .AddTime = role.CreateTime, .CreditDiff = role.Credit, .ReasonDesc = "Everybody starts trusted"};
});

// ---- what a match earns

void Count(CSRoleBaseData& role, const MatchResult& result) {
    const auto end = role.MatchTypeData.begin() + role.MatchTypeCount;
    const auto entry = std::find_if(role.MatchTypeData.begin(), end, [&](const auto& matches) { return matches.MatchType == result.matchType; });
    if (entry == end) role.MatchTypeData[role.MatchTypeCount++] = {.MatchType = result.matchType};
    ++entry->BattleNum;
    ++(result.isWolf ? entry->WolfNum : entry->CivilianNum);
    entry->BattleWinNum += result.hasWon;
    (result.isWolf ? entry->WolfWinNum : entry->CivilianWinNum) += result.hasWon;
}

void Promote(CSRoleBaseData& role, bool hasWon) {
    const CSNotifySeasonAwardCfg season = Season();
    const auto stars = [&](std::int32_t division) { return season.DivisionCfgList[static_cast<std::size_t>(division - 1)].StarNum; };
    role.DivisionID = std::max(role.DivisionID, 1);
    if (hasWon && ++role.Star > stars(role.DivisionID) && role.DivisionID < season.DivisionCfgCnt) {
        ++role.DivisionID;
        role.Star = 1;
    } else if (!hasWon && role.Star > 0) {
        --role.Star;
    } else if (!hasWon && role.DivisionID > 1) {
        role.Star = stars(--role.DivisionID) - 1;
    }
    if (std::pair(role.DivisionID, role.Star) > std::pair(role.BestDivisionID, role.BestStar)) {
        role.BestDivisionID = role.DivisionID;
        role.BestStar = role.Star;
    }
}

// By medal. Those without a star yet stand here only.
struct Deeds {
    std::map<std::uint32_t, std::uint32_t> counts;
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

// The first star comes with what the medal's text asks for, the next ones with five and ten times as much.
std::uint32_t StarsFor(Medal medal, std::uint32_t count) {
    constexpr std::uint32_t kFirst[] = {1, 10, 100, 50, 10, 20};
    const std::uint32_t first = kFirst[static_cast<std::size_t>(medal) - 1];
    return (count >= first) + (count >= 5 * first) + (count >= 10 * first);
}

}  // namespace

void CountDeeds(Player& player, std::initializer_list<std::pair<Medal, std::int32_t>> deeds) {
    CSRoleBaseData& role = RoleOf(player);
    CSMedalDataRes won;
    for (const auto& [medal, number] : deeds) {
        const auto id = static_cast<std::uint32_t>(medal);
        const auto end = role.MedalList.begin() + role.MedalCnt;
        auto entry = std::ranges::find(role.MedalList.begin(), end, id, &CSMedalsEntry::MedalID);
        std::uint32_t& count = player.Of<Deeds>().counts[id];
        if (entry != end) count = std::max(count, entry->ActiveNum);
        count += static_cast<std::uint32_t>(number);
        const std::uint32_t stars = StarsFor(medal, count);
        if (number <= 0 || (stars == 0 && entry == end)) continue;
        if (entry == end) role.MedalList[role.MedalCnt++] = {.MedalID = id};
        entry->ActiveNum = count;
        if (stars <= entry->Star) continue;
        entry->Star = static_cast<decltype(entry->Star)>(stars);
        won.MedalList[static_cast<std::size_t>(won.MedalNum++)] = {entry->MedalID, entry->Star, entry->ActiveNum};
    }
    if (won.MedalNum) player.Send(won);
}

CSBattleEndBootyNotify FinishMatch(Player& player, const MatchResult& result) {
    constexpr std::int32_t kExp = 60, kGold = 40;
    CSRoleBaseData& role = RoleOf(player);
    CSBattleEndBootyNotify earned{.AddExp = kExp,
                                  .BootyAwardList = {.AwardItemCnt = 1,
                                                     .AwardItem = {{{.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold}}}},
                                  .DivisionIdOld = role.DivisionID,
                                  .StarOld = role.Star,
                                  .IsWin = result.hasWon,
                                  .MatchType = result.matchType};
    role.Gold += kGold;
    role.Exp += kExp;
    for (auto level = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfig(role.Level); level && level->Exp > 0 && role.Exp >= level->Exp;
         level = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfig(role.Level)) {
        role.Exp -= level->Exp;
        ++role.Level;
    }
    Count(role, result);
    if (result.matchType == MatchTypeRank) Promote(role, result.hasWon);
    earned.DivisionID = role.DivisionID;
    earned.Star = role.Star;
    CountDeeds(player, {{Medal::Winner, result.hasWon},
                        {Medal::Voter, result.rightVotes},
                        {Medal::Worker, result.tasks},
                        {Medal::Listener, result.meetings},
                        {Medal::Wolf, result.hasWon && result.isWolf}});
    TellRole(player);
    return earned;
}

}  // namespace server
