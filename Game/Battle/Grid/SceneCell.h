#pragma once

#include "Engine/Input/Pointer.h"
#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

/// A cell that lies in a scene and feels the pointer.
class SceneCell : public Engine::Component, public Cell, public Engine::IHearsEnter, public Engine::IHearsPress
{
public:
    /// The pointer has come onto it, or has left it.
    Engine::Event<Cell&> CellHighlighted;
    Engine::Event<Cell&> CellDehighlighted;

    /// Its width, and its height on the screen or its depth on the ground.
    virtual glm::vec2 GetCellDimensions() const = 0;
    glm::vec3 Position() const override;
    Engine::SceneObject* GraphicRoot() const override { return &Owner(); }

    void PointerEntered(const Engine::Pointer& pointer) override { CellHighlighted(*this); }
    void PointerLeft(const Engine::Pointer& pointer) override { CellDehighlighted(*this); }
    /// A click, unless the UI is in the way. Cells that belong to the UI have a button instead.
    void PointerPressed(const Engine::Pointer& pointer) override;
    void PointerReleased(const Engine::Pointer& pointer) override {}

private:
    BOOST_DESCRIBE_CLASS(SceneCell, (Engine::Component, Engine::IHearsEnter, Engine::IHearsPress), (), (), ())
};

/// A cell with four neighbours. Its distances are counted in steps along columns and rows.
class Square : public SceneCell
{
public:
    /// East, west, south and north, whatever the range.
    const std::vector<Cell*>& GetNeighbours(const CellList& cells, int range = 1) const override;

private:
    mutable std::vector<Cell*> m_Around;

    BOOST_DESCRIBE_CLASS(Square, (SceneCell), (), (), ())
};

}
