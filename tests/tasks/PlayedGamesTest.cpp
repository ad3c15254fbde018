// Mini-games played to their end by somebody who only looks and touches.
#include "Game.h"
#include "Tables.h"
#include "engine/Image.h"
#include "engine/Input.h"
#include "engine/LineRenderer.h"
#include "engine/Node.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "resources/ResourceStart.h"
#include "tasks/Bats.h"
#include "tasks/TaskConfigMgr.h"

using test::Shown;
using test::StepSeconds;

namespace {

// Plays the mini-games of a table by touch and expects each to report its completion exactly once.
// The helpers press, drag, hold and stroke with the finger in playing, which they read at each
// touch, so it has to be set before a play begins. The play functions look up on the screen where
// to touch, and often make a wrong move before the right one. Two suites run the whole table: one
// with finger 0 alone, one with finger 1 while two others are already down.
int playing = 0;  // the finger that plays

// Beside a thumb that steered, another finger touches the same thing, and slips away.
void Bother(engine::Vec2 at) {
    // Finger 0 is the steering thumb only when another one plays. The helpers call this after
    // their own press and before their moves, so a game that followed the newest touch would lose
    // its drag here.
    if (playing == 0) return;
    constexpr int kOther = 5;
    test::Press(at, kOther);
    test::Move(at + engine::Vec2{40, 30}, kOther);
    test::Release(kOther);
}

engine::Vec2 At(const std::string& path) { return test::ScreenPoint(*Shown(path)); }
void Click(engine::Vec2 at) {
    test::Press(at, playing);
    test::Release(playing);
}
void Click(const std::string& path) { Click(At(path)); }
void Drag(const std::string& from, engine::Vec2 to) {
    // Taken before the press, as the node may move along with the finger. The first move goes a
    // fifth of the way, from 100 to 200 on a way to 600, so the drag is under way before it
    // reaches its goal.
    const engine::Vec2 start = At(from);
    test::Press(from, playing);
    Bother(start);
    test::Move(start + (to - start) * 0.2f, playing);
    test::Move(to, playing);
    test::Release(playing);
}
void Hold(const std::string& path, double seconds) {
    test::Press(path, playing);
    Bother(At(path));
    StepSeconds(seconds);
    test::Release(playing);
}
std::string Picture(const engine::Node& node) { return std::string(node.Get<engine::Image>()->SpriteName()); }

void FeedFire() {
    // It ends on the close button, which must neither count as the fire nor close the window: the
    // next drags still need it.
    Drag("BoilWaterUI/m_rectBG/m_itemWoodOne", At("BoilWaterUI/m_btnClose"));  // beside it
    StepSeconds(0.3);
    for (const char* wood : {"BoilWaterUI/m_rectBG/m_itemWoodTwo", "BoilWaterUI/m_rectBG/m_itemWoodTwo"})
        Drag(wood, At("BoilWaterUI/m_rectBG/m_rectTargetPos"));
    StepSeconds(1.6);
}

void SortBottles() {
    const std::string room = "MedicineSortGameUI/m_rectBG/";
    const auto shelves = Shown(room + "m_tfGroupNode")->Children();
    std::size_t shelf = 1;  // behind the template
    for (const char* bottle : {"m_itemDrugOne", "m_itemDrugTwo", "m_itemDrugThree"}) {
        const auto places = shelves[shelf]->Children();
        // The first place in use whose bottle is not shown. Each shelf must have one, for the
        // result is used unchecked.
        const auto empty = std::ranges::find_if(places, [](const auto& place) { return place->Active() && !place->Find("m_imgDrug")->Active(); });
        // The next shelf, round in a circle: 1 gives 2, 2 gives 3, and 3 gives 1. The template at
        // 0 is never chosen.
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
    // The colour that is not asked for is held first; the right one needs no more than a click.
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
        // Character 11 is the last digit of the number: for bread04 it is '4', and '4' - '1' = 3
        // picks "Four". This holds only for numbers from 01 to 06.
        const std::string board = room + "m_itemBoard" + boards[static_cast<std::size_t>(bread[11] - '1')];
        Drag(board, At(board) + engine::Vec2{0, 60});  // beside the basket
        StepSeconds(0.3);
        test::Press(board, playing);
        // A single move, unlike in Drag: the game sees the finger on the board and then at once
        // over the basket.
        test::Move(At(room + "m_rectTarget"), playing);  // between two frames of a slow phone
        test::Release(playing);
    }
    StepSeconds(1.1);
}

void ChargeCrystal() {
    // One star a round. The children are read anew each time, because a drag may change which
    // stars are there and what they show.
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
    // The pull starts 120 above the middle of the mask, passes 20 above it and ends 100 below it.
    const engine::Vec2 ring = At(room + "Mask") + engine::Vec2{0, 120};
    test::Press(ring, playing);
    test::Move(ring - engine::Vec2{0, 100}, playing);
    test::Move(ring - engine::Vec2{0, 220}, playing);
    test::Release(playing);
    Click(room + "m_goCloseBox");  // a tap does not close it
    Drag(room + "m_goCloseBox", At(room + "m_goCloseBox") - engine::Vec2{0, 60});
    StepSeconds(2.1);
}

// Through the points in turn.
void Stroke(const std::vector<engine::Vec2>& points) {
    // There must be at least one point. The first is pressed and then moved to as well, which
    // covers no distance.
    test::Press(points.front(), playing);
    Bother(points.front());
    for (engine::Vec2 point : points) test::Move(point, playing);
    test::Release(playing);
}
// Up and down all over a node.
void Rub(const std::string& path) {
    const engine::Vec2 middle = At(path), half = Shown(path)->Size() * 0.5f;
    std::vector<engine::Vec2> way;
    // Columns 20 apart, each from bottom to top, with a slanting way back between them. A node 100
    // wide gets six columns, from -50 to 50, and so twelve points.
    for (float x = -half.x; x <= half.x; x += 20)
        for (float y : {-half.y, half.y}) way.push_back(middle + engine::Vec2{x, y});
    Stroke(way);
}

void StrokeCat() {
    Hold("CatEventUI/BG/m_imgClick", 2);  // a still finger strokes nobody
    const engine::Vec2 cat = At("CatEventUI/BG/m_imgClick");
    test::Press(cat, playing);
    // This one move is what the hold above lacked; for the rest of the time the finger merely
    // stays down.
    test::Move(cat + engine::Vec2{0, 30}, playing);
    StepSeconds(7.6);
    test::Release(playing);
}

void SetUpCandles() {
    for (const char* name : {"m_itemCandle1", "m_itemCandle2", "m_itemCandle3"}) {
        const std::string candle = std::string("PlaceCandlesGameUI/BG/TfCandlesNode/") + name;
        const engine::Vec2 foot = At(candle), lying = test::ScreenPoint(*Shown(candle + "/m_goFail/m_goFailCandle")->Child(0));
        // Seen from the foot, this end leans about 50 degrees from upright, and the candle stays
        // down. The next try, 40 aside instead of 120, leans about 22 and sets it up.
        Stroke({lying, foot + engine::Vec2{120, 100}});  // not quite
        EXPECT_FALSE(Shown(candle + "/m_goNormal"));
        Stroke({lying, foot + engine::Vec2{40, 100}});
        EXPECT_TRUE(Shown(candle + "/m_goNormal"));
        EXPECT_FALSE(Shown("PlaceCandlesGameUI/BG/Hint")) << "he knows how";
        StepSeconds(1.1);
    }
}

void NailPlanks() {
    for (auto [name, angle] : {std::pair{"m_itemWood1", 348.f}, {"m_itemWood2", 149.f}, {"m_itemWood3", 211.f}}) {
        const std::string plank = std::string("FirmWindowUI/BG/WoodNode/") + name;
        // A point 150 from the plank's middle: at 0 degrees to its right, at 90 above it. Going
        // from one such point to another turns the plank by the difference.
        const auto end = [&](float degrees) {
            return At(plank) + engine::Vec2{std::cos(degrees * engine::kDegrees), std::sin(degrees * engine::kDegrees)} * 150;
        };
        const float before = Shown(plank)->LocalEuler().z;
        Stroke({end(before), end(angle - 6)});
        StepSeconds(0.3);
        EXPECT_NEAR(Shown(plank)->LocalEuler().z, before, 0.01);  // swung back
        // Three degrees off is near enough, and the plank then takes the exact angle; six was not.
        // For 348, letting go at 342 swings it back, while 351 leaves it at 348.
        Stroke({end(before), end(angle + 3)});
        EXPECT_NEAR(Shown(plank)->LocalEuler().z, angle, 0.01);
    }
}

void OpenDiary() {
    const std::string code = test::TextOf("UnlockDiaryGameUI/BG/Note/Code/m_textTip"), book = "UnlockDiaryGameUI/BG/BookNode/";
    Click(book + "Mask/m_itemElem1");
    StepSeconds(0.3);
    EXPECT_TRUE(Shown("UnlockDiaryGameUI/BG/Hint")) << "a touch turns nothing";
    double wait = 1.1;
    // Backwards, with names that count from 1. For "305", wheel 3 is drawn up by 5 * 52 = 260,
    // wheel 2 is left alone and wheel 1 goes up by 156.
    for (std::size_t i = code.size(); i-- > 0;) {  // the hand lies on the first
        if (code[i] == '0') continue;              // shown already
        const engine::Vec2 wheel = At(book + "Mask/m_itemElem" + std::to_string(i + 1));
        constexpr float kDigit = 52;
        const engine::Vec2 to = wheel + engine::Vec2{0, kDigit * static_cast<float>(code[i] - '0')};
        // The finger ends 4 beyond the digit, far less than half of one, so the wheel has to
        // settle on the digit by itself.
        Stroke({wheel, to, to + engine::Vec2{0, 4}});
        // exchange gives back the old value: 1.1 seconds after the first wheel turned, 0.3 after
        // each later one.
        StepSeconds(std::exchange(wait, 0.3));  // the others still run
        EXPECT_FALSE(Shown("UnlockDiaryGameUI/BG/Hint")) << "he knows how";
    }
    StepSeconds(1.1);
    EXPECT_TRUE(Shown(book + "m_goUnlockBook"));
}

void TakeGlowingBooks() {
    for (int turn = 0; turn < 3; ++turn) {
        const auto books = Shown("TakeBookGameUI/BG/m_tfBookNode")->Children();
        for (const auto& book : books)  // the others stay
            if (book->Find("tfEffect")->ChildCount() == 0) Click(test::ScreenPoint(*book));
        // Looked up after the wrong clicks, so it is the book that glows now. One has to, because
        // the end of the list cannot be dereferenced.
        Click(test::ScreenPoint(**std::ranges::find_if(books, [](const auto& book) { return book->Find("tfEffect")->ChildCount() > 0; })));
        StepSeconds(2.1);
    }
}

void FillHoles() {
    const std::string room = "RepairHoleGamelUI/m_rectBG/";
    for (const char* name : {"m_itemHoleOne", "m_itemHoleTwo", "m_itemHoleThree"})
        for (const auto& hole : Shown(room + "Wall")->Children()) {
            // Each brick is tried on one hole after another without a look at which fits. An
            // active hole is filled already, and a brick no longer shown has found its place.
            if (hole->Active() || !Shown(room + name)) continue;
            Drag(room + name, test::ScreenPoint(*hole));  // another brick's: it flies back
            StepSeconds(0.3);
        }
    StepSeconds(0.6);
}

void DrawShownRune() {
    const std::string room = "DrawRuneUI/BG/";
    // The line's ends are compared with the runes' local positions, and the nearest rune is taken,
    // so they need not match exactly. What comes back is a point on the screen, ready for a
    // finger.
    const auto runeAt = [&](engine::Vec3 place) {
        const auto runes = Shown(room + "m_tfMovePoints")->Children();
        const auto distance = [&](const auto& rune) { return Length(rune->LocalPosition() - place); };
        return test::ScreenPoint(**std::ranges::min_element(runes, {}, distance));
    };
    for (int line = 0; line < 4; ++line) {
        StepSeconds(1);
        const auto example = Shown(room + "m_lineRenderExample")->Get<engine::LineRenderer>();
        const engine::Vec2 from = runeAt(example->GetPosition(0)), to = runeAt(example->GetPosition(1));
        Stroke({from, to});  // too early
        StepSeconds(0.5);
        // The goal mirrored at the start: from 100 to 200 becomes from 100 to 0.
        Stroke({from, from * 2 - to});  // the wrong way
        Stroke({from, to});
    }
}

void TurnValves() {
    const std::string room = "CleanPoisonGasUI/BG/";
    const auto valves = Shown(room + "m_tfMovePoints")->Children();
    std::vector<engine::Vec2> path;
    for (engine::Vec3 point : Shown(room + "Plan/m_lineRenderExample")->Get<engine::LineRenderer>()->Positions())
        path.push_back(test::ScreenPoint(*valves[static_cast<std::size_t>(std::lround(3 * (point.x / 67 + 1) + point.y / 67 + 1))]));
    // One valve short, this must not win. The whole path then does, even drawn from its end to its
    // start.
    Stroke({path.begin(), path.end() - 1});  // not all
    Stroke({path.rbegin(), path.rend()});
    StepSeconds(1.1);
}

void ShootBat() {
    StepSeconds(0.4);  // the bow must be strung
    while (!test::FreeBat()) StepSeconds(0.1);
    Click(test::ScreenPoint(*test::FreeBat()));
    StepSeconds(0.4);
}

void FindCamp() {
    const std::string picture = "EnemyStatusReportUI/BG/View/m_rectBg";
    for (;;) {
        // The finger has to go further than the distance seen: 90 on the screen need a way of 100.
        const engine::Vec2 way = (At(picture + "/m_rectTarget") - At("EnemyStatusReportUI/BG/m_rectSign/m_rectPoint")) * (1 / 0.9f);
        const engine::Vec2 from{500, 320}, begun = from + engine::Vec2{20, 0};  // a drag begins after some pixels
        // At most 200 at a time, to stay on the screen, and then the rest is measured again. A way
        // of 500 takes drags of 200, 200 and 100; the last is known by its length before the drag.
        Stroke({from, begun, begun + way * std::min(1.f, 200 / Length(way))});
        if (Length(way) < 200) return;
    }
}

// A row of the table. The plays are plain function pointers, so a lambda written there cannot
// capture anything.
struct Play {
    std::int32_t game;
    const char* window;
    void (*play)();
};
// GoogleTest finds this by its name and prints the window for a failed case, where it would
// otherwise show the bytes of the row.
void PrintTo(const Play& play, std::ostream* out) { *out << play.window; }

const Play kPlays[] = {
    {1, "PlaceCandlesGameUI", SetUpCandles},
    {2, "HarvestEnergyGameUI", ChargeCrystal},
    {3, "TakeLetterGameUI", TakeLetter},
    {4, "WashBodyGameUI", [] { StepSeconds(4.1); }},
    {5, "BoilWaterUI", FeedFire},
    {6, "FirmWindowUI", NailPlanks},
    {7, "UnlockDiaryGameUI", OpenDiary},
    {8, "SelectFuWenUI",
     [] {
         Click("SelectFuWenUI/BG/m_btnArrow");
         StepSeconds(2.6);
     }},
    {9, "BaoHuZhaoGameUI",
     [] {
         Click("BaoHuZhaoGameUI/BG/m_btnPlay");
         StepSeconds(3.1);
     }},
    {11, "LookMagicMirrorGameUI",
     [] {
         Rub("LookMagicMirrorGameUI/BG/MaskMode/m_tfMaskNode/m_rectRushArea");
         StepSeconds(1);
     }},
    {12, "CatEventUI", StrokeCat},
    {13, "JiaoYinGameUI",
     [] {
         Rub("JiaoYinGameUI/BG/Mask/m_rectJiaoYin1");
         Rub("JiaoYinGameUI/BG/Mask/m_rectJiaoYin2");
         StepSeconds(0.6);
     }},
    {14, "StartFireCupGameUI",
     [] {
         // Here, as in games 17 and 20, a shorter hold comes before the longer one. Letting go
         // must not spoil the second try, and both together may report only one completion.
         Hold("StartFireCupGameUI/BG/m_tfPressBox", 2.8);
         Hold("StartFireCupGameUI/BG/m_tfPressBox", 3.1);
     }},
    {15, "TakeBookGameUI", TakeGlowingBooks},
    {17, "FindMemoryUI",
     [] {
         Hold("FindMemoryUI/BG/Image/m_tfInput", 0.9);
         Hold("FindMemoryUI/BG/Image/m_tfInput", 1.5);
     }},
    {18, "RepairHoleGamelUI", FillHoles},
    {19, "DrawRuneUI", DrawShownRune},
    {20, "StartCrystalBallGameUI",
     [] {
         Hold("StartCrystalBallGameUI/BG/Ball", 3.8);
         Hold("StartCrystalBallGameUI/BG/Ball", 4.1);
     }},
    {21, "CleanPoisonGasUI", TurnValves},
    {22, "ModulationMedicineGameUI", MixPotion},
    {23, "MedicineSortGameUI", SortBottles},
    {25, "CollectFoodGameUI", FillBasket},
    {26, "ArrowShotGameUI", ShootBat},
    {27, "EnemyStatusReportUI", FindCamp},
};

struct PlayedGames : testing::TestWithParam<Play>, engine::Ending {
    // Each completion adds its number, so a game won twice fails just like one not won.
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
    // The plays dereference the nodes they look up, so without the window the test has to stop
    // here.
    ASSERT_TRUE(Shown(GetParam().window));
    GetParam().play();
    EXPECT_THAT(won, testing::ElementsAre(GetParam().game));
}

// The left thumb still lies where it steered, another touches beside the game.
struct PlayedWithAThumb : PlayedGames {};
TEST_P(PlayedWithAThumb, AreWonByAnotherFinger) {
    // Down before the window opens and not lifted in this test, so the game begins with finger 0
    // in use.
    test::Press(engine::Vec2{200, 130}, 0);
    GameEvent::Get<ICommUI>()->ShowMiniGameUI(GetParam().game);
    test::Frames(2);
    test::Press(engine::Vec2{4, 4}, 2);
    // From here on the helpers use finger 1, and Bother, idle for finger 0, joins in.
    playing = 1;
    GetParam().play();
    EXPECT_THAT(won, testing::ElementsAre(GetParam().game));
}

// The window's name becomes part of the test's name, so the names in the table must differ and
// hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(tasks, PlayedGames, testing::ValuesIn(kPlays), [](const auto& info) { return std::string(info.param.window); });
INSTANTIATE_TEST_SUITE_P(tasks, PlayedWithAThumb, testing::ValuesIn(kPlays), [](const auto& info) { return std::string(info.param.window); });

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
    // The template and six lines, though the row asks for nine: there are no more than six boards
    // to fill them from.
    EXPECT_EQ(Shown("CollectFoodGameUI/m_rectTrans/m_rectTarget/m_tfTargetNode")->ChildCount(), 1 + 6);
}

}  // namespace
