/*
 * Names the localisation keys for card texts about levels, ranks and recruiting, so that code
 * refers to a constant and a misspelt name fails to compile.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

namespace Vardun::LocalizedTerms::Cards
{

/* Being inline, these constants can be included by many sources and still be one object each. */
inline constexpr Orlamet::LocalizedTerm FullyUpgraded{"Cards/Fully_upgraded"};
inline constexpr Orlamet::LocalizedTerm HeroComplete{"Cards/Hero_complete"};
inline constexpr Orlamet::LocalizedTerm HighestRank{"Cards/Highest_rank"};
inline constexpr Orlamet::LocalizedTerm MoreCards{"Cards/More_cards"};
inline constexpr Orlamet::LocalizedTerm NeedsRank{"Cards/Needs_rank"};
inline constexpr Orlamet::LocalizedTerm NextLevel{"Cards/Next_level"};
inline constexpr Orlamet::LocalizedTerm NextRank{"Cards/Next_rank"};
inline constexpr Orlamet::LocalizedTerm NotRecruited{"Cards/Not_recruited"};
inline constexpr Orlamet::LocalizedTerm OneMoreCard{"Cards/One_more_card"};
inline constexpr Orlamet::LocalizedTerm RankNeeded{"Cards/Rank_needed"};

}
