/*
 * Applies ENGINE_TYPE to the described types of the header; the includes bring the full classes
 * that the header only declares by name.
 */
#include "Game/Progress/Opponents/OpponentArchetype.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Progress/Opponents/AiBrainSetup.h"

namespace Vardun
{

ENGINE_TYPE(UnitTypeCount);
ENGINE_TYPE(UnitFractionCount);
ENGINE_TYPE(ArmySelector);
ENGINE_TYPE(OpponentArchetypeSetup);
ENGINE_TYPE(OpponentArchetype);
ENGINE_TYPE(HeroColection);

}
