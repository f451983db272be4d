#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Numbers/Gradient.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Orlamet
{

/// Lays the particles of the system beside it out in a square that rolls like the sea.
class ParticleSea : public UpdateInEditorCore
{
public:
    int SeaResolution = 25; // particles a side
    float Spacing = 0.25f;
    float NoiseScale = 0.2f;
    float HeightScale = 3.0f;
    Engine::Gradient ColorGradient; // from the troughs to the crests
    glm::vec2 Slant{0.0f, 0.5f};    // where what lies one unit deeper is seen: cameras look straight from the front

    /// Lets the waves rise to these values, or sink to nothing.
    Engine::Tween DOPlay(bool start, float noise, float height, float duration);

    void FirstFrame() override { Setup(); }
    void OnUpdate() override;

private:
    void Setup();
    void CreateParticles();

    Engine::Ref<Engine::ParticleSystem> m_ParticleSystem;
    glm::vec2 m_PerlinNoiseAnim{0.01f};

    BOOST_DESCRIBE_CLASS(ParticleSea, (UpdateInEditorCore),
                         (SeaResolution, Spacing, NoiseScale, HeightScale, ColorGradient, Slant), (), ())
};

}
