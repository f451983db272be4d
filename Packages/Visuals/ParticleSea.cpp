/*
 * Emits a square of particles once, then lays all of them out anew at each update from a noise
 * field that drifts a little further each time. Height and colour come from the same wave value.
 */
#include "Packages/Visuals/ParticleSea.h"

#include <glm/gtc/noise.hpp>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ParticleSea::Setup()
{
    m_ParticleSystem = Owner().GetBelow<Engine::ParticleSystem>();
    // The particles are emitted only here, so they must not die of age.
    m_ParticleSystem->SetLife(std::numeric_limits<float>::max());
    m_ParticleSystem->Emit(SeaResolution * SeaResolution);
    CreateParticles();
}

void ParticleSea::OnUpdate()
{
    if (!m_ParticleSystem)
        return;
    CreateParticles();
    m_PerlinNoiseAnim += 0.01f;
}

void ParticleSea::CreateParticles()
{
    // At least 1, as the side divides the index below. With 25 a side, particle 27 lands in cell
    // (1, 2).
    const int side = std::max(SeaResolution, 1);
    int index = 0;
    for (Engine::ParticleSystem::Particle& particle : m_ParticleSystem->Particles())
    {
        const glm::vec2 cell(index / side, index % side);
        const float wave = 0.5f + 0.5f * glm::perlin(NoiseScale * cell + m_PerlinNoiseAnim);
        particle.Position = glm::vec2(Spacing * cell.x, wave * HeightScale) + Slant * Spacing * cell.y;
        particle.Tint = ColorGradient.At(wave);
        index++;
    }
}

// Both tweens run side by side for the same time; the caller gets the one for the noise.
Engine::Tween ParticleSea::DOPlay(bool start, float noise, float height, float duration)
{
    const auto tween = [&](float ParticleSea::* field, float end) {
        const auto set = [field](ParticleSea& sea, float value) { sea.*field = value; };
        return Engine::TweenTo(*this, field, set, start ? end : 0.0f, duration);
    };
    tween(&ParticleSea::HeightScale, height);
    return tween(&ParticleSea::NoiseScale, noise);
}

}

ENGINE_TYPE(Orlamet::ParticleSea);
