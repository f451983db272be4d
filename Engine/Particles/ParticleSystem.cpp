/*
 * Moves, sends out and draws particles as a ParticleEffect describes them. Begin puts a system on
 * a shared list, and once a frame StepAll steps those on it that play or still have particles; End
 * takes it off again. A step flies the old particles, removes the dead and then sends new ones,
 * each flown ahead by the time since it was due. Without an effect there are no particles and
 * nothing plays, and the stepping and drawing code relies on this when it reads m_Effect
 * unchecked.
 */
#include "Engine/Particles/ParticleSystem.h"

#include <numbers>

#include <glm/trigonometric.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Particles/ParticleEffect.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

std::vector<ParticleSystem*> g_Working;

glm::vec2 Towards(float radians)
{
    return {std::cos(radians), std::sin(radians)};
}

}

struct ParticleSteps
{
    static void StepAll()
    {
        const float seconds = Time::FrameGame();
        for (ParticleSystem* system : g_Working)
            if (system->m_IsPlaying || !system->m_Particles.empty())
                system->Step(seconds);
    }

    FrameStep Motion{Frames::Stage::Motion, &StepAll};
};

namespace
{
// Nothing refers to it: constructing it is what hooks StepAll into the Motion stage.
const ParticleSteps g_Steps;
}

void ParticleSystem::Begin()
{
    g_Working.push_back(this);
    // Seeded anew at each switching on, so the draws begin again from the component's id.
    m_Chance = RandomSource(static_cast<std::uint32_t>(Self().Id()));
    if (m_PlaysAtOnce)
        Start();
}

void ParticleSystem::End()
{
    std::erase(g_Working, this);
    m_Particles.clear();
    m_IsPlaying = false;
}

void ParticleSystem::SetEffect(const ParticleEffect* effect)
{
    if (std::exchange(m_Effect, effect) == effect)
        return;
    // The old particles must go, since their Picture is an index into the pictures of the effect
    // they came from.
    m_Particles.clear();
    m_Time = m_Owed = 0.0f;
    m_IsPlaying = m_IsPlaying && effect;
    ParticlesChanged();
}

void ParticleSystem::Play()
{
    for (ParticleSystem* system : Self().Owner().GetAllBelow<ParticleSystem>())
        system->Start();
}

void ParticleSystem::Start()
{
    if (!m_Effect)
        return;
    m_Particles.reserve(static_cast<std::size_t>(std::max(m_Effect->Limit, 0)));
    m_Time = m_Owed = 0.0f;
    m_IsPlaying = true;
}

void ParticleSystem::Stop()
{
    for (ParticleSystem* system : Self().Owner().GetAllBelow<ParticleSystem>())
        system->m_IsPlaying = false;
}

// Unlike Add, it doesn't look at the effect's Limit, so the count can rise above it; a count of
// zero or less adds none.
void ParticleSystem::Emit(int count)
{
    if (!m_Effect)
        return;
    for (int i = 0; i < count; i++)
        m_Particles.push_back(Make());
    ParticlesChanged();
}

void ParticleSystem::Step(float seconds)
{
    for (Particle& particle : m_Particles)
        Fly(particle, seconds);
    std::erase_if(m_Particles, [](const Particle& particle) { return particle.Age >= particle.Life; });
    // Sent after the others have flown, because Add already flies the new ones for their part of
    // the frame.
    if (m_IsPlaying)
        Send(seconds);
    ParticlesChanged();
}

// Splits the frame where a round ends. With a duration of 1, m_Time at 0.75 and a frame of 0.5,
// the first pass covers 0.25 and ends the round; a looped effect then spends the other 0.25 from
// time 0, any other stops.
void ParticleSystem::Send(float seconds)
{
    const float duration = std::max(m_Effect->Duration, 1e-3f);
    while (m_IsPlaying)
    {
        // Up to the end of a round, then on into the next. Who came early in a frame has flown by its end.
        const float step = std::min(seconds, duration - m_Time);
        const float end = m_Time + step;
        for (const ParticleBurst& burst : m_Effect->Bursts)
            if (burst.Time >= m_Time && (burst.Time < end || (burst.Time == duration && end == duration)))
                for (int i = 0; i < burst.Count; i++)
                    Add(seconds - (burst.Time - m_Time));
        m_Owed += m_Effect->Rate * step;
        // What is owed beyond one tells how long ago the particle was due. At a rate of 10 and a
        // step of 0.25, 2.5 are owed: the first has flown 0.15 seconds, the second 0.05, and 0.5
        // is kept. Less than one is left between steps, so a rate of 0 never gets to the division.
        for (; m_Owed >= 1.0f; m_Owed -= 1.0f)
            Add(seconds - step + (m_Owed - 1.0f) / m_Effect->Rate);
        m_Time = end;
        if (end < duration)
            return;
        m_Time = 0.0f;
        m_IsPlaying = m_Effect->IsLooped;
        seconds -= step;
    }
}

void ParticleSystem::Add(float flown)
{
    // A particle turned away here is lost, not owed: Send counts it as sent.
    if (static_cast<int>(m_Particles.size()) >= m_Effect->Limit)
        return;
    Particle particle = Make();
    Fly(particle, flown);
    if (particle.Age < particle.Life)
        m_Particles.push_back(particle);
}

