/*
 * Advances all enabled animated components once a frame, from a single callback in the loop's
 * Animators phase. Components enter and leave the shared list as they are enabled and disabled,
 * even in the middle of a frame.
 */
#include "Animated.h"

#include <algorithm>

#include "Clock.h"
#include "Log.h"
#include "Loop.h"
#include "Node.h"
#include "ParticleSystem.h"

namespace engine {
namespace {

class AllAnimated {
public:
    static AllAnimated& Instance() {
        static auto* all = new AllAnimated;
        return *all;
    }
    void Add(Animated* one) { m_all.push_back(one); }
    // Only blanks the slot: erasing here would shift the entries under the index loop in Frame(),
    // which clears the blanks afterwards.
    void Remove(const Animated* one) { std::replace(m_all.begin(), m_all.end(), const_cast<Animated*>(one), static_cast<Animated*>(nullptr)); }

private:
    AllAnimated() { Loop::Instance().Add(Phase::Animators, "animators", {this, &AllAnimated::Frame}); }
    void Frame() {
        // The size is read anew each round, so one added meanwhile still advances in this frame.
        for (std::size_t i = 0; i < m_all.size(); ++i)  // clip events may show and hide others
            if (Animated* one = m_all[i]) Guard(one->Type().name, [&] { one->Advance(Clock::DeltaTime()); });
        std::erase(m_all, nullptr);
    }
    std::vector<Animated*> m_all;
};

}  // namespace

void Animated::OnEnable() { AllAnimated::Instance().Add(this); }
void Animated::OnDisable() { AllAnimated::Instance().Remove(this); }

void Animated::AdvanceBelow(Node& root, float seconds) {
    // Advancing one may remove another, hence the check of each reference.
    for (const Ref<Animated>& one : root.GetAllInChildren<Animated>())
        if (one && one->IsActiveAndEnabled()) one->Advance(seconds);
    for (const Ref<ParticleSystem>& particles : root.GetAllInChildren<ParticleSystem>())
        if (particles && particles->IsActiveAndEnabled()) particles->Simulate(seconds, false);
}

}  // namespace engine
