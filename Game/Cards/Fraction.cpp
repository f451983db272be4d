/*
 * Finds a faction's own version of a picture by adding its ending to the picture's name.
 */
#include "Game/Cards/Fraction.h"

#include "Engine/Art/Look.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::Fraction);

namespace Vardun
{

const Engine::Sprite* Fraction::Art(const std::string& picture) const
{
    // The asset's name is needed here; Fraction's own Name, which hides it, gives the text
    // reference's value.
    return Engine::Sprite::Load(picture + "-" + Engine::Look::Faction(Asset::Name()).Ending);
}

}