void ParticleSystem::Fly(Particle& particle, float seconds) const
{
    particle.Age += seconds;
    particle.Velocity += m_Effect->Gravity * seconds;
    // Dividing only slows a particle, however long the frame; subtracting a share could turn it
    // round.
    particle.Velocity /= 1.0f + m_Effect->Drag * seconds;
    particle.Position += particle.Velocity * seconds;
    particle.Turn += particle.Spin * seconds;
}

ParticleSystem::Particle ParticleSystem::Make()
{
    const ParticleEffect& effect = *m_Effect;
    constexpr float Round = 2.0f * std::numbers::pi_v<float>;
    const glm::vec2 side = Towards(m_Chance.Range(0.0f, Round));
    // Squared below because the root is taken after the draw: 0.5 draws from 0.25 to 1, which
    // gives 0.5 to 1 of the radius.
    const float hollow = std::clamp(effect.Hollow, 0.0f, 1.0f);
    // The root spreads them evenly over the disc.
    const float out = std::sqrt(m_Chance.Range(hollow * hollow, 1.0f)) * m_Radius.value_or(effect.Radius);
    const glm::vec2 inBox{m_Chance.Range(-0.5f, 0.5f), m_Chance.Range(-0.5f, 0.5f)};
    const bool isBox = effect.Box != glm::vec2(0.0f);

    Particle particle{};
    particle.Position = isBox ? inBox * effect.Box : side * out;
    const float stray = glm::radians(m_Chance.Range(-0.5f, 0.5f) * effect.Spread);
    const float ahead =
        effect.IsOutward ? std::atan2(particle.Position.y, particle.Position.x) : glm::radians(effect.Direction);
    // In the very middle of a disc there is no way outward, and atan2 would send them all to the
    // right; the random side stands in for it.
    particle.Velocity =
        Towards(effect.IsOutward && !isBox && out == 0.0f ? std::atan2(side.y, side.x) : ahead + stray) *
        Draw(effect.Speed);
    // The lower bound keeps Age / Life finite when drawing.
    particle.Life = std::max(m_Life.value_or(Draw(effect.Life)), 1e-3f);
    particle.Size = Draw(effect.Size);
    particle.Turn = glm::radians(Draw(effect.Turn));
    particle.Spin = glm::radians(Draw(effect.Spin));
    particle.Tint = effect.Tints.At(m_Chance.Value());
    particle.Picture = m_Chance.Range(0, static_cast<int>(effect.Pictures.size()));
    if (effect.StaysBehind)
    {
        const Placement here = Here();
        // The last coordinate decides whether the source's position is added: 1 for a point, 0 for
        // a velocity, which is only turned and scaled.
        particle.Position = here * glm::vec3(particle.Position, 1.0f);
        particle.Velocity = here * glm::vec3(particle.Velocity, 0.0f);
        particle.Size *= GrowthBy(here);
    }
    return particle;
}

void ParticleSystem::BuildParticles(std::vector<Vertex>& corners, const Colour& tint, float scale) const
{
    if (m_Particles.empty() || m_Effect->Pictures.empty())
        return;
    corners.reserve(4 * m_Particles.capacity());
    // Those that stay behind are already in world coordinates, so their placement changes nothing.
    const Placement here = m_Effect->StaysBehind ? Placement(1.0f, 0.0f, 0.0f, 1.0f, 0.0f, 0.0f) : Here();
    // Taken from the effect's largest size, not from each particle, so the frame asked for doesn't
    // change as a particle grows or shrinks.
    const float largest = std::max(m_Effect->Size.x, m_Effect->Size.y) * PictureGrowthBy(Here()) * scale;
    for (const Particle& particle : m_Particles)
    {
        const Sprite* picture = m_Effect->Pictures[static_cast<std::size_t>(particle.Picture)];
        if (!picture)
            continue;
        const float age = particle.Age / particle.Life;
        const float growth = m_Effect->SizeOverLife.Keys().empty() ? 1.0f : m_Effect->SizeOverLife.At(age);
        const glm::vec2 natural = glm::max(picture->Size(), 1.0f);
        const float half = 0.5f * particle.Size * growth;
        const float turn =
            particle.Turn + (m_Effect->TurnsWithWay ? std::atan2(particle.Velocity.y, particle.Velocity.x) : 0.0f);
        // Size is the height, and the width follows the picture: at 64 by 32 and a size of 16,
        // half the height is 8 and half the width 16.
        const glm::vec2 along = Towards(turn) * (half * natural.x / natural.y);
        const glm::vec2 up = glm::vec2(-std::sin(turn), std::cos(turn)) * half;
        const Placement place{here * glm::vec3(along, 0.0f), here * glm::vec3(up, 0.0f),
                              here * glm::vec3(particle.Position, 1.0f)};
        Paint paint(picture->Frame(largest / natural.y),
                    Pack(particle.Tint * m_Effect->ColoursOverLife.At(age) * tint));
        paint.Glow = m_Effect->Glow;
        AddQuad(corners, place, {glm::vec2(-1.0f), glm::vec2(1.0f)}, paint);
    }
}

}

ENGINE_TYPE(Engine::ParticleBurst);
ENGINE_TYPE(Engine::ParticleEffect);
ENGINE_TYPE(Engine::ParticleSystem);
