#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Rewards
{

using Orlamet::LocalizedTerm;

inline constexpr LocalizedTerm Collect("Rewards/Collect");
inline constexpr LocalizedTerm Kills_needed("Rewards/Kills_needed");
inline constexpr LocalizedTerm Locked_for("Rewards/Locked_for");
inline constexpr LocalizedTerm More("Rewards/More");
inline constexpr LocalizedTerm New_card("Rewards/New_card");
inline constexpr LocalizedTerm New_hero("Rewards/New_hero");
inline constexpr LocalizedTerm Next("Rewards/Next");
inline constexpr LocalizedTerm Promoted("Rewards/Promoted");
inline constexpr LocalizedTerm Rewards("Rewards/Rewards");

}
