#include "Game/Battle/Spells/SpellBook.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::HeroSpell);
