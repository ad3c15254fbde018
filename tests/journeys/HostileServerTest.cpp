// A server whose messages are well formed and full of nonsense, while a finger presses whatever it meets. The client may
// show odd things, but it neither ends nor hangs, and finds back to a lobby that can be played from.
#include <algorithm>
#include <array>
#include <climits>
#include <limits>

#include "engine/Button.h"
#include "engine/Json.h"
#include "engine/Layout.h"
#include "engine/Pointer.h"
#include "engine/Random.h"
#include "journeys/InTheLobby.h"
#include "protocol/All.h"
#include "server/match/Match.h"

// Being weak, this has a null address when no sanitizer is linked in. FillsNoMemory tests the
// address before it calls, and skips itself otherwise.
extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

using engine::Json;
using ProtoBase::Field, ProtoBase::Kind, ProtoBase::Record;

// The order counts: Text and NameOf use these values as indices into their tables.
enum class Nonsense { Nothing, Least, Most, MinusOne, Chance };

// For unsigned types Least is 0, the same as Nothing, and MinusOne wraps to the largest value, so
// 255 for a byte. Floating point needs cases of its own: its min() is the smallest positive normal
// number, not the lowest, so infinities stand at both ends and NaN takes the place of -1.
template <class Number> Number Value(Nonsense nonsense) {
    using Limits = std::numeric_limits<Number>;
    switch (nonsense) {
        case Nonsense::Least: return std::is_floating_point_v<Number> ? -Limits::infinity() : Limits::min();
        case Nonsense::Most: return std::is_floating_point_v<Number> ? Limits::infinity() : Limits::max();
        case Nonsense::MinusOne: return std::is_floating_point_v<Number> ? Limits::quiet_NaN() : static_cast<Number>(-1);
        case Nonsense::Chance:
            // RandomInt leaves out its upper bound, so this is an even choice between a small
            // number from 0 to 11, which may well name something real, and a number from nearly
            // the whole range of int. The cast then cuts it to the field: 300 becomes 44 in a
            // byte.
            return engine::RandomInt(0, 2) ? static_cast<Number>(engine::RandomInt(0, 12)) : static_cast<Number>(engine::RandomInt(INT_MIN, INT_MAX));
        case Nonsense::Nothing: break;
    }
    return {};
}

std::string Text(Nonsense nonsense, std::size_t longest) {
    // Indexed by Nonsense, so Least gets the placeholders, Most the unclosed tags and MinusOne
    // bytes that are not valid UTF-8. The last text is reached by Chance, which draws from all
    // five.
    static constexpr const char* kTexts[] = {"", "{0}{1}{99999999999}", "<color=#12><b></color><size=99999>", "\xFF\xC0\x80\n\r\t", "-1"};
    std::string text = kTexts[nonsense == Nonsense::Chance ? engine::RandomInt(0, 5) : static_cast<int>(nonsense)];
    // Each round adds 17 bytes, until there are at least 300 for the cut below to work on.
    if (nonsense == Nonsense::Most)
        while (text.size() < 300) text += "狼W[9|9|9|9|9|9]";
    // The cut counts bytes, so it may fall within 狼, which takes three of them in UTF-8.
    return text.substr(0, longest);
}

// Lists have a length that the wire allows; all else is as it comes.
void Fill(const Record& type, void* record, Nonsense nonsense) {
    constexpr int kLongest = 25;  // more of the longest do not fit a packet
    for (std::size_t f = 0; f < type.fields.size(); ++f) {
        const Field& field = type.fields[f];
        // Stays -1 unless this field counts a list. One field may count several lists, and then
        // the shortest capacity holds for them: capacities of 40 and 10 give 25 after the first
        // and 10 after the second.
        int longest = -1;
        bool selects = false;
        for (const Field& other : type.fields) {
            if (other.count == static_cast<int>(f)) longest = std::min({longest < 0 ? kLongest : longest, kLongest, static_cast<int>(other.capacity)});
            // Set when the value of this field chooses the form that another field takes.
            selects |= other.selector == static_cast<int>(f);
        }
        // A capacity of 0 still gets one pass, for the single value. Lists are filled to their
        // capacity, whatever their count says.
        for (std::size_t i = 0; i < std::max<std::size_t>(field.capacity, 1); ++i) {
            void* place = static_cast<char*>(record) + field.offset + i * field.size;
            // The argument only carries the type. Its value is not used.
            const auto set = [&]<class Number>(Number) {
                const bool isEmpty = nonsense == Nonsense::Nothing;
                auto& number = *static_cast<Number*>(place);
                // A count stays between 0 and longest, both included, since Chance draws below
                // longest + 1. The other kinds of nonsense claim the full length. A selector gets
                // 0 to 5 for all kinds but Nothing, so that forms are really chosen instead of one
                // extreme value being refused each time.
                if (longest >= 0) number = static_cast<Number>(isEmpty ? 0 : nonsense == Nonsense::Chance ? engine::RandomInt(0, longest + 1) : longest);
                else if (selects) number = static_cast<Number>(isEmpty ? 0 : engine::RandomInt(0, 6));
                else number = Value<Number>(nonsense);
            };
            switch (field.kind) {
                case Kind::U8: set(std::uint8_t{}); break;
                case Kind::U16: set(std::uint16_t{}); break;
                case Kind::I16: set(std::int16_t{}); break;
                case Kind::U32: set(std::uint32_t{}); break;
                case Kind::I32: set(std::int32_t{}); break;
                case Kind::U64: set(std::uint64_t{}); break;
                case Kind::I64: set(std::int64_t{}); break;
                case Kind::F32: set(float{}); break;
                case Kind::Text: *static_cast<std::string*>(place) = Text(nonsense, field.maxText ? field.maxText - 1u : 60u); break;
                case Kind::Record:
                    // A skipped result keeps what it held: the default in a message from Send, the
                    // server's own verdict in a rewritten reply.
                    if (std::string_view(field.record->name) != "ProtoResult") Fill(*field.record, place, nonsense);  // refusals end too early
                    break;
            }
        }
    }
}

