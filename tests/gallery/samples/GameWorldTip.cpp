/*
 * Sends broadcast messages to the scrolling news tip and stops while the text is still passing.
 * One state uses a gift message with parameters and two roles, the other plain text.
 */
#include "login/GameWorldTip.h"
#include "Support.h"
#include "gallery/Sample.h"
#include "protocol/Chat.h"

static void Pass(GameWorldTip& window, net::CSBroadcastNotifyRes news) {
    window.AddMessage(std::make_shared<net::CSBroadcastNotifyRes>(std::move(news)));
    // Without this time the text would not have moved into view yet.
    test::StepSeconds(2.8);
}

static const gallery::Sample<GameWorldTip> sample(
    {
        {"",
         [](GameWorldTip& window) {
             constexpr std::int32_t kFlowers = 59, kForEverybody = 3;
             // Four parameters are announced but two are written; the other two are zero by
             // initialization.
             net::CSBroadcastNotifyRes news{
                 .Type = 1, .Msg = "Old Tom has a great gift for |Mira", .SpecParamCnt = 4, .SpecParam = {kFlowers, kForEverybody}, .RoleDataCnt = 2};
             news.RoleDataList[0].Sex = 1;
             news.RoleDataList[1].Sex = 2;
             Pass(window, std::move(news));
         }},
        {"text", [](GameWorldTip& window) { Pass(window, {.Msg = "Mira reached the moonstone division"}); }},
    },
    {.cutTexts = "the texts pass by", .mayBeEmpty = {{"m_textTip1", "only texts of three pieces begin with it"}}});
