// One who walks through the village, finds work and does it.
#include "battle/InMatch.h"
#include "engine/Image.h"

namespace {

struct TaskOnTheMap : test::InMatch {
    template <class F> void Until(F isSo) {
        for (int i = 0; i < 200 && !isSo(); ++i) Run(0.05);
        EXPECT_TRUE(isSo());
    }
    // With the joystick, from a little way off, until there is something to use.
    void WalkTo(std::int32_t npc) {
        constexpr float kStick = 60;
        const auto way = match->plan.Way(match->plan.Birth(0), match->plan.Find(npc)->at);
        const engine::Vec2 from = way[way.size() - 2], to = way.back();
        match->Place(self(), from, {0, -1});
        Run(0.5);
        const engine::Vec2 direction = (to - from) * (1 / Length(to - from));
        constexpr engine::Vec2 kThumb{200, 150};
        test::Press(kThumb);
        test::Move(kThumb + direction * kStick);
        Until([] { return test::Shown("BattleMainUI/m_btnUse/m_imgUseBkg")->Get<engine::Image>()->Enabled(); });
        test::Release();
    }
    // The first one of the task panel.
    static std::string Line() {
        for (const auto& line : test::Shown("BattleMainUI/m_tfTask/BattleTaskUI/m_rectDetailsNode/m_rectNormalTasks")->Children())
            if (const auto text = line->Get<engine::Label>("m_textTaskInfo"); text && line->Active()) return text->Text();
        return "";
    }
};

// The wheel shows the rune that the stone wants next.
TEST_F(TaskOnTheMap, SpinsTheWheelAndReadsWhatIsNext) {
    constexpr std::uint32_t kRuneTask = 107;
    constexpr std::int32_t kWheel = 1008;
    StartMatch({.tasks = {kRuneTask}, .startSeconds = 0, .villagersAct = false});
    Until([] { return static_cast<bool>(test::Shown("RoleDistributionUI")); });
    Until([] { return !test::Shown("RoleDistributionUI"); });
    EXPECT_EQ(Line(), "Chapel: Spin the rune wheel\u00a0(0/2)");
    WalkTo(kWheel);
    test::Click("BattleMainUI/m_btnUse");
    Until([] { return static_cast<bool>(test::Shown("SelectFuWenUI")); });
    test::Click("SelectFuWenUI/BG/m_btnArrow");
    Until([] { return !test::Shown("SelectFuWenUI"); });
    Run(0.5);
    EXPECT_EQ(Line(), "Standing Stones: Light that rune\u00a0(1/2)");
}

}  // namespace
