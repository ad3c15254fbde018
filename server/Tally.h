// What was won on each of the last days.
#pragma once
#include <map>

#include "protocol/Ranking.h"
#include "server/AccountFile.h"
#include "server/World.h"

namespace server {

// Keeps one sum for each day number, so that a day's end needs no action: Add books on today and
// drops what is too old, and In adds up the days that a period covers.
class Tally {
public:
    void Add(std::int32_t number) {
        const std::uint32_t today = World::Today();
        m_days[today] += number;
        // When today is 20000, day 19993 stays and 19992 goes. The days are unsigned, so kWeek is
        // added to the one side and not taken from the other.
        std::erase_if(m_days, [=](const auto& day) { return day.first + kWeek < today; });
    }
    // A RankSubType: today, yesterday, or the week.
    std::int32_t In(std::int32_t period) const {
        const std::uint32_t today = World::Today();
        std::int32_t sum = 0;
        // The week has seven days with today: 19994 to 20000.
        for (const auto& [day, number] : m_days)
            if (period == net::RANK_SUBTYPE_TODAY ? day == today : period == net::RANK_SUBTYPE_YESTERDAY ? day + 1 == today : day + kWeek > today)
                sum += number;
        return sum;
    }

    engine::Json Save() const {
        std::vector<std::int64_t> numbers;  // day and number in turn
        for (const auto& [day, number] : m_days) numbers.insert(numbers.end(), {day, number});
        return SaveList(numbers);
    }
    void Load(const engine::Json& saved) {
        std::vector<std::int64_t> numbers;
        LoadList(saved, numbers);
        // A last number without a partner is left out.
        for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) m_days[static_cast<std::uint32_t>(numbers[i])] = static_cast<std::int32_t>(numbers[i + 1]);
    }

private:
    static constexpr std::uint32_t kWeek = 7;
    std::map<std::uint32_t, std::int32_t> m_days;
};

}  // namespace server
