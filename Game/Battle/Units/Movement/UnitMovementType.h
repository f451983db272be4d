#pragma once

#include <memory>

#include "Engine/Animation/Ease.h"
#include "Engine/Content/Asset.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"

namespace Vardun
{

/// A way to move as designers set it up. Units move with copies of it.
class UnitMovementType : public Engine::Asset, public IUnitMovement
{
public:
    /// Seconds: a cell when walking, a world unit when flying. 0 jumps.
    float MovementSpeed = 0.0f;
    Engine::Ease MovmentAnimationCurve = Engine::Ease::Linear;

    std::unique_ptr<IUnitMovement> Create() const;

    CellPath FindPath(const BattleContext& context, Cell& destination, const IUnit& unit) override;
    /// Where the front of a large unit cannot stand, the way leads one cell on, so that the rear comes to stand there.
    void CachePaths(const BattleContext& context, const IUnit& unit, CellPaths& paths) override;
    void SetEnabled(bool enabled) override { m_Enabled = enabled; }

protected:
    /// A way may lead over this cell.
    virtual bool IsCellTraversable(const BattleContext& context, const IUnit& unit, Cell& cell) const = 0;
    /// All that the unit would cover is there, and nobody else is.
    static bool CanMoveToCell(const CellList& cells, const IUnit& unit, Cell& cell);
    /// Where the front of a large unit goes for its rear to stand on the cell; none where the grid ends.
    static Cell* AdjustDestination(const CellList& cells, const IUnit& unit, const Cell& cell);

    bool m_Enabled = true;

private:
    const CellGraph& GetGraphEdges(const BattleContext& context, const IUnit& unit) const;

    BOOST_DESCRIBE_CLASS(UnitMovementType, (Engine::Asset), (MovementSpeed, MovmentAnimationCurve), (), ())
};

}
