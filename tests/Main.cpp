/*
 * Runs the tests in a temporary home, with a clock stepped by hand and a watch on the log.
 * LogWatch hears the engine's log directly and the start and end of tests through Borrowed. A
 * start empties its lists and seeds chance, messages are matched against the expected texts in
 * between, and the end reports the texts that were not met.
 */
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <random>

#include <unistd.h>

#include "Support.h"
#include "engine/GraphicsContext.h"
#include "engine/Paths.h"
#include "engine/Preferences.h"
#include "engine/Random.h"

namespace {

struct LogWatch : testing::EmptyTestEventListener {
    static LogWatch& Instance() {
        static LogWatch watch;
        return watch;
    }
    struct Expected {
        std::string text;
        bool met = false;
    };
    std::vector<Expected> expected;
    std::vector<std::string> lines;
    std::uint32_t seed = 0;  // of the test's chance

    void Listen(std::string message, std::string, engine::LogKind kind) {
        // Kept before the kind is looked at, so that Logged also shows plain lines and warnings.
        lines.push_back(std::to_string(static_cast<int>(kind)) + " " + message);
        if (kind == engine::LogKind::Plain || kind == engine::LogKind::Warning) return;
        // The first expected text found in the message is marked, and it may match many messages.
        // With "load" and "load failed" expected in that order, the message "load failed" marks
        // only "load".
        auto match = std::find_if(expected.begin(), expected.end(), [&](Expected& e) { return message.find(e.text) != message.npos; });
        if (match == expected.end()) ADD_FAILURE() << "Nobody expected this in the log: " << message;
        else match->met = true;
    }
    void OnTestStart(const testing::TestInfo&) override {
        expected.clear();
        lines.clear();
        const char* asked = std::getenv("SEED");
        seed = asked ? static_cast<std::uint32_t>(std::strtoul(asked, nullptr, 10)) : std::random_device{}();
        engine::SeedRandom(seed);
    }
    void OnTestEnd(const testing::TestInfo& test) override {
        // Checked before the result is asked for, so that a missing message also prints the seed.
        for (const Expected& e : expected)
            if (!e.met) ADD_FAILURE() << "Missing in the log: " << e.text;
        if (test.result()->Failed()) std::printf("With the same chance again: SEED=%u ./test %s.%s\n", seed, test.test_suite_name(), test.name());
    }
};

}  // namespace

void test::ExpectLog(std::string text) { LogWatch::Instance().expected.push_back({std::move(text)}); }
const std::vector<std::string>& test::Logged() { return LogWatch::Instance().lines; }

// A phone of its own for every run, gone afterwards.
struct FreshHome {
    // mkdtemp writes the real name over the X's in this very string, which Leave later removes.
    std::string path = "/tmp/duskwick-test-XXXXXX";
    FreshHome() { engine::Paths::SetHome(mkdtemp(path.data())); }
    ~FreshHome() { Leave(); }
    void Leave() {
        engine::ProtectedStore::Clear();
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

int main(int argc, char** argv) {
    // The last argument keeps a value that the environment already has.
    setenv("LP_NUM_THREADS", "0", 0);  // drawing: the search for leaks at the end stumbles over threads now and then
    FreshHome home;
    testing::InitGoogleMock(&argc, argv);
    engine::Clock::StepByHand();
    LogWatch& watch = LogWatch::Instance();
    engine::OnLog().Add({&watch, &LogWatch::Listen});
    auto& listeners = testing::UnitTest::GetInstance()->listeners();
    // Ahead of the printer, whose last word would otherwise be "OK".
    auto* printer = listeners.Release(listeners.default_result_printer());
    // The listeners delete what is appended to them. LogWatch is a static object, so they get this
    // small forwarder to own instead.
    struct Borrowed : testing::EmptyTestEventListener {
        void OnTestStart(const testing::TestInfo& info) override { LogWatch::Instance().OnTestStart(info); }
        void OnTestEnd(const testing::TestInfo& info) override { LogWatch::Instance().OnTestEnd(info); }
    };
    listeners.Append(printer);
    listeners.Append(new Borrowed);  // ends are told in reverse order
    const int result = RUN_ALL_TESTS();
    // The search for leaks breaks off now and then beside the threads of a graphics driver.
    if (!engine::GraphicsContext::Instance().HasStarted()) return result;
    // _exit runs no destructors and flushes no streams, so both are done by hand before it.
    home.Leave();
    std::fflush(nullptr);
    _exit(result);
}