// An inactive node hides its whole branch. Buttons that lie under another window are collected
// too, so a click meant for one may land on what covers it.
void CollectButtons(const engine::Ref<engine::Node>& node, std::vector<engine::Ref<engine::Node>>& found) {
    if (!node->ActiveInHierarchy()) return;
    if (node->Get<engine::Button>()) found.push_back(node);
    for (const auto& child : node->Children()) CollectButtons(child, found);
}

// Begin comes first: it sets me and messages, which the others use. Send, Touch and FindBack then
// make up a round of nonsense and the way out of it.
struct HostileServer : test::InTheLobby {
    server::Player* me = nullptr;
    std::vector<const Record*> messages;

    void Begin() {
        me = &Known("ann", "Annabel", 500, 3);
        Start();
        LogIn("ann");
        test::ExpectLog("");  // whatever the client says to it
        engine::LogError("nonsense begins");
        // Takes what a server may send by itself or as an answer. The logout is left out, and
        // SpoilEachMember sends it on purpose.
        for (const Record* record : net::AllRecords())
            if (record->command && !record->isRequest && std::string_view(record->name) != "CSActLogoutRes") messages.push_back(record);
        // Those that lead out of a match come last.
        std::ranges::stable_partition(messages, [](const Record* message) {
            // True puts a message in front. The partition is stable, so the order within both
            // groups stays and a seeded run meets the same sequence.
            const std::string_view name = message->name;
            return !name.ends_with("RoomRes") && !name.ends_with("BattleRoom") && !name.ends_with("EndNotify") && name != "CSActLoginRes" &&
                   name != "CSRoleLoginRes";
        });
    }
    void Send(const Record& type, Nonsense nonsense) {
        const std::shared_ptr<void> message = type.make();
        Fill(type, message.get(), nonsense);
        // Lobby and match are separate connections that may have ended meanwhile. One that is gone
        // is passed over, and with both there the same message goes to each.
        if (const auto lobby = me->lobby.lock()) lobby->Send(type, message.get());
        if (const auto match = me->match.lock()) match->Send(type, message.get());
    }
    // Whatever button it meets.
    void Touch() {
        std::vector<engine::Ref<engine::Node>> buttons;
        for (const auto& root : engine::World::Instance().Roots()) CollectButtons(root, buttons);
        if (buttons.empty()) return;
        // The points to click are computed from the layout, which the last messages may have
        // changed.
        engine::Layout::Settle();
        test::Click(test::ScreenPoint(*buttons[static_cast<std::size_t>(engine::RandomInt(0, static_cast<int>(buttons.size())))]));
    }
    // Being shown is not enough: the topmost thing at the node's point must belong to it. FindBack
    // relies on this to tell a usable window from one that lies under another.
    static bool Meets(std::string_view path) {
        engine::Layout::Settle();
        const engine::Ref<engine::Node> node = test::Shown(path), hit = node ? engine::Pointer::Hit(test::ScreenPoint(*node)) : nullptr;
        return hit && hit->IsBelow(*node);
    }
    // Names what stands open two levels below the roots, for the message when FindBack fails.
    static std::string Windows() {
        std::string names;
        for (const auto& root : engine::World::Instance().Roots())
            for (const auto& child : root->Children())
                for (const auto& window : child->Children())
                    if (window->ActiveInHierarchy()) names += child->Name() + "/" + window->Name() + " ";
        return names;
    }
    // The server behaves again, and the player wants to play.
    void FindBack() {
        // Drops the rewriting of replies, without which the way back would be spoiled again.
        server->switches = {};
        // Up to 60 steps, each followed by a second of waiting. A step does one thing and looks
        // again, as an earlier message may still open windows in between.
        for (int i = 0; i < 60 && !Meets(kPlay); ++i) {
            if (Meets("MainLoginUI/SwitchActFrame/m_btnLogin")) {
                Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
                Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
                Press("MainLoginUI/SwitchActFrame/m_btnLogin");
            } else if (Meets("MainLoginUI/m_btnStart")) {
                // Rounds 0, 1 and 2 press start, round 3 changes the account, and so on by fours.
                Press(i % 4 < 3 ? "MainLoginUI/m_btnStart" : "MainLoginUI/m_btnSwitchAccount");  // what does not help is not done for ever
            } else {
                // Something unknown lies on top, and Escape asks it to close. The frame in between
                // lets the client notice the key before it is released.
                engine::Input::Instance().PressKey(engine::Key::Escape);
                test::Frames(1);
                engine::Input::Instance().ReleaseKey(engine::Key::Escape);
            }
            Wait(1);
        }
        EXPECT_TRUE(Meets(kPlay)) << Windows();
    }
    // With what the client kept on the phone. It knows the account, and logs in by itself.
    void StartAgain() {
        // The new server knows nobody, so it needs the same account again for what the client kept
        // to fit.
        Known("ann", "Annabel", 500, 3);
        Start();
        FindBack();
    }
};

