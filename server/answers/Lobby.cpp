// What the lobby shows beside the player: the features that are switched on, the page with the news, and the marks of what
// the player has not looked at yet.
#include <set>

#include "protocol/Bag.h"
#include "protocol/Binding.h"
#include "resources/Progress.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/WebAnswer.h"

namespace server {
namespace {

using namespace net;

Greeting activities([](Player& player) {
    CSNotifyActivityOpenConfig open;  // for good: their times are 0
    for (std::int32_t type : {ResDef::ACTIVITY_TYPE_CHANNEL_GIFT, ResDef::ACTIVITY_TYPE_SHARE, ResDef::ACTIVITY_TYPE_H5, ResDef::ACTIVITY_TYPE_CHARGE})
        open.ActivityList[static_cast<std::size_t>(open.ActivityCount++)] = {.ActivityID = type, .ActivityType = type};
    player.Send(open);
    player.Send(CSH5Config{.Url = "http://127.0.0.1:" + std::to_string(player.world.webPort) + "/news"});
});

WebAnswer news("/news", [](World&, const HttpQuestion&) {
    return HttpAnswer{"The lanterns are lit. Villagers join every party and every match of this practice server.", 200, "text/plain; charset=utf-8"};
});

struct Marks {
    std::set<std::pair<std::int32_t, std::int32_t>> unseen;  // kind and number
};

Greeting marks([](Player& player) {
    CSNotifyRedNodeData all;
    for (const auto& [kind, number] : player.Of<Marks>().unseen) all.RedNodeList[static_cast<std::size_t>(all.RedNodeCount++)] = {kind, number};
    player.Send(all);
});
Answer record([](Player& player, const CSRecordRedNodeReq& request, CSRecordRedNodeRes&) {
    auto& unseen = player.Of<Marks>().unseen;
    if (unseen.size() < CSNotifyRedNodeData().RedNodeList.size()) unseen.emplace(request.RedNodeType, request.RedNodeParam);
});
Answer clear([](Player& player, const CSClearRedNodeReq& request, CSClearRedNodeRes&) {
    player.Of<Marks>().unseen.erase({request.RedNodeType, request.RedNodeParam});
    if (request.RedNodeType == RedNodeTypeClickDecoration) LookAtDecoration(player, static_cast<std::uint32_t>(request.RedNodeParam));
});

}  // namespace
}  // namespace server
