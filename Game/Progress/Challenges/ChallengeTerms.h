/*
 * Compile-time keys for the texts that challenges show; UnclaimedReward is the one whose key does
 * not begin with Challenges/, so keep it apart.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Challenges
{

using Orlamet::LocalizedTerm;

inline constexpr LocalizedTerm Arena_loss("Challenges/Arena_loss");
inline constexpr LocalizedTerm Arena_win("Challenges/Arena_win");
inline constexpr LocalizedTerm Ended("Challenges/Ended");
inline constexpr LocalizedTerm Soon("Challenges/Soon");
inline constexpr LocalizedTerm UnclaimedReward("UnclaimedReward");

}
