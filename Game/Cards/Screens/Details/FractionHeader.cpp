/*
 * Paints a faction's icon and writes its name; for a null faction it passes on no icon and an
 * empty name.
 */
#include "Game/Cards/Screens/Details/FractionHeader.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::FractionHeader);

namespace Vardun
{

void FractionHeader::SetFraction(const Fraction* fraction)
{
    PaintOn(FractionIcon, fraction ? fraction->Icon : nullptr);
    WriteOn(FractionName, fraction ? fraction->Name() : "");
}

}
