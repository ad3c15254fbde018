/*
 * Opens the panel of actions on a player at two places, near the middle and far off to one side.
 * FillFriends prepares the contacts, and Open takes one by number.
 */
#include "social/PlayerOperatorPanel.h"

#include "gallery/Sample.h"
#include "social/PlayerOperatorParam.h"
#include "social/SampleFriends.h"

namespace {

void Open(PlayerOperatorPanel& window, PlayerOperator where, std::uint32_t number, engine::Vec2 place) {
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_operatorType = where;
    param->m_baseData = sample::Contact(number).RoleBaseData;
    // Taken from the copied card, so the two can't name different players.
    param->m_uin = param->m_baseData.Uin;
    // The place is an offset from the window's own node, so {-560, -260} means left and down from
    // there, with the depth unchanged.
    param->m_pos = window.node()->Position() + engine::Vec3{place.x, place.y, 0};
    window.Init(param);
}

const gallery::Sample<PlayerOperatorPanel> panel({
    {"",
     [](PlayerOperatorPanel& window) {
         Open(window, PlayerOperator::TeamList, 0, {100, 120});
     },
     [] { sample::FillFriends(); }},
    {"corner",
     [](PlayerOperatorPanel& window) {
         Open(window, PlayerOperator::Chat, 30, {-560, -260});
     },
     [] { sample::FillFriends(); }},
});

}  // namespace
