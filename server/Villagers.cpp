#include "server/Villagers.h"

#include <algorithm>

namespace server {

const std::vector<net::CSRoleBaseShowData>& Villagers() {
    static const std::vector<net::CSRoleBaseShowData> all = [] {
        constexpr const char* kNames[] = {"Marigold", "Oswin",  "Tansy", "Corvin", "Juniper", "Alder",
                                          "Briony",   "Fennel", "Wren",  "Hollis", "Linnet",  "Barnaby"};
        constexpr std::uint32_t kFirstUin = 900001;
        std::vector<net::CSRoleBaseShowData> villagers;
        for (const char* name : kNames) {
            const auto number = static_cast<std::uint32_t>(villagers.size());
            const std::uint8_t sex = number % 2 ? net::SEX_TYPE_MAN : net::SEX_TYPE_WOMEN;
            villagers.push_back({.Uin = kFirstUin + number,
                                 .RoleNO = kFirstUin + number,
                                 .RoleName = name,
                                 .Sex = sex,
                                 .Level = 28 - 2 * number + number * 5 % 3,
                                 .Head = 1001,
                                 .HeadSex = sex,
                                 .DivisionID = static_cast<std::int32_t>(16 - number),
                                 .Star = static_cast<std::int32_t>(number % 3 + 1)});
        }
        return villagers;
    }();
    return all;
}

const net::CSRoleBaseShowData* FindVillager(std::uint32_t uin) {
    auto found = std::ranges::find(Villagers(), uin, &net::CSRoleBaseShowData::Uin);
    return found == Villagers().end() ? nullptr : &*found;
}

}  // namespace server
