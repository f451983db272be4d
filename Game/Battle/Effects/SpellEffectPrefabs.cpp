/*
 * Connects two objects by a bolt that is there at once, or by a single particle that travels. Both
 * replace the base class's Trigger but use its impact and arrival event. The bolt shows its impact
 * immediately and tells of its arrival when it finishes.
 */
#include "Game/Battle/Effects/SpellEffectPrefabs.h"

#include "Engine/Drawing/Bolt.h"
#include "Engine/Objects/Place.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::LighningEffectPrefab);
ENGINE_TYPE(Vardun::ParticleEmitPrefab);

namespace Vardun
{

void LighningEffectPrefab::Trigger(Engine::SceneObject& from, Engine::SceneObject& target)
{
    m_LiveTime = Lenght;
    m_Target = &target;
    // The offsets count in the parent's units, the bolt's in the world. If one unit is 0.01 in the
    // world, an offset of 50 becomes 0.5.
    const glm::vec2 toWorld(Owner().Parent()->GetPlace().ToWorld(glm::vec3(1.0f)) -
                            Owner().Parent()->GetPlace().Position());
    Lighnting->Strike(from, target, glm::vec2(StartPositionOffset) * toWorld, glm::vec2(EndPositionOffset) * toWorld);
    ShowImpact(PlaceOf(target) + EndPositionOffset);
}

void LighningEffectPrefab::Finish()
{
    // Emptied before the event, so that the arrival is told once, even if Finish runs again.
    if (const Engine::Ref<Engine::SceneObject> target = std::exchange(m_Target, nullptr))
    {
        Owner().GetPlace().SetPosition(target->GetPlace().Position());
        OnReachTarget();
    }
    TargettedEffectPrefab::Finish();
}

void ParticleEmitPrefab::Trigger(Engine::SceneObject& from, Engine::SceneObject& target)
{
    constexpr float SecondsByDistance = 0.001f;
    const float liveTime = m_LiveTime;
    const float distance = Fly(target, glm::vec3(0.0f), EndPositionOffset, SecondsByDistance, Curve);
    // Fly makes the life endless until arrival; this effect keeps the one it had.
    m_LiveTime = liveTime;
    // A way of 500 units gives the particle 0.5 seconds, just what the flight takes.
    Particles->SetLife(distance * SecondsByDistance);
    Particles->Emit(1);
}

}
