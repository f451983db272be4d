/*
 * Compile-time constants for the keys of texts shown before a battle and with its result; a
 * misspelt constant fails to compile, while a misspelt key would not.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Road
{

using Orlamet::LocalizedTerm;

// Before a battle.
inline constexpr LocalizedTerm Barred("PreFight/Barred");
inline constexpr LocalizedTerm NobodyFit("PreFight/Nobody_fit");

// Its result.
inline constexpr LocalizedTerm FallenReturn("Combat/Fallen_return");
inline constexpr LocalizedTerm NoFreeSlot("Combat/No_free_slot");
inline constexpr LocalizedTerm PointToSpend("Combat/Point_to_spend");
inline constexpr LocalizedTerm PointsToSpend("Combat/Points_to_spend");

}
