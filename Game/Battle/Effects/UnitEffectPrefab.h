#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Packages/Pools/PrefabPool.h"

namespace Engine
{
class Icon;
class Image;
class Sprite;
}

namespace Vardun
{

/// A short-lived picture of a battle: a flash, an icon that pops up, a burning arrow. It is taken from its pool and
/// goes back there by itself.
class UnitEffectPrefab : public Engine::Component, public Orlamet::IIdentificable
{
public:
    Engine::BoundEvent<> OnResetTarget;

    /// Seconds that the battle waits for it.
    virtual float WaitTime() const { return waitTime; }
    /// Shows a picture of the caller's, if it has a place for one.
    virtual void SetSprite(const Engine::Sprite* icon);
    virtual void SetFlipped(bool flipped) {}
    /// As new.
    virtual void Reset();
    /// Switches it off for a pool other than its own.
    void PutAway();

    int Id() const override { return id; }
    void SetId(int newId) override { id = newId; }

    void SwitchedOn() override { m_IsAlive = true; }
    void SwitchedOff() override;
    void EachFrame() override;

protected:
    /// Its time is over.
    virtual void Finish();
    /// Its parent went before it.
    virtual void WhenDisabled();

    float Lenght = 0.0f; // seconds it lives
    float waitTime = 0.0f;
    Engine::Ref<Engine::Image> ImageHolder;
    Engine::Ref<Engine::Icon> IconHolder; // for one-colour icons, which are inlaid
    int id = 0;

    float m_LiveTime = 0.0f; // left
    bool m_IsAlive = false;

    BOOST_DESCRIBE_CLASS(UnitEffectPrefab, (Engine::Component), (OnResetTarget),
                         (Lenght, waitTime, ImageHolder, IconHolder, id), ())
};

class UnitEffectsPool : public Orlamet::PrefabPool<UnitEffectPrefab>
{
protected:
    void ResetInstance(UnitEffectPrefab& instance) override { instance.Reset(); }

private:
    using Base = Orlamet::PrefabPool<UnitEffectPrefab>;
    BOOST_DESCRIBE_CLASS(UnitEffectsPool, (Base), (), (), ())
};

}
