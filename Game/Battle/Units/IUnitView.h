#pragma once

#include <glm/vec3.hpp>

#include "Engine/Animation/Tween.h"
#include "Engine/Numbers/Colour.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class SceneObject;
class Sprite;
}

namespace Vardun
{

class Cell;
class IUnit;
class UnitGraphicsConfiguration;

/// How a strike looks, as far as the blow must know it.
struct AttackAnimationTime
{
    float HitTime = 0.0f;            // seconds from now
    Engine::Tween AnimationSequence; // over without a screen
    bool Flipped = false;            // the attacker has turned around
};

/// Moves a unit's picture. Everything is over at once without a screen.
class IUnitAnimator
{
public:
    virtual ~IUnitAnimator() = default;

    virtual void Initialize() {}
    virtual void SetOrienationFlip(bool flip) {}
    virtual void SetRandomSeed() {}
    virtual AttackAnimationTime AnimateAttack(IUnit& target, const glm::vec3& direction, bool flip) { return {}; }
    virtual float GetFlippingLenght() const { return 0.0f; }
    /// Seconds from `SetShooting` until the arrow leaves.
    virtual float GetShootTime() const { return 0.0f; }
    virtual void SetShooting(bool shooting, float speed) {}
    virtual void SetDefending(bool defending, float speed) {}
    virtual void SetFlipped(bool flipped, float speed) {}
    virtual void Reset() {}
    virtual void SetMoving(bool moving, float speed) {}
    virtual void SetCheering(bool cheering) {}
    virtual void SetReady(bool ready) {}
};

/// What a unit does instead of playing.
enum class UnitStance
{
    None,
    Waiting,
    Skipping
};

/// Colours, marks and glows of a unit and its tile. Nothing without a screen.
class IUnitEffects
{
public:
    virtual ~IUnitEffects() = default;

    /// Side colours and markers; none without a screen.
    virtual const UnitGraphicsConfiguration* GraphicsSource() const { return nullptr; }
    virtual void OnStart(IUnit& unit) {}
    /// Whether the unit has played has changed.
    virtual void ShowWhetherDone() {}
    virtual void ShowStance(UnitStance stance) {}
    virtual void SetTileColor(const Engine::Colour& colour) {}
    virtual Engine::Colour GetTileColor() const { return Engine::Colour::White; }
    virtual void SetTargetGraphic(const Engine::Sprite* sprite) {}
    virtual const Engine::Sprite* GetTargetGraphic() const { return nullptr; }
    virtual void ActivateTargetGraphic(bool active) {}
    virtual void ActivateSelectedGraphic(bool active) {}
    virtual void ColorizeUnit(const Engine::Colour& colour) {}
    virtual void UnColorize() {}
    virtual void ClearEffectImpacts() {}
    virtual void MarkAsTarget() {}
    virtual void UnMarkAsTarget() {}
    virtual void StartPulse(float breakTime, float duration, float scale) {}
    virtual void StopPulse() {}
    virtual void StartGlow(const Engine::Colour& colour, float coolOut) {}
    virtual void StopGlow() {}
};

/// What the player sees of a unit. The battle calls it and never waits for anything else; this very class is the one
/// without a screen.
class IUnitView
{
public:
    virtual ~IUnitView() = default;

    virtual IUnitEffects& Effects();
    virtual IUnitAnimator& Animator();

    /// The stack it stands for from now on: portrait, icon, level, count, health.
    virtual void Show(IUnit& unit) {}
    /// Count, health or buffs have changed.
    virtual void Refresh(const IUnit& unit) {}
    virtual void OnOrientation(const IUnit& unit) {}
    /// At once.
    virtual void PlaceOn(const Cell& cell) { m_Position = Middle(cell); }
    /// In a straight line; the task ends on arrival.
    virtual Engine::Task<> TravelTo(const Cell& cell, float seconds, Engine::Ease ease)
    {
        PlaceOn(cell);
        return {};
    }
    /// In the world; without a screen, in cells.
    virtual glm::vec3 Position() const { return m_Position; }
    /// In layout units, so the same in every window; without a screen, in cells.
    virtual float DistanceTo(const Cell& cell) const;
    /// Where effects on the unit are shown; none without a screen.
    virtual Engine::SceneObject* UnitGraphicRoot() const { return nullptr; }

private:
    static glm::vec3 Middle(const Cell& cell);

    glm::vec3 m_Position{0.0f};
};

}
