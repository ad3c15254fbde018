/*
 * Emits particles and draws them as one mesh of quads. A particle is stored only as its birth time
 * and number; Draw works out place, turn, size and colour anew from its age and from numbers
 * derived from its number. Update and Simulate both advance the clock through Step, which adds
 * births and drops those that have outlived their life.
 */
#include "ParticleSystem.h"

#include <algorithm>

#include "Clock.h"

namespace engine {
namespace {

const RegisterComponent<ParticleSystem> registered;
constexpr std::size_t kMostParticles = 1000;

// Numbers from 0 to 1 that belong to one particle for its life.
struct Traits {
    std::uint32_t state;
    float Next() {  // neighbours in number must not be neighbours in place
        state = state * 747796405 + 2891336453;
        std::uint32_t mixed = ((state >> ((state >> 28) + 4)) ^ state) * 277803737;
        // The shift leaves 24 bits, which a float holds exactly, so the result stays below 1.
        return static_cast<float>((mixed >> 22 ^ mixed) >> 8) / (1 << 24);
    }
};

}  // namespace

void ParticleSystem::OnEnable() {
    Stop(true);
    if (m_playOnAwake) Play();
}

void ParticleSystem::Play() {
    if (m_playing) return;
    m_playing = true;
    // Keeps the ages as the clock returns to 0: born at 4 with the clock at 5 becomes -1, still
    // one second old.
    for (Birth& birth : m_births) birth.time -= m_now;
    m_now = m_owed = 0;
    if (m_emission)
        for (std::int32_t i = 0; i < m_burst; ++i) Bear(0);
}

void ParticleSystem::Stop(bool clear) {
    m_playing = false;
    if (clear) m_births.clear();
}

void ParticleSystem::Bear(float time) {
    // At the limit a birth is dropped and uses up no number.
    if (m_births.size() < kMostParticles) m_births.push_back({time, ++m_lastNumber});
}

void ParticleSystem::Update() { Step(Clock::DeltaTime()); }

void ParticleSystem::Step(float seconds) {
    // Written this way round, the test also turns away NaN.
    if (!(seconds > 0) || !IsAlive()) return;
    const float before = m_now;
    m_now += seconds;
    if (m_playing && m_emission) {
        const float until = m_loop ? m_now : std::min(m_now, m_duration);
        m_owed = std::min(m_owed + std::max(0.0f, until - before) * m_rate, static_cast<float>(kMostParticles));
        // Spreads births over the step: at rate 10 with 2.5 owed, they fall 0.15 and 0.05 seconds
        // ago, and 0.5 stays owed.
        for (; m_owed >= 1; --m_owed) Bear(m_now - (m_owed - 1) / std::max(m_rate, 0.001f));
        // A step across several loop ends still gives one burst.
        if (m_loop && m_burst > 0 && m_duration > 0 && std::floor(before / m_duration) < std::floor(m_now / m_duration))
            for (std::int32_t i = 0; i < m_burst; ++i) Bear(m_now);
    }
    if (!m_loop && m_now >= m_duration) m_playing = false;
    std::erase_if(m_births, [&](const Birth& birth) { return m_now - birth.time >= m_life; });
}

void ParticleSystem::Simulate(float seconds, bool withChildren, bool restart) {
    if (restart) {
        Stop(true);
        Play();
    }
    Step(seconds);
    if (!withChildren) return;
    // Passes false because this list already reaches deeper children, which would otherwise
    // advance twice.
    for (const Ref<ParticleSystem>& system : Owner().GetAllInChildren<ParticleSystem>())
        if (system.Get() != this) system->Simulate(seconds, false, restart);
}

void ParticleSystem::Draw(DrawList& list) {
    m_mesh.Clear();
    const engine::Sprite* sprite = m_sprite && m_sprite->texture ? m_sprite.get() : nullptr;
    Vec2 from, to{1, 1};
    if (sprite) {
        const Vec2 size{static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
        from = {sprite->area.x / size.x, sprite->area.y / size.y};
        to = {sprite->area.Right() / size.x, sprite->area.Top() / size.y};
    }
    for (const Birth& birth : m_births) {
        const float age = m_now - birth.time, part = std::clamp(age / std::max(m_life, 0.001f), 0.0f, 1.0f);
        // The order of the Next calls below fixes which trait gets which number; changing it
        // rearranges living particles.
        Traits traits{birth.number * 2654435761u};
        // The root spreads births evenly over the disc: 0.25 gives half the radius, which encloses
        // a quarter of the area.
        const float place = traits.Next() * 360 * kDegrees, away = std::sqrt(traits.Next()) * m_radius;
        const float heading = (m_direction + (traits.Next() - 0.5f) * m_spread) * kDegrees, speed = m_speed * (0.7f + 0.6f * traits.Next());
        const Vec2 middle{std::cos(place) * away + std::cos(heading) * speed * age,
                          std::sin(place) * away + std::sin(heading) * speed * age - m_gravity * age * age / 2};
        const float turn = (traits.Next() * 360 + m_spin * age) * (m_spin == 0 ? 0 : kDegrees), half = (m_startSize + (m_endSize - m_startSize) * part) / 2;
        const Vec2 right = Vec2{std::cos(turn), std::sin(turn)} * half, up{-right.y, right.x};
        auto mix = [&](float a, float b) { return a + (b - a) * part; };
        const Color32 color =
            Color{mix(m_startColor.r, m_endColor.r), mix(m_startColor.g, m_endColor.g), mix(m_startColor.b, m_endColor.b), mix(m_startColor.a, m_endColor.a)};
        m_mesh.AddQuad({Vec3(middle - right + up), color, from}, {Vec3(middle + right + up), color, {to.x, from.y}}, {Vec3(middle + right - up), color, to},
                       {Vec3(middle - right - up), color, {from.x, to.y}});
    }
    DrawItem item = Item();
    // Only the address is handed over, so the mesh must outlast this call.
    item.mesh = &m_mesh;
    item.texture = sprite ? sprite->texture.get() : nullptr;
    list.Add(item);
}

}  // namespace engine
