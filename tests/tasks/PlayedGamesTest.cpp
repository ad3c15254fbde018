// Mini-games played to their end by somebody who only looks and touches.
#include "Game.h"
#include "Tables.h"
#include "engine/Image.h"
#include "engine/Input.h"
#include "engine/Node.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "resources/ResourceStart.h"
#include "tasks/TaskConfigMgr.h"

using test::Click;
using test::Shown;
using test::StepSeconds;

namespace {

engine::Vec2 At(const std::string& path) { return test::ScreenPoint(*Shown(path)); }
void Drag(const std::string& from, engine::Vec2 to) {
    const engine::Vec2 start = At(from);
    test::Press(from);
    test::Move(start + (to - start) * 0.2f);
    test::Move(to);
    test::Release();
}
void Hold(const std::string& path, double seconds) {
    test::Press(path);
    StepSeconds(seconds);
    test::Release();
}
std::string Picture(const engine::Node& node) { return std::string(node.Get<engine::Image>()->SpriteName()); }

void FeedFire() {
    Drag("BoilWaterUI/m_rectBG/m_itemWoodOne", At("BoilWaterUI/m_btnClose"));  // beside it
    StepSeconds(0.3);
    for (const char* wood : {"BoilWaterUI/m_rectBG/m_itemWoodTwo", "BoilWaterUI/m_rectBG/m_itemWoodTwo"}) Drag(wood, At("BoilWaterUI/m_rectBG/m_rectTargetPos"));
    StepSeconds(1.6);
}

void SortBottles() {
    const std::string room = "MedicineSortGameUI/m_rectBG/";
    const auto shelves = Shown(room + "m_tfGroupNode")->Children();
    std::size_t shelf = 1;  // behind the template
    for (const char* bottle : {"m_itemDrugOne", "m_itemDrugTwo", "m_itemDrugThree"}) {
        const auto places = shelves[shelf]->Children();
        const auto empty = std::ranges::find_if(places, [](const auto& place) { return place->Active() && !place->Find("m_imgDrug")->Active(); });
        const auto other = shelves[shelf % 3 + 1]->Children().back();
        Drag(room + bottle, test::ScreenPoint(*other));  // not there
        StepSeconds(0.3);
        Drag(room + bottle, test::ScreenPoint(**empty));
        ++shelf;
    }
    StepSeconds(1.1);
}

void MixPotion() {
    const std::string room = "ModulationMedicineGameUI/BG/m_tfRight/";
    const bool isBlue = Picture(*Shown(room + "m_imgCollect")) == "icon_jy_paperc_3";
    const std::string blue = room + "m_tfAnimBlue/m_goClickBlue", yellow = room + "m_tfAnimYellow/m_goClickYellow";
    Hold(isBlue ? yellow : blue, 2);
    Click(isBlue ? blue : yellow);
    StepSeconds(3.1);
}

void FillBasket() {
    const std::string room = "CollectFoodGameUI/m_rectTrans/";
    const std::vector<std::string> boards{"One", "Two", "Three", "Four", "Five", "Six"};
    for (const auto& line : Shown(room + "m_rectTarget/m_tfTargetNode")->Children()) {
        if (!line->Active()) continue;
        const std::string bread = Picture(*line->Find("m_imgBoard"));  // icon_bread04_s
        const std::string board = room + "m_itemBoard" + boards[static_cast<std::size_t>(bread[11] - '1')];
        Drag(board, At(board) + engine::Vec2{0, 60});  // beside the basket
        StepSeconds(0.3);
        Drag(board, At(room + "m_rectTarget"));
    }
    StepSeconds(1.1);
}

void ChargeCrystal() {
    for (int i = 0; i < 4; ++i)
        for (const auto& star : Shown("HarvestEnergyGameUI/BG/m_rectTrans")->Children())
            if (star->Active() && Picture(*star->Find("m_imgStar")) == "icon_shuijingshixing") {
                Drag("HarvestEnergyGameUI/BG/m_rectTrans/" + star->Name(), At("HarvestEnergyGameUI/BG/m_rectCrystal"));
                break;
            }
    StepSeconds(2.7);
}

void TakeLetter() {
    const std::string room = "TakeLetterGameUI/BG/m_goUnlockLetter/";
    const engine::Vec2 ring = At(room + "Mask") + engine::Vec2{0, 120};
    test::Press(ring);
    test::Move(ring - engine::Vec2{0, 100});
    test::Move(ring - engine::Vec2{0, 220});
    test::Release();
    Click(room + "m_goCloseBox");  // a tap does not close it
    Drag(room + "m_goCloseBox", At(room + "m_goCloseBox") - engine::Vec2{0, 60});
    StepSeconds(2.1);
}

struct Play {
    std::int32_t game;
    const char* window;
    void (*play)();
};
void PrintTo(const Play& play, std::ostream* out) { *out << play.window; }

const Play kPlays[] = {
    {2, "HarvestEnergyGameUI", ChargeCrystal},
    {3, "TakeLetterGameUI", TakeLetter},
    {5, "BoilWaterUI", FeedFire},
    {8, "SelectFuWenUI", [] { Click("SelectFuWenUI/BG/m_btnArrow"); StepSeconds(2.6); }},
    {9, "BaoHuZhaoGameUI", [] { Click("BaoHuZhaoGameUI/BG/m_btnPlay"); StepSeconds(3.1); }},
    {14, "StartFireCupGameUI", [] { Hold("StartFireCupGameUI/BG/m_tfPressBox", 2.8); Hold("StartFireCupGameUI/BG/m_tfPressBox", 3.1); }},
    {20, "StartCrystalBallGameUI", [] { Hold("StartCrystalBallGameUI/BG/Ball", 3.8); Hold("StartCrystalBallGameUI/BG/Ball", 4.1); }},
    {22, "ModulationMedicineGameUI", MixPotion},
    {23, "MedicineSortGameUI", SortBottles},
    {25, "CollectFoodGameUI", FillBasket},
};

struct PlayedGames : testing::TestWithParam<Play>, engine::Ending {
    std::vector<std::int32_t> won;
    PlayedGames() {
        test::StartGame();
        test::LogInRole();
        GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameComplete, {this, [this](std::int32_t game, bool) { won.push_back(game); }});
    }
};

