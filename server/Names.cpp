/*
 * Decides whether a text or a name may be used. The Refuse functions return true when it may not,
 * and have then written the reason into the result; otherwise they leave the result alone.
 */
#include "server/Names.h"

#include <algorithm>

#include "core/DStringUtil.h"
#include "resources/ParamConfigMgr.h"
#include "server/Refusal.h"
#include "server/Villagers.h"

namespace server {

// The limit is the id of a parameter, not a length. A text that takes exactly the permitted room
// passes.
bool RefuseLength(const std::string& text, std::int32_t limit, net::ProtoResult& result) {
    const std::int32_t most = ParamConfigMgr::Instance().GetIntParam(limit);
    if (DStringUtil::GetStringRoom(text) <= most) return false;
    Refuse(result, Refusal::TooManyLetters, most);
    return true;
}

bool RefuseName(const Player& player, const std::string& name, net::ProtoResult& result) {
    if (RefuseLength(name, FuncIdDef::RoleNameMaxLen, result)) return true;
    // Only the first reason is told: too long, then blank, then taken.
    const Refusal why = engine::Trim(engine::FoldCase(name)).empty() ? Refusal::NoName : IsTaken(player, name) ? Refusal::NameTaken : Refusal::None;
    if (why != Refusal::None) Refuse(result, why);
    return why != Refusal::None;
}

bool IsTaken(const Player& player, const std::string& name) {
    // Case and outer blanks do not count, so " Ann" and "ANN " are the same name. The player
    // himself is left out below, which lets him change the case of his own name.
    const std::string wanted(engine::Trim(engine::FoldCase(name)));  // nobody sees a blank behind it
    const auto has = [&](const std::string& other) { return engine::Trim(engine::FoldCase(other)) == wanted; };
    return std::ranges::any_of(Villagers(), has, &net::CSRoleBaseShowData::RoleName) ||
           std::ranges::any_of(player.world.Players(), [&](const auto& other) { return other.get() != &player && has(other->role); });
}

}  // namespace server
