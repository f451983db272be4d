#pragma once

#include <map>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Game/Battle/IBattleView.h"
#include "Packages/Pools/FreeCopies.h"

namespace Vardun
{

class VardunCardUnit;

/// The battlefield on the screen: below its object stand the rows with units and obstacles, and above them the effects.
class BattleView final : public Engine::Component, public IBattleView
{
public:
    void Prepare(const CellList& cells) override;
    /// Whatever still flies, flashes or rises belongs to a battle that was left.
    void ClearEffects();
    IUnitView* TakeUnitView(const IUnitTemplate& unitTemplate) override;
    /// A fallen unit is seen to fall first.
    void ReturnUnitView(IUnitView& view) override;
    void MoveToRow(IUnit& unit, int row) override;
    void ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin) override;
    void ClearObstacles() override;

    float Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite) override;
    float Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on) override;
    float PlayAt(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* at,
                 const Engine::Sprite* sprite) override;
    float Send(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* from, Engine::SceneObject* to,
               const EffectSetup& setup) override;
    void Flash(float seconds, const Engine::Colour& colour) override;
    void Strike(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& from, IUnit& target, bool flipped) override;
    float Shoot(const Engine::Ref<ProjectilePrefab>& projectile, IUnit& from, IUnit& target) override;
    void Shoot(const Engine::Ref<ProjectilePrefab>& projectile, const Cell& from, const Cell& to) override;

private:
    Engine::SceneObject& Row(int row);
    Engine::Task<> BuryLater(Engine::Ref<VardunCardUnit> view);
    void PutAway(VardunCardUnit& view);

    // Kinds without a template of their own take these.
    Engine::Ref<VardunCardUnit> UnitPrefab;
    Engine::Ref<VardunCardUnit> LargeUnitPrefab; // two cells
    Engine::Ref<Engine::SceneObject> Rows;
    Engine::Ref<Engine::SceneObject> EffectsParent;

    std::map<const VardunCardUnit*, Orlamet::FreeCopies<VardunCardUnit>> m_Free; // by template
    std::map<const IUnitView*, const VardunCardUnit*> m_Prefabs;                 // of those that are there
    std::vector<Engine::Ref<VardunCardUnit>> m_Falling;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Obstacles;

    BOOST_DESCRIBE_CLASS(BattleView, (Engine::Component), (), (), (UnitPrefab, LargeUnitPrefab, Rows, EffectsParent))
};

}
