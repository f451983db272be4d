/*
 * Gives the shop's localization terms names in code, so that a misspelt one fails to compile.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Shop
{

using Orlamet::LocalizedTerm;

/* Being inline, each constant is one object shared by all sources that include this header. */
inline constexpr LocalizedTerm Failed("Shop/Failed");
inline constexpr LocalizedTerm Failed_caption("Shop/Failed_caption");
inline constexpr LocalizedTerm Movement("Shop/Movement");
inline constexpr LocalizedTerm Movement_text("Shop/Movement_text");
inline constexpr LocalizedTerm Not_owned("Shop/Not_owned");
inline constexpr LocalizedTerm Owned("Shop/Owned");
inline constexpr LocalizedTerm Owned_of("Shop/Owned_of");
inline constexpr LocalizedTerm Sheet_note("Shop/Sheet_note");
inline constexpr LocalizedTerm Sheet_too_light("Shop/Sheet_too_light");

}
