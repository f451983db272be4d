#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/ICellHolder.h"

namespace Vardun
{

/// The battlefield on the screen: the children of its object are the cells. Without any, a generator beside it makes
/// them.
class CellGrid : public Engine::Component, public ICellHolder
{
public:
    const CellList& Cells() const override;
    Engine::SceneObject* GridRoot() const override { return HasOwner() ? &Owner() : nullptr; }

private:
    mutable CellList m_Cells;

    BOOST_DESCRIBE_CLASS(CellGrid, (Engine::Component), (), (), ())
};

/// A battlefield that nobody sees.
class HeadlessCellGrid : public ICellHolder
{
public:
    HeadlessCellGrid(int width, int height);

    const CellList& Cells() const override { return m_Cells; }
    Engine::SceneObject* GridRoot() const override { return nullptr; }

private:
    std::deque<Cell> m_Owned;
    CellList m_Cells;
};

}
