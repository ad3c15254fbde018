/*
 * Makes a fixed cast of role cards from the positions in a list of names, and works out their
 * stars and charm from uin and day alone, so the same day gives the same numbers after a restart.
 * Villagers() builds the cards once and renews division and star when the day has changed;
 * FindVillager searches that same list.
 */
#include "server/Villagers.h"

#include <algorithm>
#include <utility>

#include "server/Divisions.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::uint32_t kFirstUin = 900001;
// The position decides uin, sex, level and looks, so a new order makes other people of them.
constexpr const char* kNames[] = {"Marigold", "Oswin", "Tansy", "Corvin", "Juniper", "Alder", "Briony", "Fennel", "Wren", "Hollis", "Linnet", "Barnaby"};

std::uint32_t Place(std::uint32_t uin) { return uin - kFirstUin; }  // from 0

// Each day every villager has another one than the others, and within twelve days each of these.
std::uint32_t Luck(std::uint32_t uin, std::uint32_t day) {
    // kApart and twelve have no common divisor, so twelve places hit twelve different entries. On
    // a day divisible by twelve, place 0 gets entry 0, which is 9, and place 1 entry 7, which is
    // 3.
    constexpr std::uint32_t kLuck[] = {9, 2, 12, 5, 7, 6, 8, 3, 11, 4, 10, 1}, kApart = 7;
    static_assert(std::size(kLuck) == std::size(kNames));
    return kLuck[(kApart * Place(uin) + day) % std::size(kLuck)];
}

template <class Number, std::size_t N> constexpr Number Pick(const Number (&things)[N], std::uint32_t number) { return things[number % N]; }

net::CSRoleBaseShowData Make(std::uint32_t number) {
    constexpr std::int32_t kOutfits[] = {101, 102, 101, 103}, kPets[] = {0, 201, 0, 202, 0}, kFrames[] = {0, 2001, 0, 2002, 0, 0}, kBubbles[] = {0, 0, 3001};
    constexpr std::uint16_t kFirstHead = 1001, kHeads[] = {kFirstHead, 1003, kFirstHead, 1002, 1005, kFirstHead, 1007};
    const std::uint8_t sex = number % 2 ? net::SEX_TYPE_MAN : net::SEX_TYPE_WOMEN;
    const std::uint16_t head = Pick(kHeads, number);
    return {.Uin = kFirstUin + number,
            .RoleNO = kFirstUin + number,
            .RoleName = kNames[number],
            .Sex = sex,
            .Level = 28 - 2 * number + number * 5 % 3,
            .VIPLevel = number % 5 == 1,
            .Head = head,
            .HeadSex = head == kFirstHead ? sex : std::uint8_t{0},  // the others are for everybody
            .FashionID = Pick(kOutfits, number),
            .PetID = Pick(kPets, number),
            .HeadFrame = Pick(kFrames, number),
            .ChatFrame = Pick(kBubbles, number)};
}

}  // namespace

const std::vector<net::CSRoleBaseShowData>& Villagers() {
    static std::vector<net::CSRoleBaseShowData> all = [] {
        std::vector<net::CSRoleBaseShowData> villagers;
        for (std::uint32_t number = 0; number < std::size(kNames); ++number) villagers.push_back(Make(number));
        return villagers;
    }();
    // No real day has this number, so the first call fills in the divisions too.
    static std::uint32_t day = UINT32_MAX;
    if (const std::uint32_t today = World::Today(); std::exchange(day, today) != today)
        for (net::CSRoleBaseShowData& villager : all) {
            const Division division = Division::With(VillagerStars(villager.Uin, today));
            villager.DivisionID = division.id;
            villager.Star = division.star;
        }
    return all;
}

// The pointer stays valid, since the list never grows once it is made, but the card behind it
// changes with the day.
const net::CSRoleBaseShowData* FindVillager(std::uint32_t uin) {
    auto found = std::ranges::find(Villagers(), uin, &net::CSRoleBaseShowData::Uin);
    return found == Villagers().end() ? nullptr : &*found;
}

std::int32_t VillagerStars(std::uint32_t uin, std::uint32_t day) {
    constexpr std::int32_t kBest = Division{.id = Division::kLast, .star = 1}.Total(), kBetweenTwo = 3;
    // Luck adds 0 to 6 stars and neighbours are 3 apart, so they can overtake each other: with
    // luck 3 place 1 has kBest - 2, with luck 12 place 2 has kBest.
    return kBest - kBetweenTwo * static_cast<std::int32_t>(Place(uin)) + static_cast<std::int32_t>(Luck(uin, day) / 2);
}

std::uint32_t VillagerCharm(std::uint32_t uin, std::uint32_t day) {
    constexpr std::uint32_t kDaisies = 5, kOtherLuck = 5;  // who wins is not who is given flowers
    return kDaisies * Luck(uin, day + kOtherLuck);
}

}  // namespace server
