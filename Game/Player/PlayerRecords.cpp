/*
 * Applies ENGINE_TYPE to each record type that the header declares, those of the first version
 * among them.
 */
#include "Game/Player/PlayerRecords.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerAccountDetailsData);
ENGINE_TYPE(Vardun::CardStack);
ENGINE_TYPE(Vardun::PlayerArmyData);
ENGINE_TYPE(Vardun::CardPosition);
ENGINE_TYPE(Vardun::AbilityData);
ENGINE_TYPE(Vardun::HeroCardDetails);
ENGINE_TYPE(Vardun::HeroCardsData);
ENGINE_TYPE(Vardun::HeroDetails);
ENGINE_TYPE(Vardun::PlayerDetailsDataV1);
