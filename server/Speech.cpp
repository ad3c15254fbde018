/*
 * Carries what is said to the world, in a room and in private, and keeps part of it for later
 * logins. Message puts the channel, time and card on the words, and Deliver packs them for one
 * player. World lines and whispers are then stored with only the number of the other side, and the
 * backlog looks up the cards afresh, drops blocked people and sorts by time. Room talk is not
 * kept.
 */
#include "server/Speech.h"

#include <algorithm>
#include <span>

#include "server/AccountFile.h"
#include "server/Blocked.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

void Deliver(const Player& player, std::span<const CSChatItemData> messages) {
    CSChatNotifySpeak notify;
    for (const CSChatItemData& message : messages) {
        // A packet goes out when it is full or with the last message, and only the last one
        // carries SendFinish. If a packet held 10, then 23 messages would go as 10, 10 and 3. An
        // empty list sends nothing.
        notify.ChatItemData[notify.ChatItmeCnt++] = message;
        notify.SendFinish = &message == &messages.back();
        if (notify.SendFinish || notify.ChatItmeCnt == notify.ChatItemData.size()) player.Send(std::exchange(notify, {}));
    }
}

// The card and time always come from the server, whatever the words had in those fields. In
// private talk the card is that of the other side, even on a player's own words; IsSender tells
// who spoke.
CSChatItemData Message(CS_CHAT_TYPE channel, const CSRoleBaseShowData& card, const CSChatItemData& words, bool isSender) {
    CSChatItemData message = words;
    message.ChatType = static_cast<std::uint8_t>(channel);
    message.Time = World::Now();
    message.SenderRoleNO = card.RoleNO;
    message.IsSender = isSender;
    message.RoleBaseData = card;
    return message;
}

// ---- what is kept for the next login. Of the others only their numbers: they may look different then.

template <class T> void Keep(std::vector<T>& list, std::size_t most, T entry) {
    list.push_back(std::move(entry));
    // One entry is added at a time, so dropping one is enough to stay within the limit.
    if (list.size() > most) list.erase(list.begin());
}

// What a player said and heard in private, the oldest first.
struct Whispers {
    std::vector<CSChatItemData> messages;
};
const Lasting whispers(
    "unheard", [](Player& player) { return SaveList(player.Of<Whispers>().messages); },  // once it held nothing else
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Whispers>().messages); });

struct WorldLine {
    CSChatItemData said;
    Words words = {};  // a villager's: each hears them in his language
};
struct WorldChat {
    std::vector<WorldLine> lines;
};
constexpr std::size_t kWorldLines = 30;

// It stands with the first account.
const Lasting worldChat(
    "worldChat",
    [](Player& player) {
        engine::Json saved{engine::Json::Items()};
        // The other accounts save an empty list, or each line would come back once per account.
        if (&player != player.world.Players().front().get()) return saved;
        for (const WorldLine& line : player.world.Of<WorldChat>().lines) {
            engine::Json entry, places{engine::Json::Items()};
            for (const std::string& place : line.words.places) places.Add(place);
            entry.Set("said", PackText(CSChatItemData::kRecord, &line.said));
            entry.Set("words", line.words.text);
            entry.Set("places", places);
            saved.Add(entry);
        }
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        for (const engine::Json& entry : saved.AsArray()) {
            WorldLine line{.words = {.text = entry.Text("words")}};
            UnpackText(CSChatItemData::kRecord, &line.said, entry.Text("said"));
            for (const engine::Json& place : entry["places"].AsArray()) line.words.places.push_back(place.AsText());
            // Goes through Keep as new lines do, so the limit also holds after loading.
            Keep(player.world.Of<WorldChat>().lines, kWorldLines, std::move(line));
        }
    });

const Greeting backlog([](Player& player) {
    // A copy, so that the changes below do not reach what is stored.
    std::vector<CSChatItemData> messages = player.Of<Whispers>().messages;
    for (const auto& [said, words] : player.world.Of<WorldChat>().lines) {
        messages.push_back(said);
        if (!words.text.empty()) messages.back().Text = words.In(player.language);
        // World lines are stored once for everybody, so whose they are is worked out for each
        // player.
        messages.back().IsSender = said.RoleBaseData.Uin == player.uin;
        messages.back().IsRead = 1;
    }
    std::erase_if(messages, [&](const CSChatItemData& message) { return HasBlocked(player, message.RoleBaseData.Uin); });
    // Stable, so messages of the same time keep the order in which they were said.
    std::ranges::stable_sort(messages, {}, &CSChatItemData::Time);
    // Comes after the check for blocked people, which needs the stored number.
    for (CSChatItemData& message : messages) message.RoleBaseData = CardOf(player.world, message.RoleBaseData.Uin);
    Deliver(player, messages);
});

