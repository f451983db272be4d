/*
 * Supplies the defaults of a unit view: shared effects and animator objects, and the cell's own
 * position as its middle.
 */
#include "Game/Units/IUnitView.h"

#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

IUnitEffects& IUnitView::Effects()
{
    static IUnitEffects none;
    return none;
}

IUnitAnimator& IUnitView::Animator()
{
    static IUnitAnimator none;
    return none;
}

glm::vec3 IUnitView::Middle(const Cell& cell)
{
    return cell.Position();
}

}
