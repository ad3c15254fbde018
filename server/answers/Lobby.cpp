// What the lobby shows beside the player: the features that are switched on, the page with the news, and the marks of what
// the player has not looked at yet.
#include <set>

#include "protocol/Bag.h"
#include "protocol/Binding.h"
#include "resources/Progress.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/WebAnswer.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// ActivityCount serves as the write index and as the total, so after the loop it stands at 5. Each
// type is its own ActivityID too, which keeps the IDs distinct as long as the types are.
Greeting activities([](Player& player) {
    CSNotifyActivityOpenConfig open;  // for good: their times are 0
    for (std::int32_t type : {ResDef::ACTIVITY_TYPE_CHANNEL_GIFT, ResDef::ACTIVITY_TYPE_MASTER_RANKING, ResDef::ACTIVITY_TYPE_SHARE, ResDef::ACTIVITY_TYPE_H5,
                              ResDef::ACTIVITY_TYPE_CHARGE})
        open.ActivityList[static_cast<std::size_t>(open.ActivityCount++)] = {.ActivityID = type, .ActivityType = type};
    player.Send(open);
    // The address is on the loopback, so it opens only on the machine that runs the server. Its
    // path must stay equal to the one that news registers below.
    player.Send(CSH5Config{.Url = "http://127.0.0.1:" + std::to_string(player.world.webPort) + "/news"});
});

// No Player is at hand here, so the language is picked from the question itself.
WebAnswer news("/news", [](World&, const HttpQuestion& question) {
    return HttpAnswer{Words{"The lanterns are lit. Villagers join every party and every match of this practice server."}.In(question), 200,
                      "text/plain; charset=utf-8"};
});

// One set per player, reached through player.Of. The client's requests add and remove pairs, and
// the greeting sends what is left. Being a set, it holds a pair once however often it is recorded.
struct Marks {
    std::set<std::pair<std::int32_t, std::int32_t>> unseen;  // kind and number
};

// The pairs are flattened for saving: (2, 7) and (5, 1) become 2, 7, 5, 1. Kind must come before
// number both here and in the loader.
const Lasting saved(
    "marks",
    [](Player& player) {
        std::vector<std::int32_t> numbers;  // kind and number in turn
        for (const auto& [kind, number] : player.Of<Marks>().unseen) numbers.insert(numbers.end(), {kind, number});
        return SaveList(numbers);
    },
    [](Player& player, const engine::Json& saved) {
        std::vector<std::int32_t> numbers;
        LoadList(saved, numbers);
        // The test on i + 1 drops a last kind that has no number after it.
        for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) player.Of<Marks>().unseen.emplace(numbers[i], numbers[i + 1]);
    });

Greeting marks([](Player& player) {
    CSNotifyRedNodeData all;
    // The count doubles as the index, and nothing checks it here: the limit in record is what
    // keeps the set from outgrowing RedNodeList.
    for (const auto& [kind, number] : player.Of<Marks>().unseen) all.RedNodeList[static_cast<std::size_t>(all.RedNodeCount++)] = {kind, number};
    player.Send(all);
});
Answer record([](Player& player, const CSRecordRedNodeReq& request, CSRecordRedNodeRes&) {
    auto& unseen = player.Of<Marks>().unseen;
    // The limit is read from the message's own list, so it follows when that list changes size.
    // Once the set is full, a new mark is dropped without an error in the reply.
    if (unseen.size() < CSNotifyRedNodeData().RedNodeList.size()) unseen.emplace(request.RedNodeType, request.RedNodeParam);
});
Answer clear([](Player& player, const CSClearRedNodeReq& request, CSClearRedNodeRes&) {
    // Erasing a pair that is not there does nothing. A decoration is passed on below in that case
    // as well.
    player.Of<Marks>().unseen.erase({request.RedNodeType, request.RedNodeParam});
    if (request.RedNodeType == RedNodeTypeClickDecoration) LookAtDecoration(player, static_cast<std::uint32_t>(request.RedNodeParam));
});

}  // namespace
}  // namespace server
