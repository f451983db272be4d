/*
 * Gives views without a screen their defaults: one do-nothing effects object and animator shared
 * by all such views, and distances measured from the stored position.
 */
#include "Game/Battle/Units/IUnitView.h"

#include <glm/geometric.hpp>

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

float IUnitView::DistanceTo(const Cell& cell) const
{
    return glm::distance(m_Position, Middle(cell));
}

glm::vec3 IUnitView::Middle(const Cell& cell)
{
    return cell.Position();
}

}
