/*
 * Dresses a banner for a faction: m_Art picks which of the faction's pictures covers the face.
 */
#include "Game/Progress/Arena/Screens/FractionBanner.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Fraction.h"

namespace Vardun
{

ENGINE_TYPE(FractionBanner);

void FractionBanner::SetFraction(const Fraction& fraction)
{
    m_Face->SetPicture(fraction.Art(m_Art));
    m_Crest->SetPicture(fraction.Icon);
}

}
