/*
 * Registers the row structs and lists their type descriptions, so that code can pick a row type by
 * its name at run time. A new row struct needs its line in both places.
 */
#include "Game/Developer/Tables/RowModels.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(CsvAbilityInterpretation);
ENGINE_TYPE(CsvCardRarityReward);
ENGINE_TYPE(CsvChestCardRarityReward);
ENGINE_TYPE(CsvChest);
ENGINE_TYPE(CsvChestRepresentation);
ENGINE_TYPE(CsvCurrencyReward);
ENGINE_TYPE(CsvChestCurrencyReward);
ENGINE_TYPE(CsvOpponentGenerationSetup);
ENGINE_TYPE(CsvIntervalOpponentGenerationSetup);
ENGINE_TYPE(CsvRankReachedRewards);
ENGINE_TYPE(CsvIntervalRankReachedRewards);
ENGINE_TYPE(CsvCardRepresenation);
ENGINE_TYPE(CsvSpellCardRepresentation);
ENGINE_TYPE(CsvUnitCardRepresentation);

// TableFiles::ReadAsJson searches this list by class name: a struct that is left out is refused
// there as unknown. The order decides nothing but how the names are listed in that error message.
std::vector<const Engine::ValueType*> RowModels()
{
    using Engine::ValueTypeOf;
    // Pointers to the descriptions, not rows; ReadAsJson makes the rows from them.
    return {&ValueTypeOf<CsvAbilityInterpretation>(),
            &ValueTypeOf<CsvCardRarityReward>(),
            &ValueTypeOf<CsvChestCardRarityReward>(),
            &ValueTypeOf<CsvChest>(),
            &ValueTypeOf<CsvChestRepresentation>(),
            &ValueTypeOf<CsvCurrencyReward>(),
            &ValueTypeOf<CsvChestCurrencyReward>(),
            &ValueTypeOf<CsvOpponentGenerationSetup>(),
            &ValueTypeOf<CsvIntervalOpponentGenerationSetup>(),
            &ValueTypeOf<CsvRankReachedRewards>(),
            &ValueTypeOf<CsvIntervalRankReachedRewards>(),
            &ValueTypeOf<CsvCardRepresenation>(),
            &ValueTypeOf<CsvSpellCardRepresentation>(),
            &ValueTypeOf<CsvUnitCardRepresentation>()};
}

}
