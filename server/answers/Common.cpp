// News for everybody, and the service that translates chat.
#include <utility>

#include "engine/Json.h"
#include "protocol/Chat.h"
#include "server/AccountFile.h"
#include "server/Greeting.h"
#include "server/WebAnswer.h"
#include "server/Words.h"

namespace server {
namespace {

// It knows the villagers' sentences and a few words of the game; anything else comes back as it is.
WebAnswer translation("/translate", [](World&, const HttpQuestion& question) {
    const auto asked = engine::Json::Parse(question.body);
    engine::Json translated, answer;
    translated.Set("text", asked ? InOtherWords((*asked)[0].Text("Text"), question.Param("to")) : "");
    answer.Set("translations", engine::Json::Items{translated});
    return HttpAnswer{engine::Json(engine::Json::Items{answer}).Write()};
});

struct Welcome {
    bool isSaid = false;
};

const Lasting saved(
    "welcome", [](Player& player) { return engine::Json(player.Of<Welcome>().isSaid); },
    [](Player& player, const engine::Json& saved) { player.Of<Welcome>().isSaid = saved.AsBool(); });

// Passes over the top of the screen when a newcomer has looked round.
const Greeting welcome([](Player& player) {
    constexpr double kLater = 30;
    if (std::exchange(player.Of<Welcome>().isSaid, true)) return;
    player.world.After(kLater, [&player] {
        net::CSBroadcastNotifyRes news;
        news.Msg = Words{"The lanterns are lit: {0} has come to the village!"}.In(player.language);
        news.FormatMsg.ParamCnt = 1;
        news.FormatMsg.Params[0] = player.role;
        player.Send(news);
    });
});

}  // namespace
}  // namespace server
