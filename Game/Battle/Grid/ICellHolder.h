#pragma once

#include "Game/Battle/Grid/CellList.h"
#include "Packages/Services/IService.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

/// The battlefield's cells.
class ICellHolder : public virtual Orlamet::IService
{
public:
    virtual const CellList& Cells() const = 0;
    /// Shown during a battle; none without a screen.
    virtual Engine::SceneObject* GridRoot() const = 0;
    Cell* GetByOffset(int x, int y) const { return Cells().Find({x, y}); }
};

}