// ---- what is said now

void TellWorld(World& world, const CSRoleBaseShowData& who, WorldLine line) {
    constexpr std::uint8_t kRecruit = 2;
    line.said = Message(CS_CHAT_WORLD, who, line.said, false);
    for (const auto& player : world.Players()) {
        CSChatItemData message = line.said;
        // Only a villager's line has words to translate; a player's goes out as he wrote it.
        if (!line.words.text.empty()) message.Text = line.words.In(player->language);
        message.IsSender = player->uin == who.Uin;
        Deliver(*player, {&message, 1});
    }
    // The full card has been sent by now; only the number is kept.
    line.said.RoleBaseData = {.Uin = who.Uin};
    if (line.said.TextType != kRecruit) Keep(world.Of<WorldChat>().lines, kWorldLines, std::move(line));  // a room is soon gone
}

void Whisper(Player& player, const CSRoleBaseShowData& partner, const CSChatItemData& words, bool isSender) {
    constexpr std::size_t kMost = 100;
    // For a blocked partner nothing is delivered or kept, on this player's side only.
    if (HasBlocked(player, partner.Uin)) return;
    CSChatItemData message = Message(CS_CHAT_PRIATE, partner, words, isSender);
    Deliver(player, {&message, 1});
    message.RoleBaseData = {.Uin = partner.Uin};
    // His own words count as read, the partner's wait for MarkRead.
    message.IsRead = isSender;
    Keep(player.Of<Whispers>().messages, kMost, std::move(message));
}

}  // namespace

bool IsWorldSilent(World& world) { return world.Of<WorldChat>().lines.empty(); }
void SayToWorld(World& world, const CSRoleBaseShowData& who, const CSChatItemData& words) { TellWorld(world, who, {words}); }
void SayToWorld(World& world, const CSRoleBaseShowData& villager, const Words& text, std::uint8_t textType) {
    TellWorld(world, villager, {{.TextType = textType}, text});
}

void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& who, const CSChatItemData& words) {
    // Villagers in the room have no connection and are passed over.
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin)) {
            const CSChatItemData message = Message(CS_CHAT_MATCH_ROOM, who, words, player->uin == who.Uin);
            Deliver(*player, {&message, 1});
        }
}
void SayToRoom(World& world, const Room& room, const CSRoleBaseShowData& villager, const Words& text) {
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const Player* player = world.Find(member.PlayerBaseData.Uin)) {
            const CSChatItemData message = Message(CS_CHAT_MATCH_ROOM, villager, {.Text = text.In(player->language)}, false);
            Deliver(*player, {&message, 1});
        }
}

// Each side gets its own copy, under the card of the other. An unknown partner gets nothing, and
// the speaker does not see his words either.
void SayTo(World& world, const CSRoleBaseShowData& who, std::uint32_t partner, const CSChatItemData& words) {
    constexpr double kThinks = 1.5;
    Player* speaker = world.Find(who.Uin);
    const CSRoleBaseShowData* villager = FindVillager(partner);
    Player* listener = world.Find(partner);
    if (speaker && (villager || listener)) Whisper(*speaker, CardOf(world, partner), words, true);
    if (listener) Whisper(*listener, who, words, false);
    // The answer comes back through SayTo with the villager as the speaker. World.Find knows no
    // player for him, so speaker is null there and the answer is not answered in turn.
    if (villager && speaker)
        world.After(kThinks, [&world, villager, speaker] {
            SayTo(world, *villager, speaker->uin, {.Text = Words{"I am at the mill. Shall we play? [happy]"}.In(speaker->language)});
        });
}
bool HasJustTalked(World& world, std::uint32_t villager) {
    constexpr std::uint32_t kHour = 3600;
    // Words in either direction count, since both are kept under the villager's number. A message
    // exactly 3600 seconds old is too old.
    return std::ranges::any_of(world.Players(), [=, since = World::Now() - kHour](const std::unique_ptr<Player>& player) {
        return std::ranges::any_of(player->Of<Whispers>().messages,
                                   [=](const CSChatItemData& message) { return message.RoleBaseData.Uin == villager && message.Time > since; });
    });
}

// Changes only what is stored, which shows in the backlog at the next login.
void MarkRead(Player& player, std::uint32_t partner) {
    for (CSChatItemData& message : player.Of<Whispers>().messages)
        if (message.RoleBaseData.Uin == partner) message.IsRead = 1;
}
// The partner's own copy of the talk remains.
void ForgetTalk(Player& player, std::uint32_t partner) {
    std::erase_if(player.Of<Whispers>().messages, [=](const CSChatItemData& message) { return message.RoleBaseData.Uin == partner; });
}

}  // namespace server
