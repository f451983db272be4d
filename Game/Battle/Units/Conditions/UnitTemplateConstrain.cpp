/*
 * Restricts unit templates to a list of fractions or a list of unit types, and shows the icons of
 * what is allowed. A template passes when its own fraction or type is in the list, so the entries
 * are alternatives.
 */
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/IUnitTemplate.h"

ENGINE_TYPE(Vardun::UnitTemplateConstrain);
ENGINE_TYPE(Vardun::FractionUnitTemplateConstrain);
ENGINE_TYPE(Vardun::UnitTypeUnitTemplateConstrain);

namespace Vardun
{

template <class T>
static std::vector<const Engine::Sprite*> IconsOf(const std::vector<const T*>& all)
{
    std::vector<const Engine::Sprite*> icons;
    // One icon for each entry, in list order and with duplicates kept; an entry must not be null.
    for (const T* one : all)
        icons.push_back(one->Icon);
    return icons;
}

bool FractionUnitTemplateConstrain::IsConditionMet(const IUnitTemplate& target) const
{
    // Searches by address. An empty list lets no template through, unlike an empty "and" list of
    // conditions.
    return std::ranges::find(Fractions, target.UnitFraction()) != Fractions.end();
}

std::vector<const Engine::Sprite*> FractionUnitTemplateConstrain::Graphics() const
{
    return IconsOf(Fractions);
}

bool UnitTypeUnitTemplateConstrain::IsConditionMet(const IUnitTemplate& target) const
{
    return std::ranges::find(Types, target.UnitType()) != Types.end();
}

std::vector<const Engine::Sprite*> UnitTypeUnitTemplateConstrain::Graphics() const
{
    return IconsOf(Types);
}

}
