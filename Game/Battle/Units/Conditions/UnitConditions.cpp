/*
 * Tests units, or unit kinds together with a player number, against conditions and gives their
 * texts and icons. A live unit goes to each condition directly, and kind conditions reduce it to
 * its template. Before a unit exists, UnitConditions finds out by cast which test a condition
 * offers. In both cases Combine joins the answers with "and" or "or".
 */
#include "Game/Battle/Units/Conditions/UnitConditions.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::UnitConditionBase);
ENGINE_TYPE(Vardun::UnitCondition);
ENGINE_TYPE(Vardun::UnitKindCondition);
ENGINE_TYPE(Vardun::PlayerNumberCondition);
ENGINE_TYPE(Vardun::SpecificUnitsCondition);
ENGINE_TYPE(Vardun::UnitFractionCondition);
ENGINE_TYPE(Vardun::UnitRarityCondition);
ENGINE_TYPE(Vardun::UnitSizeCondition);
ENGINE_TYPE(Vardun::UnitTypeCondition);
ENGINE_TYPE(Vardun::UnitConditions);

namespace Vardun
{

bool UnitKindCondition::IsConditionMet(const IUnit& target) const
{
    // The one place where a live unit becomes a template, so both ways of asking give the same
    // answer for kind conditions.
    return IsConditionMet(target.Template());
}

bool PlayerNumberCondition::IsConditionMet(const IUnit& target) const
{
    return target.PlayerNumber() == PlayerNumber;
}

bool PlayerNumberCondition::IsConditionMet(const IUnitTemplate&, int playerNumber) const
{
    // The template is ignored; only the side counts.
    return playerNumber == PlayerNumber;
}

std::string PlayerNumberCondition::GetDescription() const
{
    return "Player " + std::to_string(PlayerNumber);
}

bool SpecificUnitsCondition::IsConditionMet(const IUnitTemplate& target) const
{
    // Compared by id, so another object with the same id also matches.
    return target.Id() == Unit->Id();
}

std::string SpecificUnitsCondition::GetDescription() const
{
    return Unit->Name();
}

std::vector<const Engine::Sprite*> SpecificUnitsCondition::Graphics() const
{
    return {Unit->Icon()};
}

bool UnitFractionCondition::IsConditionMet(const IUnitTemplate& target) const
{
    // Compared by address, so both sides must refer to the same Fraction object.
    return target.UnitFraction() == Fraction;
}

std::string UnitFractionCondition::GetDescription() const
{
    return Fraction->Name();
}

std::vector<const Engine::Sprite*> UnitFractionCondition::Graphics() const
{
    return {Fraction->Icon};
}

bool UnitRarityCondition::IsConditionMet(const IUnitTemplate& target) const
{
    return target.Rarity() == Rarity->Value;
}

std::string UnitRarityCondition::GetDescription() const
{
    return Rarity->Name();
}

bool UnitSizeCondition::IsConditionMet(const IUnitTemplate& target) const
{
    // The size must be equal; a condition for 2 does not accept 3.
    return target.UnitSize() == UnitSize;
}

bool UnitTypeCondition::IsConditionMet(const IUnitTemplate& target) const
{
    return target.UnitType() == UnitType;
}

std::string UnitTypeCondition::GetDescription() const
{
    return UnitType->Name();
}

std::vector<const Engine::Sprite*> UnitTypeCondition::Graphics() const
{
    return {UnitType->Icon};
}

bool UnitConditions::IsConditionMet(const IUnit& target) const
{
    return Combine([&](const UnitCondition* condition) { return condition->IsConditionMet(target); });
}

bool UnitConditions::IsConditionMet(const IUnitTemplate& target, int playerNumber) const
{
    return Combine([&](const UnitCondition* condition) {
        // The condition is tried as a kind rule first, then as a side rule. One that is neither
        // gives false, which fails an "and" list and leaves an "or" list to the others. With
        // "and", a matching kind and PlayerNumber 1, player 2 is refused by the second condition.
        const auto* ofKind = dynamic_cast<const IUnitTemplateCondition*>(condition);
        if (ofKind && ofKind->IsConditionMet(target))
            return true;
        const auto* ofSide = dynamic_cast<const IPlayerUnitTemplateCondition*>(condition);
        return ofSide && ofSide->IsConditionMet(target, playerNumber);
    });
}

std::string UnitConditions::GetDescription() const
{
    // The singular needs exactly one condition that names a single unit; one fraction still takes
    // the plural.
    return Describe(LocalizedTerms::Captions::Unit, LocalizedTerms::Captions::Units,
                    Conditions.size() == 1 && Conditions.front()->SingleUnit());
}

}
