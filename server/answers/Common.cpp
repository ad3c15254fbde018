// News for everybody, and the service that translates chat.
#include "engine/Json.h"
#include "protocol/Chat.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/WebAnswer.h"

namespace server {
namespace {

// It knows no languages: the text comes back with the name of the one that was wanted.
WebAnswer translation("/translate", [](World&, const HttpQuestion& question) {
    const auto asked = engine::Json::Parse(question.body);
    engine::Json translated, answer;
    translated.Set("text", (asked ? (*asked)[0].Text("Text") : "") + " (" + question.Param("to") + ")");
    answer.Set("translations", engine::Json::Items{translated});
    return HttpAnswer{engine::Json(engine::Json::Items{answer}).Write()};
});

// Passes over the top of the screen when the player has looked round.
const Greeting welcome([](Player& player) {
    constexpr double kLater = 30;
    constexpr std::int32_t kChinese = 1;
    player.world.After(kLater, [&player] {
        const net::CSRoleBaseShowData card = PublicCard(player);
        net::CSBroadcastNotifyRes news;
        news.Msg = card.Lang == kChinese ? "灯笼亮了，{0} 来到了村里！" : "The lanterns are lit: {0} has come to the village!";
        news.FormatMsg.ParamCnt = 1;
        news.FormatMsg.Params[0] = card.RoleName;
        player.Send(news);
    });
});

}  // namespace
}  // namespace server
