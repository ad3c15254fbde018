// The player's tasks in a match, as the server tells of them.
#include "battle/GameNpc.h"
#include "battle/InMatch.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "events/ITaskLogicEvent.h"
#include "tasks/TaskSys.h"

using namespace net;
using testing::ElementsAre;

namespace {

// The tests lean on these tasks as the configuration has them: the letter task goes from the box
// to the owl, and the plates repair is listed as urgent.
constexpr std::uint32_t kCrystalTask = 101, kLetterTask = 102, kPlatesRepair = 204;
constexpr std::int32_t kCrystal = 1002, kLetterBox = 1024, kLetterOwl = 1003, kPlate = 1010;

// The constructor's listeners write down what the task system announces: games to open, completion
// tips and changes of the task list. Requests are answered only after some simulated time, so
// tests send something, let time run and then look at these three records.
struct TaskSysTest : test::InMatch {
    std::vector<std::int32_t> opened;
    std::vector<std::string> done;
    int changes = 0;

    TaskSysTest() {
        GameEvent::AddListener(ICommUI_Event::ShowMiniGameUI, {this, [this](std::int32_t game) { opened.push_back(game); }});
        GameEvent::AddListener(ITaskLogicEvent_Event::OnTaskComplete, {this, [this](std::string text) { done.push_back(text); }});
        GameEvent::AddListener(ITaskLogicEvent_Event::OnTaskDataChange, {this, [this] { ++changes; }});
    }
    static TaskSys& Tasks() { return battle()->TaskSys(); }
    // Sets only the id, the state and the places that can be used now; the rest stays zero, so
    // LastCompleteTime is 0 unless a test fills it in. The count has to agree with the ids copied,
    // and the copy does not check that they fit into ActiveNpcID.
    static CSTaskEntry Entry(std::uint32_t task, std::vector<std::int32_t> npcs) {
        CSTaskEntry entry{.TaskID = task, .State = TASK_STATE_ACCEPT, .ActiveNpcCount = static_cast<std::int32_t>(npcs.size())};
        std::ranges::copy(npcs, entry.ActiveNpcID.begin());
        return entry;
    }
    // The network takes its time.
    template <class F> void Until(F isSo) {
        // At most 100 steps of 0.05, which makes 5 in all. The condition is tested before each
        // step, so one that already holds costs no time. A timeout is reported but does not stop
        // the test.
        for (int i = 0; i < 100 && !isSo(); ++i) Run(0.05);
        EXPECT_TRUE(isSo());
    }
    // Clears the record first and then compares all of it, so a game opened earlier cannot satisfy
    // the wait, and a wrong game makes it time out.
    void Play(std::int32_t npc, std::int32_t game) {
        opened.clear();
        StandAt(npc);
        Tasks().StartMiniGameReq(npc);
        Until([&] { return opened == std::vector{game}; });
    }
    // Sends a list straight from the server's side. The order matters: messages under way arrive
    // first, then the counter is reset, so the change waited for is the one this list causes.
    void Tell(std::vector<CSTaskEntry> entries) {
        CSTaskNotify notify{.TaskNum = static_cast<std::uint32_t>(entries.size())};
        std::ranges::copy(entries, notify.TaskList.begin());
        Run(0.2);  // what was told before
        changes = 0;
        server::Match::Tell(self(), notify);
        Until([&] { return changes > 0; });
    }
};

TEST_F(TaskSysTest, GoesFromStepToStep) {
    StartMatch({.tasks = {kLetterTask}, .startSeconds = 0, .villagersAct = false});
    // Looks the task up anew at each use, because a reference that is kept goes empty once its
    // task is gone, as KnowsWhatGoesFirst shows.
    const auto task = [] { return Tasks().GetTaskDataByID(kLetterTask); };
    Until([&] { return static_cast<bool>(task()); });
    EXPECT_EQ(task()->GetTaskDesc(), "Take the letters");
    EXPECT_THAT(task()->ActiveNpcs(), ElementsAre(kLetterBox));
    EXPECT_TRUE(Tasks().CanDoNpcTask(kLetterBox));
    EXPECT_FALSE(Tasks().CanDoNpcTask(kLetterOwl));

    Tasks().StartMiniGameReq(kLetterOwl);                         // nothing to do there yet
    GameEvent::Get<IMiniGameUI>()->OnMiniGameComplete(24, true);  // never begun
    // A refusal announces nothing that could be waited for, so time has to pass before the empty
    // record proves anything.
    Run(0.2);
    EXPECT_TRUE(opened.empty());

    StandAt(kLetterBox);
    for (int touch = 0; touch < 2; ++touch) Tasks().StartMiniGameReq(kLetterBox);  // counts once
    Until([&] { return task()->GetCurProgress() == 1; });
    EXPECT_THAT(opened, ElementsAre(24));  // has no window: whoever opens the box holds the letters
    EXPECT_EQ(Tip(), "");
    EXPECT_EQ(task()->GetTaskDesc(), "Give the owl the letters");
    EXPECT_THAT(Tasks().GetNpcIdList(ResDef::TASK_TYPE_NORMAL), ElementsAre(kLetterOwl));
    // Only the step that is active now yields a game: the owl's gives 3, while the box's, already
    // done, gives 0.
    EXPECT_EQ(Tasks().GetMiniGameIDByType(ResDef::OwlTakeLetter), 3);
    EXPECT_EQ(Tasks().GetMiniGameIDByType(ResDef::TakeLetter), 0);

    Play(kLetterOwl, 3);
    GameEvent::Get<IMiniGameUI>()->OnMiniGameComplete(3, false);
    Until([&] { return Tasks().GetFinTaskNum() == 1; });
    EXPECT_EQ(task()->GetTaskState(), TASK_STATE_FINISH);
    EXPECT_TRUE(done.empty());  // nobody asked for a tip
}

TEST_F(TaskSysTest, RestsBetweenSteps) {
    constexpr std::int32_t kRest = 20;
    StartMatch({.tasks = {kCrystalTask}, .startSeconds = 0, .villagersAct = false});
    CSTaskEntry crystal = Entry(kCrystalTask, {kCrystal, kLetterBox});
    // Completed 5 seconds ago with a rest of 20, so about 15 remain. The check allows 1 either
    // way, as the clock may move on in between.
    crystal.LastCompleteTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds() - 5);
    Tell({crystal});
    const std::int32_t left = Tasks().GetTaskDataByID(kCrystalTask)->GetCDEndTime() - TimeUtil::GetServerSeconds();
    EXPECT_NEAR(left, kRest - 5, 1);
    Tasks().StartMiniGameReq(kLetterBox);  // waits for the first place of its task
    Run(0.2);
    EXPECT_EQ(Tip(), Text(20100011, left));
    EXPECT_TRUE(opened.empty());

