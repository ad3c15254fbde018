/*
 * Checks the reading of colours from text, the removal of colour tags, and the names and limits of
 * grades, seats and currencies.
 */
#include "ui/UICommonCfg.h"

#include "Game.h"

TEST(UICommonCfg, ReadsColours) {
    // A letter that is no hex digit counts as 15, so "g0" is 240 and 240 / 255 is 0.941. A lone
    // seventh digit is ignored, and fewer than six give opaque black.
    struct {
        const char* text;
        engine::Color color;
    } cases[] = {
        {"ff8000", {1, 0.502f, 0, 1}}, {"FF800080", {1, 0.502f, 0, 0.502f}}, {"ff8000f", {1, 0.502f, 0, 1}}, {"g00000", {0.941f, 0, 0, 1}}, {"", {0, 0, 0, 1}},
        {"ffff", {0, 0, 0, 1}}};
    for (const auto& [text, color] : cases) {
        const engine::Color read = UICommonCfg::ParseColor(text);
        for (auto part : {&engine::Color::r, &engine::Color::g, &engine::Color::b, &engine::Color::a}) EXPECT_NEAR(read.*part, color.*part, 0.001f) << text;
    }
    EXPECT_EQ(UICommonCfg::RemoveColorFormat("<color=#12ab3F>word</color> <color=#abc>other"), "word <color=#abc>other");
}

TEST(UICommonCfg, KnowsGradesSeatsAndCurrencies) {
    test::StartGame();
    UICommonCfg::Init();
    EXPECT_EQ(UICommonCfg::GetCreditIcon(90), "ge_icon_you");
    EXPECT_EQ(UICommonCfg::GetCreditIcon(89), "ge_icon_zhong");
    EXPECT_EQ(UICommonCfg::GetCreditIcon(59), "ge_icon_cha");
    // Seats 0 and 11 have no icon and add nothing to the joined text, which leaves that of seat
    // 10.
    EXPECT_EQ(UICommonCfg::GetPlayerSort(0) + UICommonCfg::GetPlayerSort(10) + UICommonCfg::GetPlayerSort(11), "tp_icon_10");
    EXPECT_EQ(UICommonCfg::GetCurrencyIconName(3, true), "[icon_cur_diamond]");
    EXPECT_EQ(UICommonCfg::GetColorDesc("x", 3), "<color=#2CA5FF>x</color>");
}
