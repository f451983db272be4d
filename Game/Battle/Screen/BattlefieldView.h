#pragma once

#include <unordered_map>

#include "Engine/Objects/Component.h"
#include "Game/Battle/IBattleView.h"
#include "Packages/Pools/FreeCopies.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

class ObstaclePrefab;
class VardunCardUnit;

/// What stands on the battlefield on the screen: units and obstacles in rows, the lower ones in front.
class BattlefieldView final : public Engine::Component, public IBattleView
{
public:
    void Prepare(const CellList& cells) override;
    IUnitView* TakeUnitView(const IUnitTemplate& unitTemplate) override;
    void ReturnUnitView(IUnitView& view) override;
    void MoveToRow(IUnit& unit, int row) override;
    void ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin) override;
    void ClearObstacles() override;
    float Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite) override;
    float Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on) override;
    void Strike(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& from, IUnit& target, bool flipped) override;
    float Shoot(const Engine::Ref<ProjectilePrefab>& projectile, IUnit& from, IUnit& target) override;

private:
    struct Figure
    {
        const IUnitView* Template = nullptr;
        Engine::Ref<VardunCardUnit> View;
    };

    Engine::SceneObject& Row(int row) const;

    Engine::Ref<Engine::SceneObject> CanvasParent;

    std::vector<Engine::Ref<Engine::SceneObject>> m_CanvasRows; // by row of the grid
    std::vector<Engine::Ref<ObstaclePrefab>> m_Obstacles;
    std::vector<Figure> m_Figures;                                                    // those on the field
    std::unordered_map<const IUnitView*, Orlamet::FreeCopies<VardunCardUnit>> m_Free; // by template

    BOOST_DESCRIBE_CLASS(BattlefieldView, (Engine::Component), (), (), (CanvasParent))
};

}