    // Now the last completion lies 25 seconds back, beyond the rest of 20, and the same place
    // opens its game.
    crystal.LastCompleteTime -= kRest;
    Tell({crystal});
    Play(kCrystal, 2);
}

TEST_F(TaskSysTest, KnowsWhatGoesFirst) {
    StartMatch({.startSeconds = 0, .villagersAct = false});
    // The letter box belongs to two tasks here. The lookup by place returns the task listed first,
    // while the id list keeps both mentions in the order of the tasks. Entry sets no kind, so
    // normal or urgent follows from the task id.
    Tell({Entry(kLetterTask, {kLetterBox}), Entry(kPlatesRepair, {kPlate}), Entry(kCrystalTask, {kLetterBox, kCrystal})});
    EXPECT_EQ(Tasks().GetTaskDataByNpcID(kLetterBox)->TaskID(), kLetterTask);
    EXPECT_THAT(Tasks().GetNpcIdList(ResDef::TASK_TYPE_NORMAL), ElementsAre(kLetterBox, kLetterBox, kCrystal));
    EXPECT_THAT(Tasks().GetNpcIdList(ResDef::TASK_TYPE_URGENT), ElementsAre(kPlate));
    EXPECT_EQ(Tasks().GetTaskDataByNpcID(ResDef::TASK_TYPE_URGENT).size(), 1u);
    const engine::Ref<TaskData> old = Tasks().GetTaskDataByNpcID(kCrystal);
    // An empty list removes every task and still raises the change event, without which Tell would
    // time out.
    Tell({});
    EXPECT_FALSE(old);
    EXPECT_FALSE(Tasks().CanDoNpcTask(kCrystal));
}

// Two hold the plates at once; the server then repairs.
TEST_F(TaskSysTest, TellsWhoHoldsWhat) {
    StartMatch({.startSeconds = 0, .villagersAct = false});
    match->tasks.StartRepair(kPlatesRepair, 0);
    Until([] { return Tasks().GetTaskDataByNpcID(ResDef::TASK_TYPE_URGENT).size() == 1; });
    Play(kPlate, 10);
    // Fetches the actor at each call and casts it unchecked, so the plate must exist on the map
    // when this runs.
    const auto plate = [] { return static_cast<GameNpc&>(*ActorManager::Instance().GetNpcActorByNpcID(kPlate)).NpcMode(); };
    GameEvent::Get<IMiniGameUI>()->OnMiniGamePressBtn(10);
    // Mode 2 has to be seen before the release is sent; otherwise a 1 found later could date from
    // before the press.
    Until([&] { return plate() == 2; });
    GameEvent::Get<IMiniGameUI>()->OnMiniGameReleaseBtn(10);
    Until([&] { return plate() == 1; });
}

}  // namespace
