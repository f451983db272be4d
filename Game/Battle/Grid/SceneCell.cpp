/*
 * Gives cells in a scene their position and clicks, and finds the neighbours of squares.
 */
#include "Game/Battle/Grid/SceneCell.h"

#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/CellList.h"

ENGINE_TYPE(Vardun::SceneCell);
ENGINE_TYPE(Vardun::Square);

namespace Vardun
{

glm::vec3 SceneCell::Position() const
{
    return Owner().GetPlace().Position();
}

void SceneCell::PointerPressed(const Engine::Pointer&)
{
    if (!Engine::Input::IsOverUI())
        ForceClick();
}

const std::vector<Cell*>& Square::GetNeighbours(const CellList& cells, int) const
{
    // Filled once and then kept, whatever list is passed later, so the grid must be complete by
    // the first call. A cell without neighbours looks again each time.
    if (m_Around.empty())
        for (const glm::ivec2& way : {glm::ivec2(1, 0), glm::ivec2(-1, 0), glm::ivec2(0, 1), glm::ivec2(0, -1)})
            if (Cell* cell = GetByOffset(cells, way))
                m_Around.push_back(cell);
    return m_Around;
}

}