TEST_P(PlayedGames, AreWonByTouches) {
    GameEvent::Get<ICommUI>()->ShowMiniGameUI(GetParam().game);
    test::Frames(2);
    ASSERT_TRUE(Shown(GetParam().window));
    GetParam().play();
    EXPECT_THAT(won, testing::ElementsAre(GetParam().game));
}

INSTANTIATE_TEST_SUITE_P(tasks, PlayedGames, testing::ValuesIn(kPlays), [](const auto& info) { return std::string(info.param.window); });

// Rows that want more than the game has.
TEST(GreedyGames, TakeWhatThereIsOrClose) {
    test::StartGame();
    test::LogInRole();
    test::ServeTable("MiniGameBaseCfg", {"GameID", "GameType", "Param[0]", "Param[2]"}, {{"2", "2", "0", "99"}, {"25", "25", "9", "0"}});
    ASSERT_TRUE(TaskConfigMgr::Instance().GetMiniGameBaseCfg(2));  // read from now on
    ResourceStart::Register();
    GameEvent::Get<ICommUI>()->ShowMiniGameUI(2);
    EXPECT_FALSE(Shown("HarvestEnergyGameUI"));
    GameEvent::Get<ICommUI>()->ShowMiniGameUI(25);
    test::Frames(1);
    EXPECT_EQ(Shown("CollectFoodGameUI/m_rectTrans/m_rectTarget/m_tfTargetNode")->ChildCount(), 1 + 6);
}

}  // namespace
