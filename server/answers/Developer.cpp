// The commands of the developers' panel. Those that begin with "#" there come from a match.
#include <ctime>

#include "engine/Number.h"
#include "engine/Text.h"
#include "protocol/Account.h"
#include "protocol/Heads.h"
#include "resources/Items.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Hourly.h"
#include "server/PublicCard.h"
#include "server/Words.h"
#include "server/match/Match.h"

namespace server {
namespace {

using Params = std::vector<std::string>;

// A missing, unreadable or negative parameter counts as 0, so "addg -5" adds nothing and callers
// may turn the result into an unsigned number.
std::int32_t Number(const Params& params, std::size_t index) {
    std::int32_t number = 0;
    return index < params.size() && engine::ReadNumber(params[index], number) ? std::max(number, 0) : 0;
}

Words AddMoney(Player& player, std::int32_t currency, std::int32_t number) {
    constexpr std::uint32_t kMost = 2'000'000'000;
    if (currency != ResDef::CURRENCY_GOLD && currency != ResDef::CURRENCY_DIAMOND) return {"There is no such money here"};
    net::CSRoleBaseData& role = RoleOf(player);
    std::uint32_t& money = currency == ResDef::CURRENCY_GOLD ? role.Gold : role.Diamond;
    // The inner min stops at the cap: 1,999,999,990 + 100 gives 2,000,000,000. The outer max keeps
    // the command from lowering a balance that is above the cap already, and also from storing a
    // sum that has wrapped round to a small number.
    money = std::max(money, std::min(money + static_cast<std::uint32_t>(number), kMost));
    TellRole(player);
    return {"Done"};
}

Words ClearBag(Player& player) {
    // A copy on purpose: TakeGoods changes the real bag, and looping over that would shift the
    // entries under the index.
    const net::CSBagData bag = RoleDataOf(player).BagData;
    for (std::size_t i = 0; i < static_cast<std::size_t>(bag.ItemCnt); ++i) TakeGoods(player, bag.ItemData[i].ItemID, bag.ItemData[i].StackCnt);
    return {"Done"};
}

// As clocks on this machine show it.
constexpr const char* kTimeFormat = "%Y-%m-%d %H:%M:%S";

Words SeeTime() {
    const std::time_t now = World::Now();
    std::tm time{};
    localtime_r(&now, &time);
    char text[32];
    std::strftime(text, sizeof text, kTimeFormat, &time);
    return {text};
}

// Moves by a difference and not to a time. The clock is shared by the whole server, so the hourly
// look is run at once for each player with a lobby connection, not just for the one who gave the
// command.
Words MoveTime(const Player& player, std::int64_t seconds) {
    World::MoveTime(seconds);
    for (const auto& other : player.world.Players())
        if (!other->lobby.expired()) Hourly::Look(*other);
    return SeeTime();
}

// Without a time: the real one again.
Words SetTime(const Player& player, const Params& params) {
    // Takes back the whole shift: with the clock 7200 seconds ahead it moves by -7200.
    if (params.empty()) return MoveTime(player, -World::TimeMoved());
    std::tm time{};
    // A date alone means midnight, as in "2030-01-31 00:00:00".
    const std::string text = params[0] + " " + (params.size() > 1 ? params[1] : "00:00:00");
    const char* end = strptime(text.c_str(), kTimeFormat, &time);
    // Lets mktime find out whether summer time holds on that date. The zero from the
    // initialisation would claim that it does not, and summer dates could come out an hour off.
    time.tm_isdst = -1;
    // strptime gives null when the text does not fit, and otherwise the place where it stopped.
    // Anything left over there makes the time invalid too.
    const std::time_t wanted = end && !*end ? std::mktime(&time) : -1;
    // One test for unreadable texts, times before 1970 and times that do not fit into 32 signed
    // bits.
    if (wanted < 0 || wanted > INT32_MAX) return {"A time looks like this: 2030-01-31 18:00:00"};
    // World::Now includes earlier shifts, so the difference is right even when the clock has been
    // moved before.
    return MoveTime(player, wanted - static_cast<std::time_t>(World::Now()));
}

// The commands up to "nexthour" work without a match and return at once. The two below need one,
// and so does nothing else.
Words Run(Player& player, const std::string& command, const Params& params) {
    constexpr std::int64_t kHour = 3600;
    if (command == "addg") return AddMoney(player, ResDef::CURRENCY_GOLD, Number(params, 0));
    if (command == "addd") return AddMoney(player, ResDef::CURRENCY_DIAMOND, Number(params, 0));
    if (command == "addmoney") return AddMoney(player, Number(params, 0), Number(params, 1));
    if (command == "clearbag") return ClearBag(player);
    if (command == "seetime") return SeeTime();
    if (command == "settime") return SetTime(player, params);
    if (command == "nexthour") return MoveTime(player, kHour);
    Words answer{"The server does not know this command"};
    // Stays the answer when the match turns the command down or the code below is not run.
    if (command == "setlefttime" || command == "setwolf") answer = {"Not now"};
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        // A command that is neither of the two makes this condition false without touching the
        // match, so it keeps the answer that it is unknown.
        if (command == "setlefttime" ? match.SetTimeLeft(Number(params, 0)) : command == "setwolf" && match.ChooseWolf(avatar)) answer = {"Done"};
    });
    return answer;
}

const Answer command([](Player& player, const net::CSGMReq& request, net::CSGMRes& reply) {
    Params words;
    // Several spaces in a row would give empty words, and "addg  500" would then find its number
    // in the wrong place.
    for (const std::string& word : engine::Split(request.input, " "))
        if (!word.empty()) words.push_back(word);
    Words answer{"Commands for developers are off. Start the game with --developer."};
    // The first word is the command and the rest are its parameters. Nothing is run unless the
    // world is in developer mode.
    if (player.world.developer && !words.empty()) answer = Run(player, words[0], Params(words.begin() + 1, words.end()));
    reply.msg = answer.In(player.language);
});

}  // namespace
}  // namespace server
