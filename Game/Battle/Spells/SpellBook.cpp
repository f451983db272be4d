#include "Game/Battle/Spells/SpellBook.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::SpellCardStats);
ENGINE_TYPE(Vardun::SpellCard);
ENGINE_TYPE(Vardun::HeroSpell);
