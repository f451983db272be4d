/*
 * Shows one ability from its descriptor and greys it while it is locked. The longer SetAbility
 * builds on the shorter one, then adds the level, drops the selection and decides on the badge.
 */
#include "Game/Cards/Screens/Details/AbilityPrefab.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/UnitAbilityStats.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"

ENGINE_TYPE(Vardun::AbilityPrefab);

namespace Vardun
{

bool CanLevelUpNow(const HeroAbility& ability, const CardsPlayerHero& hero, const IPlayerVardun& roster)
{
    const int next = ability.AbilityLevel + 1;
    // The tests stop at the first that fails: the hero must be in the roster, the step allowed at
    // his rank, and the cost at hand. An ability at level 2 is asked about level 3.
    return roster.TryToGetHero(hero.Id()) && roster.CanUpgradeAbility(ability, next, hero.Rank()) &&
           roster.HaveAbilityUpgradeCost(ability, next);
}

void AbilityPrefab::SetAbility(const UnitAbility& ability)
{
    m_Ability = ability;
    // The ability's own icon comes first, then that of its type. With neither, the empty icon is
    // passed on and Type is not read.
    Icon->SetPicture(ability.Icon || !ability.Type ? ability.Icon : ability.Type->Icon);
    WriteOn(Name, ability.Name);
    WriteOn(Description, ability.Description);
    WriteOn(UnlockText, ability.UnlockLevel);
    // The longer form may show the level again, so it has to do so after this call.
    ShowIf(LevelRoot, false);
    SetLocked(ability.Locked);
}

void AbilityPrefab::SetAbility(const UnitAbility& ability, const CardsPlayerHero* hero,
                               const IPlayerVardun* vardunService)
{
    SetAbility(ability);
    WriteOn(Level, ability.Level);
    ShowIf(LevelRoot, ability.Level > 0 && !ability.Locked);
    SetSelected(false);

    const auto isThisAndReady = [&](const HeroAbility& own) {
        return own.Settings->HeroAbilityId == ability.AbilityId && CanLevelUpNow(own, *hero, *vardunService);
    };
    // Hero and roster are tested first, because the lambda dereferences both.
    ShowIf(UpgradableNotification, hero && vardunService && std::ranges::any_of(hero->Abilities, isThisAndReady));
}

void AbilityPrefab::SetLocked(bool locked)
{
    ShowIf(Description, !locked);
    ShowIf(HideOnLocked, !locked);
    ShowIf(Overlay, locked);
    // Greying needs both materials; if one is missing, the lock shows in the views above alone.
    if (!IconDM || !PanelDM)
        return;
    // Unlocking writes the zeros back, so an entry used again does not stay grey.
    IconDM->SetSaturation(locked ? -1.0f : 0.0f);
    PanelDM->SetSaturation(locked ? -1.0f : 0.0f);
    PanelDM->SetBrightnessAddictive(locked ? -0.3f : 0.0f);
}

void AbilityPrefab::SetSelected(bool selected)
{
    ShowIf(Selector, selected);
}

}