struct Sending : HostileServer, testing::WithParamInterface<Nonsense> {
    void SendAll() {
        // Spoils the replies to the client's own requests as well, besides the messages that Send
        // pushes unasked.
        server->switches.rewrite = [](const Record& type, void* reply) { Fill(type, reply, GetParam()); };
        for (std::size_t i = 0; i < messages.size(); ++i) {
            Send(*messages[i], GetParam());
            Wait(0.1);
            // A touch after messages 0, 4, 8 and so on, so that windows opened by nonsense are
            // also used.
            if (i % 4 == 0) Touch();
        }
        FindBack();
    }
};

// And the phone, with whatever the client kept of it.
TEST_P(Sending, LeavesTheClientUsable) {
    Earlier([&] {
        engine::SeedRandom(7);
        Begin();
        SendAll();
    });
    StartAgain();
}

TEST_P(Sending, LeavesAMatchThatCanBeLeft) {
    engine::SeedRandom(5);
    server->world.Of<server::MatchRules>() = {.startSeconds = 1};
    Begin();
    Press(kPlay);
    See("RoleDistributionUI", 60);
    // Waits until the roles have been shown, so that the nonsense meets a match in progress.
    Miss("RoleDistributionUI", 60);
    SendAll();
}

// As many messages as an hour brings: what the client keeps of them has an end.
TEST_F(HostileServer, FillsNoMemory) {
    if (!__sanitizer_get_current_allocated_bytes) GTEST_SKIP() << "only the tests' own build counts bytes";
    // The first 20 rounds may fill caches. From round 20 to round 80 come 60 × 40 = 2400 more
    // messages, for which memory may grow by less than 12 MiB.
    constexpr int kRounds = 80, kSettled = 20;
    constexpr std::size_t kMessages = 40, kCaches = 12 << 20;
    engine::SeedRandom(11);
    Begin();
    std::size_t settled = 0;
    for (int round = 0; round <= kRounds; ++round) {
        if (round == kSettled || round == kRounds) {
            // Both measurements are taken in the lobby after a pause, so that they compare like
            // with like and not a window or message that is just passing.
            FindBack();
            Wait(20);
            const std::size_t now = __sanitizer_get_current_allocated_bytes();
            if (round == kSettled) settled = now;
            else EXPECT_LT(now, settled + kCaches);
        }
        // Set anew in each round, because FindBack clears the switches.
        server->switches.rewrite = [](const Record& type, void* reply) { Fill(type, reply, Nonsense::Chance); };
        for (std::size_t i = 0; i < kMessages; ++i) {
            Send(*messages[static_cast<std::size_t>(engine::RandomInt(0, static_cast<int>(messages.size())))], Nonsense::Chance);
            Wait(0.1);
            if (i % 4 == 0) Touch();
        }
    }
}

