/*
 * Constant keys under "Events/" for localized texts; the missed-battle pair words the popup that
 * offers to unlock a battle.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Events
{

using Orlamet::LocalizedTerm;

inline constexpr LocalizedTerm Days("Events/Days");
inline constexpr LocalizedTerm Missed_Battle("Events/Missed_Battle");
inline constexpr LocalizedTerm Missed_Battle_Question("Events/Missed_Battle_Question");
inline constexpr LocalizedTerm One_day("Events/One_day");

}
