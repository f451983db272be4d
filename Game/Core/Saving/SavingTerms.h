/*
 * Names the localized terms for saving, signing in and starting as constants, so that code refers
 * to them by identifier instead of repeating strings. Each key is the inner namespace, a slash and
 * the constant's name.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

/// What the player is told about the saved game and its account.
namespace Vardun::LocalizedTerms
{

namespace Button
{
inline constexpr Orlamet::LocalizedTerm Login("Button/Login");
inline constexpr Orlamet::LocalizedTerm Logout("Button/Logout");
}

namespace Saving
{
// For example, `Saving::Clear_pending` holds "Saving/Clear_pending". Renaming the constant alone
// would break this pattern, and changing the string makes it a different term.
inline constexpr Orlamet::LocalizedTerm Clear_pending("Saving/Clear_pending");
inline constexpr Orlamet::LocalizedTerm Clear_pending_caption("Saving/Clear_pending_caption");
inline constexpr Orlamet::LocalizedTerm Damaged("Saving/Damaged");
inline constexpr Orlamet::LocalizedTerm Damaged_lost("Saving/Damaged_lost");
inline constexpr Orlamet::LocalizedTerm Damaged_restored("Saving/Damaged_restored");
inline constexpr Orlamet::LocalizedTerm Running_already("Saving/Running_already");
inline constexpr Orlamet::LocalizedTerm Unopened("Saving/Unopened");
}

namespace SignIn
{
// Being `inline constexpr`, each term is one object shared by all files that include this header,
// and it is ready before any dynamic initialization runs.
inline constexpr Orlamet::LocalizedTerm Failed("SignIn/Failed");
inline constexpr Orlamet::LocalizedTerm Failed_damaged("SignIn/Failed_damaged");
inline constexpr Orlamet::LocalizedTerm Failed_disk("SignIn/Failed_disk");
inline constexpr Orlamet::LocalizedTerm Failed_unreachable("SignIn/Failed_unreachable");
inline constexpr Orlamet::LocalizedTerm Loading("SignIn/Loading");
inline constexpr Orlamet::LocalizedTerm New_data("SignIn/New_data");
inline constexpr Orlamet::LocalizedTerm New_data_caption("SignIn/New_data_caption");
}

namespace Start
{
inline constexpr Orlamet::LocalizedTerm Moment("Start/Moment");
}

}
