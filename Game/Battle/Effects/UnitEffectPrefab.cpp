/*
 * Counts down the life of a battle effect and ends it. Reset fills the countdown, EachFrame drains
 * it, and Finish hands the effect to the pool, or destroys it where there is no pool. m_IsAlive
 * tells that planned end from a switch-off from outside, which goes through WhenDisabled.
 */
#include "Game/Battle/Effects/UnitEffectPrefab.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"

ENGINE_TYPE(Vardun::UnitEffectPrefab);
ENGINE_TYPE(Vardun::UnitEffectsPool);

namespace Vardun
{

void UnitEffectPrefab::SetSprite(const Engine::Sprite* icon)
{
    if (ImageHolder)
        ImageHolder->SetPicture(icon);
    if (IconHolder)
        IconHolder->SetPicture(icon);
}

void UnitEffectPrefab::Reset()
{
    m_LiveTime = Lenght;
    OnResetTarget();
}

void UnitEffectPrefab::PutAway()
{
    // Cleared first: a SwitchedOff that follows finds the flag down and does not give the effect
    // to UnitEffectsPool.
    m_IsAlive = false;
    Owner().SetActive(false);
}

void UnitEffectPrefab::SwitchedOff()
{
    if (std::exchange(m_IsAlive, false))
        WhenDisabled();
}

void UnitEffectPrefab::EachFrame()
{
    if (m_LiveTime > 0.0f)
        m_LiveTime -= Engine::Time::FrameGame();
    else
        Finish();
}

void UnitEffectPrefab::Finish()
{
    m_IsAlive = false;
    if (UnitEffectsPool::Instance)
        UnitEffectsPool::Instance->Release(*this);
    else
        Engine::Destroy(&Owner());
}

void UnitEffectPrefab::WhenDisabled()
{
    if (UnitEffectsPool::Instance)
        UnitEffectsPool::Instance->ReleaseInactive(*this);
    else
        Engine::Destroy(&Owner());
}

}
