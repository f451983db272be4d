#pragma once

#include "Game/Battle/Effects/TargettedEffectPrefab.h"

namespace Engine
{
class Bolt;
class ParticleSystem;
}

namespace Vardun
{

/// Lightning from one object to another. It is there at once and stays equally long, however far they are apart.
class LighningEffectPrefab final : public TargettedEffectPrefab
{
public:
    void Trigger(Engine::SceneObject& from, Engine::SceneObject& target) override;

protected:
    void Finish() override;

private:
    Engine::Ref<Engine::Bolt> Lighnting;
    Engine::Ref<Engine::SceneObject> m_Target;

    BOOST_DESCRIBE_CLASS(LighningEffectPrefab, (TargettedEffectPrefab), (), (), (Lighnting))
};

/// Carries one particle, which lives just as long as the way takes.
class ParticleEmitPrefab final : public TargettedEffectPrefab
{
public:
    void Trigger(Engine::SceneObject& from, Engine::SceneObject& target) override;

private:
    Engine::Ref<Engine::ParticleSystem> Particles;

    BOOST_DESCRIBE_CLASS(ParticleEmitPrefab, (TargettedEffectPrefab), (), (), (Particles))
};

}
