/*
 * Runs the client inside the test, frame by frame, with the practice server served in between.
 * Waiting goes through Until, so time passes for both sides only while a test waits, sees, reads
 * or presses. Nodes are found by path or by the words on their labels, and clicks go to points on
 * the screen, as a finger's would. Earlier gives a run a process of its own, so that just what the
 * client stored is left to the next.
 */
#include "Journey.h"

#include <sys/wait.h>
#include <unistd.h>

#include "Game.h"
#include "engine/Input.h"
#include "engine/InputField.h"
#include "engine/Label.h"
#include "engine/Pointer.h"
#include "engine/Scenes.h"
#include "game/GameLogicMain.h"
#include "platform/BaseLibMgr.h"
#include "resources/ResourceStart.h"

using engine::Node;
using engine::Ref;

namespace {

constexpr double kFrame = 1.0 / 30;

// The hit may be a part of the node or something that holds it, such as the button around a label.
// Both count as reaching it.
bool IsInReach(const Node& node) {
    const Ref<Node> hit = engine::Pointer::Hit(test::ScreenPoint(node));
    return hit && (hit->IsBelow(node) || node.IsBelow(*hit));
}

// Goes depth first and gives the first label that contains the words, so a short piece may match
// an earlier label than the one meant.
Ref<Node> FindWords(const Ref<Node>& node, std::string_view words, bool inReach) {
    if (!node->ActiveInHierarchy()) return nullptr;
    if (auto label = node->Get<engine::Label>(); label && label->Text().find(words) != std::string::npos && (!inReach || IsInReach(*node))) return node;
    for (const Ref<Node>& child : node->Children())
        if (Ref<Node> found = FindWords(child, words, inReach)) return found;
    return nullptr;
}
// In reach: nothing else lies over them.
Ref<Node> FindWords(std::string_view words, bool inReach = false) {
    for (const Ref<Node>& root : engine::World::Instance().Roots())
        if (Ref<Node> found = FindWords(root, words, inReach)) return found;
    return nullptr;
}

}  // namespace

void test::Journey::Open() {
    Prepare();
    Start();
}
void test::Journey::Prepare() {
    BaseLibMgr::InitLib();
    GameLogicMain::InitLog();
    ResourceStart::Register();
    UseServer(*server);
}
void test::Journey::Start() { ASSERT_TRUE(engine::LoadScene("SceneRelease")); }

// Seconds are counted in frames of a thirtieth and not by the clock: 20 seconds are about 600
// frames, however long they take. The condition is tested before each frame and once more at the
// end, so 0 seconds still test it once.
template <class F> bool test::Journey::Until(F done, double seconds) {
    for (double left = seconds; left > 0; left -= kFrame) {
        if (done()) return true;
        if (server) server->Poll();
        engine::Loop::Instance().Frame(kFrame);
    }
    return done();
}

void test::Journey::Earlier(const std::function<void()>& run) {
    // Otherwise text still in the buffers would be copied by fork and written twice.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        server.release();  // its sockets belong to the later run
        server = std::make_unique<server::PracticeServer>();
        run();
        std::fflush(nullptr);
        // Leaves without destructors or exit handlers, which belong to the parent's run, so the
        // output had to be flushed by hand. The exit code carries the child's verdict.
        _exit(HasFailure());
    }
    // Starts as a failure, so that a fork that did not work is not taken for a success. A crash
    // also gives a status other than 0.
    int status = 1;
    waitpid(child, &status, 0);
    EXPECT_EQ(status, 0) << "the earlier run failed";
}

void test::Journey::Wait(double seconds) {
    Until([] { return false; }, seconds);
}

void test::Journey::See(std::string_view path, double seconds) {
    if (!Until([&] { return static_cast<bool>(Shown(path)); }, seconds)) FAIL() << path << " does not come";
}
void test::Journey::Miss(std::string_view path, double seconds) {
    if (!Until([&] { return !Shown(path); }, seconds)) FAIL() << path << " does not go";
}
void test::Journey::Read(std::string_view words, double seconds) {
    if (!Until([&] { return IsRead(words); }, seconds)) FAIL() << "nowhere to be read: " << words;
}
bool test::Journey::IsRead(std::string_view words) { return static_cast<bool>(FindWords(words)); }

void test::Journey::Press(std::string_view path) {
    See(path);
    Wait(0.3);  // windows open with a movement
    Click(path);
}
void test::Journey::PressWords(std::string_view words) {
    Read(words);
    Wait(0.3);
    // The same words may stand on a covered window too, so a label within reach is preferred.
    // Without one, the first label found is clicked.
    Ref<Node> label = FindWords(words, true);
    if (!label) label = FindWords(words);
    if (label) Click(ScreenPoint(*label));
}
void test::Journey::Type(std::string_view path, const std::string& text) {
    Press(path);
    // Selects what the field already holds, so that the new text replaces it.
    engine::Input::Instance().PressKey(engine::Key::SelectAll);
    engine::Input::Instance().ReleaseKey(engine::Key::SelectAll);
    engine::Input::Instance().Type(text);
    Wait(0.1);
}
