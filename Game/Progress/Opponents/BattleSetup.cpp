/*
 * Gives the battle setup types their ENGINE_TYPE lines and builds the list of rewards shown before
 * a battle.
 */
#include "Game/Progress/Opponents/BattleSetup.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Economy/Rewards/Battle/RewardsSetupCollection.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"

namespace Vardun
{

ENGINE_TYPE(UnitSetup);
ENGINE_TYPE(BattleSetup);
ENGINE_TYPE(HeroSetup);
ENGINE_TYPE(OpponentGenerationSetup);

void BattleSetup::AddRewards(const std::vector<IRewardSetup*>& rewards)
{
    // A fresh collection leaves anyone who still holds the old one undisturbed. An empty list
    // gives an empty collection, not none; ClearRewards gives none. The pointers must not be null.
    PossibleRewards = std::make_shared<RewardsSetupCollection>();
    for (const IRewardSetup* reward : rewards)
        PossibleRewards->AddRewards(*reward);
}

}
