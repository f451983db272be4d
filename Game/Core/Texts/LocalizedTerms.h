/*
 * Names the game's fixed texts as compile-time constants, so a mistyped name fails to compile
 * instead of missing a text at run time. Each constant holds a key of the form category/term,
 * where the category is the enclosing namespace. A term turns into a std::string where it is used,
 * as when the popup passes Button::Yes to a string parameter. Names follow their keys except where
 * C++ forbids it, so take the key from the string, not from the name.
 */
#pragma once

#include "Packages/Utilities/Text/LocalizedTerm.h"

/// The fixed texts that the game's code shows, by category:
///     title.SetText(LocalizedTerms::Captions::Warning);
namespace Vardun::LocalizedTerms
{

using Orlamet::LocalizedTerm;

namespace Button
{
// Being inline, each constant is one object shared by all the files that include the header.
inline constexpr LocalizedTerm Finished("Button/Finished");
inline constexpr LocalizedTerm Free("Button/Free");
inline constexpr LocalizedTerm Leave("Button/Leave");
inline constexpr LocalizedTerm Locked("Button/Locked");
inline constexpr LocalizedTerm No("Button/No");
inline constexpr LocalizedTerm Not_available("Button/Not_available");
// The key ends in an exclamation mark, which no C++ name can hold. The underscore stands in for
// it, and the string must keep the mark.
inline constexpr LocalizedTerm Open_("Button/Open!");
inline constexpr LocalizedTerm Open_for("Button/Open_for");
inline constexpr LocalizedTerm Purchased("Button/Purchased");
// Captions has a Spells too, with another key. With both namespaces opened by using-directives,
// plain Spells is ambiguous, so qualify it.
inline constexpr LocalizedTerm Spells("Button/Spells");
inline constexpr LocalizedTerm Stay("Button/Stay");
inline constexpr LocalizedTerm Unlock("Button/Unlock");
inline constexpr LocalizedTerm Yes("Button/Yes");
}

namespace Captions
{
inline constexpr LocalizedTerm Day("Captions/Day");
inline constexpr LocalizedTerm Increase("Captions/Increase");
inline constexpr LocalizedTerm Prepare_for_Battle("Captions/Prepare_for_Battle");
inline constexpr LocalizedTerm Reduce("Captions/Reduce");
inline constexpr LocalizedTerm Revive_army("Captions/Revive_army");
inline constexpr LocalizedTerm Unlock_This_Chest("Captions/Unlock_This_Chest");
inline constexpr LocalizedTerm Warning("Captions/Warning");
// Units and Unit are separate terms; neither is derived from the other.
inline constexpr LocalizedTerm Units("Captions/Units");
inline constexpr LocalizedTerm Unit("Captions/Unit");
inline constexpr LocalizedTerm Spell("Captions/Spell");
inline constexpr LocalizedTerm Spells("Captions/Spells");
}

namespace Combat
{
inline constexpr LocalizedTerm Bad_luck("Combat/Bad_luck");
inline constexpr LocalizedTerm Good_luck("Combat/Good_luck");
inline constexpr LocalizedTerm High_morale("Combat/High_morale");
inline constexpr LocalizedTerm Low_morale("Combat/Low_morale");
inline constexpr LocalizedTerm Round("Combat/Round");
inline constexpr LocalizedTerm fall("Combat/fall");
}

namespace GenericPopup
{
// The category appears twice in these keys, once before the slash and once as a prefix of the
// term; both belong to the key.
inline constexpr LocalizedTerm GenericPopup_Caption_DeleteProfile("GenericPopup/GenericPopup_Caption_DeleteProfile");
inline constexpr LocalizedTerm GenericPopup_Caption_LeaveBattle("GenericPopup/GenericPopup_Caption_LeaveBattle");
inline constexpr LocalizedTerm GenericPopup_Caption_LeaveGame("GenericPopup/GenericPopup_Caption_LeaveGame");
inline constexpr LocalizedTerm GenericPopup_Caption_NoVideo("GenericPopup/GenericPopup_Caption_NoVideo");
// Captions and descriptions pair up for LeaveBattle, LeaveGame and NoVideo; DeleteProfile has a
// caption alone.
inline constexpr LocalizedTerm GenericPopup_Description_LeaveBattle(
    "GenericPopup/GenericPopup_Description_LeaveBattle");
inline constexpr LocalizedTerm GenericPopup_Description_LeaveGame("GenericPopup/GenericPopup_Description_LeaveGame");
inline constexpr LocalizedTerm GenericPopup_Description_NoVideo("GenericPopup/GenericPopup_Description_NoVideo");
}

namespace Info
{
inline constexpr LocalizedTerm Arena_Dropped("Info/Arena_Dropped");
inline constexpr LocalizedTerm Arena_Raised("Info/Arena_Raised");
inline constexpr LocalizedTerm Army_Full("Info/Army_Full");
inline constexpr LocalizedTerm Attack("Info/Attack");
inline constexpr LocalizedTerm Bought("Info/Bought");
inline constexpr LocalizedTerm Connect_please("Info/Connect_please");
inline constexpr LocalizedTerm Critical_hit("Info/Critical_hit");
inline constexpr LocalizedTerm Damage("Info/Damage");
inline constexpr LocalizedTerm Immune("Info/Immune");
inline constexpr LocalizedTerm Info_Update_133("Info/Info_Update_133");
inline constexpr LocalizedTerm Land_remade("Info/Land_remade");
inline constexpr LocalizedTerm Level_up("Info/Level_up");
inline constexpr LocalizedTerm New("Info/New");
inline constexpr LocalizedTerm Slots_full("Info/Slots_full");
inline constexpr LocalizedTerm died("Info/died");
inline constexpr LocalizedTerm sort_by("Info/sort_by");
}

namespace Joins
{
// The word for is a keyword, so the name carries an underscore behind it, while the key has its
// underscore in front.
inline constexpr LocalizedTerm for_("Joins/_for");
// The words and and or are operator spellings in C++ and cannot be names, hence and_ and or_; by,
// of and all need no underscore.
inline constexpr LocalizedTerm and_("Joins/and");
inline constexpr LocalizedTerm by("Joins/by");
inline constexpr LocalizedTerm of("Joins/of");
inline constexpr LocalizedTerm or_("Joins/or");
inline constexpr LocalizedTerm all("Joins/all");
}

namespace Label
{
inline constexpr LocalizedTerm Attack_Bonus("Label/Attack_Bonus");
inline constexpr LocalizedTerm Critical_chance("Label/Critical_chance");
inline constexpr LocalizedTerm Defense_Bonus("Label/Defense_Bonus");
inline constexpr LocalizedTerm Level("Label/Level");
inline constexpr LocalizedTerm Morale("Label/Morale");
inline constexpr LocalizedTerm rarity("Label/rarity");
inline constexpr LocalizedTerm spell_Amount("Label/spell_Amount");
inline constexpr LocalizedTerm spell_Duration("Label/spell_Duration");
// The key has a space between Mana and cost where the name has an underscore.
inline constexpr LocalizedTerm spell_Mana_cost("Label/spell_Mana cost");
inline constexpr LocalizedTerm stats_Damage("Label/stats_Damage");
inline constexpr LocalizedTerm stats_Power("Label/stats_Power");
inline constexpr LocalizedTerm turns("Label/turns");
inline constexpr LocalizedTerm CriticalDamageModifier("Label/CriticalDamageModifier");
}

namespace Progress
{
// A term named Info, not the sibling namespace Info. The two live in different scopes, so
// Progress::Info and Info::New can stand side by side.
inline constexpr LocalizedTerm Info("Progress/Info");
inline constexpr LocalizedTerm Info_Lost_Progress("Progress/Info_Lost_Progress");
inline constexpr LocalizedTerm Question_Sure_To_Lost_Progress("Progress/Question_Sure_To_Lost_Progress");
}

}
