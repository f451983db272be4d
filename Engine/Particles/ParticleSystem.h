#pragma once

#include <optional>
#include <vector>

#include "Engine/Drawing/Shapes.h"
#include "Engine/Objects/Ref.h"
#include "Engine/Random/Random.h"

namespace Engine
{

class Component;
class ParticleEffect;

/// Small things in numbers. This is what game code holds and plays; the component is a WorldParticles or a
/// CanvasParticles.
class ParticleSystem
{
public:
    struct Particle
    {
        glm::vec2 Position; // relative to the source, or in the world when they stay behind
        glm::vec2 Velocity;
        float Age;
        float Life;
        float Size;
        float Turn; // radians
        float Spin;
        Colour Tint;
        int Picture;
    };

    virtual ~ParticleSystem() = default;

    const ParticleEffect* Effect() const { return m_Effect; }
    /// What flies of another one is gone at once. None: it plays nothing.
    void SetEffect(const ParticleEffect* effect);

    /// Begins to send particles out, anew if it does so already; the systems below its object begin, too.
    void Play();
    /// Sends out no more, nor do those below. What flies lives on to its end.
    void Stop();
    /// Whether it sends particles out.
    bool IsPlaying() const { return m_IsPlaying; }
    int Count() const { return static_cast<int>(m_Particles.size()); }

    /// Exactly so many at once, playing or not.
    void Emit(int count);
    /// To be read and changed; they are drawn anew.
    std::span<Particle> Particles()
    {
        ParticlesChanged();
        return m_Particles;
    }
    /// In place of the effect's own.
    void SetLife(float seconds) { m_Life = seconds; }
    void SetRadius(float radius) { m_Radius = radius; }

protected:
    virtual Component& Self() = 0;
    virtual Placement Here() const = 0;
    /// They moved: they are drawn anew.
    virtual void ParticlesChanged() = 0;

    void Begin();
    void End();
    void BuildParticles(std::vector<Vertex>& corners, const Colour& tint, float scale) const;

private:
    friend struct ParticleSteps;

    void Start();
    void Step(float seconds);
    void Send(float seconds);
    void Add(float flown);
    void Fly(Particle& particle, float seconds) const;
    Particle Make();
    float Draw(const glm::vec2& range) { return m_Chance.Range(range.x, range.y); }

    const ParticleEffect* m_Effect = nullptr;
    bool m_PlaysAtOnce = true; // when it is switched on

    std::vector<Particle> m_Particles;
    std::optional<float> m_Life;
    std::optional<float> m_Radius;
    RandomSource m_Chance{0};
    float m_Time = 0.0f;
    float m_Owed = 0.0f; // part of the next particle
    bool m_IsPlaying = false;

    BOOST_DESCRIBE_CLASS(ParticleSystem, (), (Play, Stop, Emit), (), (m_Effect, m_PlaysAtOnce))
};

}
