// Plays a road through the program by itself and says what it costs: see README.md beside it.
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "core/BaseConfigInfo.h"
#include "engine/AudioDevice.h"
#include "engine/Cameras.h"
#include "engine/Canvas.h"
#include "engine/Clock.h"
#include "engine/Input.h"
#include "engine/Layout.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/Painter.h"
#include "engine/Paths.h"
#include "engine/Pointer.h"
#include "engine/Preferences.h"
#include "engine/Scenes.h"
#include "engine/Screen.h"
#include "engine/TextAsset.h"
#include "game/GameLogicMain.h"
#include "platform/BaseLibMgr.h"
#include "platform/VyxNativeMgr.h"
#include "protocol/Account.h"
#include "resources/DResources.h"
#include "resources/ResourceStart.h"
#include "resources/ResourcesImp.h"
#include "server/PracticeServer.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"
#include "server/match/Match.h"
#include "startup/AssetVersionMgr.h"

using namespace engine;

namespace {

// Seconds that the program's clock gains in each frame, however long the frame really takes. All
// waits in Road count in this time: 3 seconds are 90 frames.
constexpr double kStep = 1.0 / 30;

// Processor time in milliseconds. With the clock of a thread, time spent asleep or in other
// threads does not count.
double Processor(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// In MB.
double Resident() {
    // The second number in statm is the count of resident pages. With pages of 4096 bytes, 25600
    // of them give 100 MB. A file that cannot be read gives 0. The server lives in the same
    // process, so its memory is included.
    long pages = 0, resident = 0;
    if (std::FILE* file = std::fopen("/proc/self/statm", "re")) {
        if (std::fscanf(file, "%ld %ld", &pages, &resident) != 2) resident = 0;
        std::fclose(file);
    }
    return static_cast<double>(resident) * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// The client finds the server of this process.
struct WithServer : ResourcesImp {
    // Only a reference: the server must outlive the registered resources.
    const server::PracticeServer& server;
    explicit WithServer(const server::PracticeServer& server) : server(server) {}
    AssetRef LoadResourceAsset(const std::string& path, const AssetType* type, bool logNotFound) override {
        AssetRef asset = ResourcesImp::LoadResourceAsset(path, type, logNotFound);
        // Every other path passes through unchanged. The platform's settings go through the
        // server, which returns the text that the client is to see.
        if (path != "Config/PlatformInfo") return asset;
        return std::make_shared<TextAsset>(path, server.PlatformInfo(static_cast<const TextAsset&>(*asset).Text()));
    }
};

// Drives server and client in turn on one thread, by touches and keys as a player would. Start
// comes first, then LogIn, then any number of Match calls, each of which begins and ends in the
// lobby. A step that does not come in time throws, which ends the whole road. Each Tell closes a
// section of the measurement and begins the next.
class Road {
public:
    void Start() {
        SetUp();
        if (!LoadScene("SceneRelease")) throw std::runtime_error("the package lacks the first scene");
        Until("a picture", 20, [] { return Painter::Instance().PicturesDrawn() > 0 && Painter::Instance().DrawCalls() > 0; });
        Tell("First picture");
        See("MainLoginUI");
        Tell("Login window opens");
        Wait(3);
        Tell("Login window");
    }

    void LogIn() {
        Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
        Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
        Press("MainLoginUI/SwitchActFrame/m_btnLogin");
        See("GameMainUI");
        // The lobby may already exist behind the loading screen, so the section ends only when
        // that is gone.
        Miss("LoadingUI");
        Tell("Lobby opens");
        Wait(5);
        Tell("Lobby");
    }

    void Match(int number) {
        const std::string match = "Match " + std::to_string(number) + ": ";
        Press("GameMainUI/m_btnPlayRank");
        See("BattleMainUI");
        Miss("LoadingUI");
        Wait(1);
        Tell(match + "opens");
        Miss("RoleDistributionUI");
        // The first match walks for up to 150 seconds, later ones for a quarter of that, 37.5
        // seconds.
        Tour(number == 1 ? 1 : 4);
        Tell(match + "walk");
        server::Match& running = *server::Matches::Of(*m_player);
        // Called on the server directly, so the road need not find something to report or reach a
        // button for it.
        running.meeting.Call(*running.Find(m_player->uin), nullptr);
        See("MeetingUI");
        Until("the vote", 90, [&] { return running.meeting.IsVoting(); });
        Wait(3);
        Tell(match + "vote");
        // Also set on the server: the match ends at this point whatever the vote would bring, and
        // the result windows follow.
        running.End(net::CS_PLAYER_SIDE_CIVILIAN, net::BATTLE_FIN_ALL_WOLF_DIED);
        Press("BattleResultUI/m_tfTransferPage/BattleResultTransferPage/m_btnContinue");
        Wait(2);
        Press("BattleResultUI/m_tfNormal/m_btnQuit");
        See("GameMainUI/m_btnPlayRank");
        Miss("LoadingUI");
        Wait(8);
        Tell("Lobby after " + std::to_string(number));
        if (Shown("MatchInviteUI")) Press("MatchInviteUI/m_btnClose");  // a villager would play again
    }

private:
    void SetUp() {
        m_server = std::make_unique<server::PracticeServer>();
        m_player = m_server->world.SignIn("ann", "hush");
        server::GiveRole(*m_player, "Annabel", 2);
        server::RoleOf(*m_player).Level = 23;  // no beginner
        // Names two villagers as the wolves and keeps the villagers from acting, so that they do
        // not disturb the walk. Set before the first match is opened.
        m_server->world.Of<server::MatchRules>() = {
            .wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false};
        Screen::SetSize(1280, 720);
        // A screen at rest would otherwise go without new pictures, and its frames would look
        // cheaper than those of a moving one.
        Cameras::Instance().DrawEveryFrame();
        AudioDevice::Open();
        BaseLibMgr::InitLib();
        GameLogicMain::InitLog();
        ResourceStart::Register();
        DResources::RegistImp(std::make_shared<WithServer>(*m_server));
        VyxNativeMgr::Init();
        AssetVersionMgr::Instance().Init();
        // Sends the version check to the server in this process.
        BaseConfigInfo::VerCheckUrl = m_server->WebUrl() + "/version";
    }

    void Frame() {
        // Polled before the clock is read, so the server's work in this call is not counted as the
        // client's.
        m_server->Poll();
        const double before = Processor(CLOCK_THREAD_CPUTIME_ID);
        Loop::Instance().Frame(kStep);
        const double own = Processor(CLOCK_THREAD_CPUTIME_ID) - before;
        m_frames.push_back(own);
        m_total += own;
        // Sampled after every frame, so a peak that comes and goes within a single frame is not
        // seen.
        m_highest = std::max(m_highest, Resident());
    }

    // Asks before each frame, so a condition that already holds costs none. The limit is in the
    // program's time: 90 seconds are 2700 frames, after which it throws with `what` as the missing
    // thing.
    template <class F> void Until(const std::string& what, double seconds, F done) {
        for (double left = seconds; !done(); left -= kStep) {
            if (left <= 0) throw std::runtime_error(what + " does not come");
            Frame();
        }
    }
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= kStep) Frame();
    }

    // What stands on the screen, by its path from any shown node.
    static Ref<Node> Below(const Node& node, std::string_view path) {
        // Without a slash `end` is npos, and substr then yields the whole rest as the last name.
        const std::size_t end = path.find('/');
        for (const Ref<Node>& child : node.Children()) {
            if (!child->ActiveInHierarchy() || child->Name() != path.substr(0, end)) continue;
            if (end == path.npos) return child;
            // If the rest of the path is not below this child, the search goes on, since a later
            // sibling may have the same name.
            if (Ref<Node> found = Below(*child, path.substr(end + 1))) return found;
        }
        return nullptr;
    }
    static Ref<Node> Shown(std::string_view path) {
        // The first name is looked up in the scenes; every further one must be a direct child of
        // the node before it. Returns null if any part is absent or not active.
        const std::size_t end = path.find('/');
        const Ref<Node> node = Node::FindInScenes(path.substr(0, end));
        return node && end != path.npos ? Below(*node, path.substr(end + 1)) : node;
    }
    void See(const std::string& path) {
        Until(path, 90, [&] { return static_cast<bool>(Shown(path)); });
    }
    void Miss(const std::string& path) {
        Until("the end of " + path, 90, [&] { return !Shown(path); });
    }
    void Tap(Vec2 at) {
        // Press and release fall into different frames, so the program sees the finger down in one
        // and up in the next.
        Input::Instance().Press(0, at);
        Frame();
        Input::Instance().Release(0, at);
        Frame();
    }
    void Press(const std::string& path) {
        // A tap closes what lies above it, such as a medal that the last match brought.
        for (int taps = 0; taps < 5; ++taps) {
            See(path);
            Wait(0.5);  // windows open with a movement
            // The point to tap is computed from the rectangle, which must be up to date.
            Layout::Settle();
            // Looked up again because the node may have gone during the wait. That uses up one of
            // the five tries.
            const Ref<Node> node = Shown(path);
            if (!node) continue;
            const Vec2 at = Canvas::Of(*node)->WorldToScreen(node->ToWorld(Vec3(node->LocalRect().Middle())));
            // Asked before the tap, which may close or move what lies there. A hit on a child,
            // such as a button's label, counts as the button.
            const Ref<Node> hit = Pointer::Hit(at);
            const bool isMet = hit && hit->IsBelow(*node);
            // Taps even if something else lies on top: this may close it, and the next try then
            // reaches the node.
            Tap(at);
            if (isMet) return;
        }
        throw std::runtime_error(path + " cannot be pressed");
    }
    void Type(const std::string& path, const std::string& text) {
        Press(path);
        // Selects what the field already holds, so that the new text replaces it.
        Input::Instance().PressKey(Key::SelectAll);
        Input::Instance().ReleaseKey(Key::SelectAll);
        Input::Instance().Type(text);
        Wait(0.1);
    }

    // On the village's roads past what stands on the map, every `share`th thing.
    void Tour(std::size_t share) {
        server::Match& match = *server::Matches::Of(*m_player);
        // Looked up at each use, since the position changes with the frames in between.
        const auto at = [&] { return match.Find(m_player->uin)->at; };
        constexpr Vec2 kThumb{225, 160};
        double left = 150 / static_cast<double>(share);
        Input::Instance().Press(0, kThumb);
        Frame();
        // With share 1 the indices are 0, 5, 10 and so on, with share 4 they are 0, 20, 40. Way
        // gives the corners to pass from the present position to the thing.
        for (std::size_t i = 0; i < match.plan.Things().size(); i += 5 * share)
            for (const Vec2 corner : match.plan.Way(at(), match.plan.Things()[i].at))
                for (int steps = 0; steps < 150 && left > 0 && Length(corner - at()) > 1.5f; ++steps, left -= kStep) {
                    // Reached only while the corner is more than 1.5 away, so the length below is
                    // never zero. A corner not reached in 150 steps, 5 seconds, is given up, so an
                    // obstacle cannot hold up the tour.
                    const Vec2 way = corner - at();
                    // Holds the finger 65 pixels from where it went down, in the direction of the
                    // corner. For a way of 3, 4 with length 5 the factor is 13, which moves it by
                    // 39, 52 to 264, 212.
                    Input::Instance().Move(0, kThumb + way * (65 / Length(way)));
                    Frame();
                }
        Input::Instance().Release(0, kThumb);
        Wait(0.5);
    }

    // Prints a line for the frames since the last call. "Frame" is the median: of five sorted
    // times the one at index 2, of an even number the upper of the middle two. "Since start" adds
    // up the processor time of all frames so far and is never reset, unlike the highest memory and
    // the list of frames.
    void Tell(const std::string& place) {
        std::vector<double> frames = m_frames;
        std::sort(frames.begin(), frames.end());
        // True at the first call only, which prints the two heading lines.
        if (!m_told++)
            std::printf("%-22s %8s %8s %9s %9s %9s\n%-22s %8s %8s %9s %9s %9s\n", "", "Memory", "Highest", "Frame", "Longest", "Since", "", "MB", "MB", "ms",
                        "ms", "start, s");
        std::printf("%-22s %8.0f %8.0f %9.2f %9.1f %9.2f\n", place.c_str(), Resident(), m_highest, frames.empty() ? 0 : frames[frames.size() / 2],
                    frames.empty() ? 0 : frames.back(), m_total / 1e3);
        std::fflush(stdout);
        m_highest = 0;
        m_frames.clear();
    }

    std::unique_ptr<server::PracticeServer> m_server;
    // Belongs to the world of m_server.
    server::Player* m_player = nullptr;
    std::vector<double> m_frames;
    double m_total = 0, m_highest = 0;
    int m_told = 0;
};

}  // namespace

int main(int argc, char** argv) {
    // Without an argument one match is played. 0 stops in the lobby, and a negative number stops
    // at the login window. Text that is no number counts as 0.
    const int matches = argc > 1 ? std::atoi(argv[1]) : 1;
    // SDL reads these when it starts, so they must be set before Road opens the screen and the
    // sound. No display or sound card is needed then.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::string home = (std::filesystem::temp_directory_path() / "duskwick-road-XXXXXX").string();
    // Replaces the six X in place with a unique ending, which is why `home` is not const. The
    // directory becomes the home before anything of the program runs, so its files do not mix with
    // a real player's.
    if (!mkdtemp(home.data())) return 1;
    Paths::SetHome(home);
    Clock::StepByHand();
    int result = 0;
    try {
        Road road;
        road.Start();
        if (matches >= 0) road.LogIn();
        for (int i = 1; i <= matches; ++i) road.Match(i);
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "The road ends here: %s\n", failure.what());
        result = 1;
    }
    ProtectedStore::Clear();
    std::error_code ignored;
    std::filesystem::remove_all(home, ignored);
    // _exit writes out no buffers and runs no destructors of static objects, so the output must be
    // flushed here.
    std::fflush(nullptr);
    _exit(result);  // threads of the graphics driver may still run
}
