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

/// The battle on the screen: everything stands in the row of its cell, and lower rows lie in front.
class BattleStage : public Engine::Component, public IBattleView
{
public:
    void Prepare(const CellList& cells) override;
    /// A copy of the unit kind's own template, else of the one for all.
    IUnitView* TakeUnitView(const IUnitTemplate& unitTemplate) override;
    void ReturnUnitView(IUnitView& view) override;
    void MoveToRow(IUnit& unit, int row) override;
    void ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin) override;
    void ClearObstacles() override;

    float Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite) override;
    float Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on) override;

private:
    Engine::SceneObject& RowOf(int row) { return *m_Rows.at(static_cast<std::size_t>(row)); }

    Engine::Ref<Engine::SceneObject> CanvasParent; // of the rows; none: its own object
    Engine::Ref<IUnitView> UnitPrefab;

    std::vector<Engine::Ref<Engine::SceneObject>> m_Rows;
    std::vector<Engine::Ref<ObstaclePrefab>> m_Obstacles;
    std::unordered_map<const IUnitView*, Orlamet::FreeCopies<IUnitView>> m_FreeViews; // by template
    std::unordered_map<const IUnitView*, const IUnitView*> m_Templates;               // of views

    BOOST_DESCRIBE_CLASS(BattleStage, (Engine::Component), (), (), (CanvasParent, UnitPrefab))
};

}