// The member with this number, counted through all levels, gets another value; none takes it away.
Json With(const Json& whole, int& number, const Json* value) {
    Json changed = whole.Is(Json::Kind::Object) ? Json(Json::Members()) : Json(Json::Items());
    if (whole.Is(Json::Kind::Array)) {
        for (const Json& item : whole.AsArray()) changed.Add(With(item, number, value));
    } else if (whole.Is(Json::Kind::Object)) {
        for (const auto& [key, old] : whole.AsObject()) {
            // Counts a member before its content and goes on in one count through the branches;
            // items of arrays have no number. In {"a":1,"b":{"c":2}} number 2 is c: a leaves 1, b
            // leaves 0, and c is met at 0. Afterwards number is negative, so nothing else matches.
            // If it is still 0 or more at the end, there was no such member.
            if (number-- != 0) changed.Set(key, With(old, number, value));
            else if (value) changed.Set(key, *value);
        }
    } else {
        return whole;
    }
    return changed;
}

struct HostileWeb : HostileServer, testing::WithParamInterface<const char*> {
    static std::vector<std::optional<Json>> Values() {
        // nullopt stands for a missing member. The others are a wrong kind, the ends of the
        // integers, a number beyond them, 60 nested arrays and a very long text.
        return {std::nullopt,
                "x",
                std::numeric_limits<std::int64_t>::min(),
                std::numeric_limits<std::int64_t>::max(),
                1e300,
                Json::Parse(std::string(60, '[') + std::string(60, ']')),
                std::string(100000, 'W') + "{0}<size=99999>"};
    }
    // What the service may say besides.
    static Json Complete(const std::string& path, Json answer) {
        // Adds members that the answer may lack, so that they get spoiled in their turn. Those
        // already there keep their values.
        if (path != "/servers") return answer;
        for (const auto& [key, text] : std::map<std::string, std::string>{{"last_vist_worlds", "[1]"},
                                                                          {"role_world_ids", R"([{"world_id":"1","level":"4","role_name":"Ann"}])"},
                                                                          {"gray_world", "[2]"},
                                                                          {"gray_update", R"({"update":1,"version":"9","asseturl":"http://127.0.0.1:9/"})"},
                                                                          {"ban_enter_other", "0"}})
            if (!answer.Has(key)) answer.Set(key, *Json::Parse(text));
        return answer;
    }
    void SpoilEachMember();
};

void HostileWeb::SpoilEachMember() {
    bool isOver = false;
    const std::vector<std::optional<Json>> values = Values();
    // Even members get values 0, 2, 4 and 6, odd ones 1, 3 and 5. The number of members is not
    // known beforehand: the loop ends once With has run past the last one.
    for (int member = 0; !isOver; ++member)
        for (std::size_t i = static_cast<std::size_t>(member % 2); i < values.size(); i += 2) {  // every other one: that is long enough
            const std::optional<Json>& value = values[i];
            // Holds references to member, value and isOver, so it is removed again before the
            // round ends.
            server->webSwitches.rewrite = [&](const std::string& path, std::string& body) {
                if (path != GetParam()) return;
                int number = member;
                const Json answer = With(Complete(path, Json::Parse(body).value()), number, value ? &*value : nullptr);
                isOver = number >= 0;
                body = answer.Write();
            };
            SCOPED_TRACE(std::to_string(member) + " " + (value ? value->Write().substr(0, 30) : "missing"));
            // Puts the client back to the login, where it asks for the answers again.
            if (const auto lobby = me->lobby.lock()) lobby->Send(net::CSActLogoutRes{.GameReason = 6});  // as the player wished
            Wait(1);
            Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
            Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
            Press("MainLoginUI/SwitchActFrame/m_btnLogin");
            Wait(1);
            // A spoiled answer may leave the client here, perhaps with a window open, so one
            // button is tried.
            if (test::Shown("MainLoginUI")) Touch();
            Wait(0.5);
            server->webSwitches.rewrite = nullptr;
            FindBack();
            // Stops at the first failure, which the trace above names by member and value.
            if (isOver || HasFailure()) return;
        }
}

// Each part of an answer in turn is missing, of another kind, huge or deep.
TEST_P(HostileWeb, LeavesTheLoginUsable) {
    Earlier([&] {
        engine::SeedRandom(3);
        Begin();
        SpoilEachMember();
    });
    StartAgain();
}
// The slash is dropped because test names may hold letters, digits and underscores: "/auth"
// becomes "auth".
INSTANTIATE_TEST_SUITE_P(HostileServer, HostileWeb, testing::Values("/version", "/auth", "/servers", "/notice"),
                         [](const auto& info) { return std::string(info.param).substr(1); });

std::string NameOf(const testing::TestParamInfo<Nonsense>& info) {
    return std::array{"Nothing", "Least", "Most", "MinusOne", "Chance"}[static_cast<std::size_t>(info.param)];
}
INSTANTIATE_TEST_SUITE_P(HostileServer, Sending, testing::Values(Nonsense::Nothing, Nonsense::Least, Nonsense::Most, Nonsense::MinusOne, Nonsense::Chance),
                         NameOf);

}  // namespace
