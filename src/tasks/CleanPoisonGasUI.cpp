/*
 * Draws a random path over a grid of three by three points as a plan and waits until the player's
 * line has followed it. OnInitDataAction makes the path once and gives it both to the example line
 * and to m_lineRender, which judges the player's line in OnUpdate. Success changes the sprites of
 * the points and starts a timer, and OnTaskComplete reports the task when that runs out.
 */
#include "tasks/CleanPoisonGasUI.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "engine/Random.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<CleanPoisonGasUI> registered;

namespace {

constexpr std::int32_t kSide = 3, kPoints = kSide * kSide;

// Points are numbered row by row, and diagonals count. 0 and 4 are neighbours, but 2 and 3 are
// not: their rows differ by 1, their columns by 2. A point also passes as its own neighbour, which
// RandomPath rules out by skipping those already used.
bool AreNeighbours(std::int32_t a, std::int32_t b) { return std::abs(a / kSide - b / kSide) <= 1 && std::abs(a % kSide - b % kSide) <= 1; }

// From neighbour to neighbour, no point twice. A walk that gets stuck is begun anew.
std::vector<std::int32_t> RandomPath(std::int32_t length) {
    std::vector<std::int32_t> path{engine::RandomInt(0, kPoints)};
    while (std::ssize(path) < length) {
        std::vector<std::int32_t> free;
        for (std::int32_t point = 0; point < kPoints; ++point)
            if (AreNeighbours(point, path.back()) && std::ranges::find(path, point) == path.end()) free.push_back(point);
        // The walk 1, 4, 3, 0 is stuck, for example, as the corner 0 has no other neighbours. The
        // length must not exceed kPoints, or no walk could ever reach it; the caller clamps it to
        // 1 to 9.
        if (free.empty()) return RandomPath(length);
        path.push_back(free[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(free.size())))]);
    }
    return path;
}

}  // namespace

void CleanPoisonGasUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    if (config->Param[1] != 0) m_delayCloseTime = engine::ToInteger<std::int32_t>(config->Param[1]);
    const std::vector<std::int32_t> path = RandomPath(std::clamp(engine::ToInteger<std::int32_t>(config->Param[0]), 1, kPoints));

    std::vector<engine::Vec3> plan;
    // The same indices pick children under the plan and under the movable points, so both nodes
    // must keep their children in the same row by row order.
    for (std::int32_t point : path) plan.push_back(FindChild("BG/Plan/m_tfExPoints")->Child(point)->LocalPosition());
    FindChildComponent<engine::LineRenderer>("BG/Plan/m_lineRenderExample")->SetPositions(std::move(plan));
    m_lineRender.OnInit(FindChildComponent<engine::LineRenderer>("BG/m_lineRenderMove"), FindChild("BG/m_tfMovePoints")->Children(), path);
}

void CleanPoisonGasUI::OnUpdate() {
    // Once completed, the line is no longer asked, so the timer below is started a single time.
    if (m_completed || !m_lineRender.OnUpdate()) return;
    m_completed = m_isWon = true;
    for (const Ref<Node>& point : FindChild("BG/m_tfMovePoints")->Children()) DSpriteHelper::SetSprite(point->Get<Image>(), "icon_qingliduqi_dian2");
    GameTimerMgr::Instance().CreateOnceTimer("CleanPoisonGasUI", static_cast<float>(m_delayCloseTime), {this, &CleanPoisonGasUI::OnTaskComplete});
}

void CleanPoisonGasUI::OnTaskComplete() {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCleanPoisonGas);
    TaskComplete(true, 0, true);
}
