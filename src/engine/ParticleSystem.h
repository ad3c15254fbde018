// Many small pictures that are born, move and vanish. Where each one is follows from its age, so a system that nobody
// looks at costs next to nothing.
#pragma once
#include <deque>

#include "Renderer.h"

namespace engine {

class ParticleSystem : public Renderer {
public:
    // Goes on where it was stopped; a finished one starts anew.
    void Play();
    // No new ones are born; the living go on. `clear` takes them away too.
    void Stop(bool clear = false);
    bool IsPlaying() const { return m_playing; }
    bool IsAlive() const { return m_playing || !m_births.empty(); }
    int ParticleCount() const { return static_cast<int>(m_births.size()); }
    bool Emission() const { return m_emission; }
    void SetEmission(bool on) { m_emission = on; }

    // Moves it on by so many seconds, without the clock.
    void Simulate(float seconds, bool withChildren = true, bool restart = false);

    static void Fields(auto field) {
        Renderer::Fields(field);
        field("sprite", &ParticleSystem::m_sprite);
        field("playOnAwake", &ParticleSystem::m_playOnAwake);
        field("loop", &ParticleSystem::m_loop);
        field("duration", &ParticleSystem::m_duration);
        field("rate", &ParticleSystem::m_rate);
        field("burst", &ParticleSystem::m_burst);
        field("life", &ParticleSystem::m_life);
        field("radius", &ParticleSystem::m_radius);
        field("direction", &ParticleSystem::m_direction);
        field("spread", &ParticleSystem::m_spread);
        field("speed", &ParticleSystem::m_speed);
        field("gravity", &ParticleSystem::m_gravity);
        field("spin", &ParticleSystem::m_spin);
        field("startSize", &ParticleSystem::m_startSize);
        field("endSize", &ParticleSystem::m_endSize);
        field("startColor", &ParticleSystem::m_startColor);
        field("endColor", &ParticleSystem::m_endColor);
    }

protected:
    void OnEnable() override;
    void Update() override;
    void Draw(DrawList& list) override;

private:
    struct Birth {
        float time;
        std::uint32_t number;
    };
    void Step(float seconds);
    void Bear(float time);

    SpriteRef m_sprite;
    bool m_playOnAwake = true, m_loop = true;
    float m_duration = 1;      // seconds of emission; a loop bursts again after it
    float m_rate = 10;         // births a second
    std::int32_t m_burst = 0;  // births at the start
    float m_life = 1;
    float m_radius = 0;                      // of the disc on which they are born
    float m_direction = 90, m_spread = 360;  // degrees from the right
    float m_speed = 1, m_gravity = 0, m_spin = 0;
    float m_startSize = 0.2f, m_endSize = 0;
    Color m_startColor, m_endColor{1, 1, 1, 0};

    bool m_playing = false, m_emission = true;
    float m_now = 0, m_owed = 0;  // seconds since the start; parts of a birth
    std::uint32_t m_lastNumber = 0;
    std::deque<Birth> m_births;
    Mesh m_mesh;
};

}  // namespace engine
