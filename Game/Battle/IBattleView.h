#pragma once

#include "Engine/Objects/Ref.h"

namespace Engine
{
class SceneObject;
class Sprite;
struct Colour;
}

namespace Vardun
{

class Cell;
class CellList;
class IUnit;
class IUnitTemplate;
class IUnitView;
class ProjectilePrefab;
class UnitEffectPrefab;
struct ObstacleWithGraphic;

/// What makes one showing of an effect differ from the next.
struct EffectSetup
{
    const Engine::Sprite* Icon = nullptr;
    int Range = 0; // cells, for effects that cover an area; 0: as it was drawn
};

/// What the player sees of a battle beside its cells and units: effects, projectiles, obstacles, and the rows in which
/// everything stands, the lower ones in front. All numbers it gives are seconds to wait. This very class is the one
/// without a screen: it shows nothing, and nothing takes time.
class IBattleView
{
public:
    virtual ~IBattleView() = default;

    /// Before anything is placed: makes the rows, or keeps those that fit.
    virtual void Prepare(const CellList& cells) {}
    /// Taken from a pool and given back to it. None: the unit's own, which shows nothing.
    virtual IUnitView* TakeUnitView(const IUnitTemplate& unitTemplate) { return nullptr; }
    virtual void ReturnUnitView(IUnitView& view) {}
    /// The unit now belongs to this row, in front of all there.
    virtual void MoveToRow(IUnit& unit, int row) {}
    virtual void ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin) {}
    virtual void ClearObstacles() {}

    /// An effect on a unit, perhaps with a picture of its own.
    virtual float Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite = nullptr)
    {
        return 0.0f;
    }
    virtual float Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on) { return 0.0f; }
    /// On a hero's portrait or a unit's picture.
    virtual float PlayAt(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* at,
                         const Engine::Sprite* sprite)
    {
        return 0.0f;
    }
    /// Above everything on the field: it travels from the one to the other if it can, else it is seen at the target.
    virtual float Send(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* from, Engine::SceneObject* to,
                       const EffectSetup& setup)
    {
        return 0.0f;
    }
    /// The whole screen lights up.
    virtual void Flash(float seconds, const Engine::Colour& colour) {}
    /// The trace of a blow from one unit to another.
    virtual void Strike(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& from, IUnit& target, bool flipped) {}
    /// Until it hits.
    virtual float Shoot(const Engine::Ref<ProjectilePrefab>& projectile, IUnit& from, IUnit& target) { return 0.0f; }
    /// A splinter of a shot; nobody waits for it.
    virtual void Shoot(const Engine::Ref<ProjectilePrefab>& projectile, const Cell& from, const Cell& to) {}
};

}
