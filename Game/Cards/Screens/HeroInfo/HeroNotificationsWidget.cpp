/*
 * Switches two badges by the hero's state: one for stat points left to spend, one for an ability
 * that can be levelled up now. Nothing is watched, so SetHero has to be called again after a
 * change.
 */
#include "Game/Cards/Screens/HeroInfo/HeroNotificationsWidget.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/AbilityPrefab.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::HeroNotificationsWidget);

namespace Vardun
{

void HeroNotificationsWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.GeneralLocator(), m_PlayerVardun);
}

void HeroNotificationsWidget::SetHero(const IPlayerHero& hero)
{
    ShowIf(StatsNotification, hero.StatsToDistribute > 0);
    const auto* card = dynamic_cast<const CardsPlayerHero*>(&hero);
    // Dereferences card, which is fine because the check below runs it only for a hero who is a
    // card.
    const auto isReady = [&](const HeroAbility& ability) { return CanLevelUpNow(ability, *card, *m_PlayerVardun); };
    EnableAbilitiesButtonNotification(card && std::ranges::any_of(card->Abilities, isReady));
}

void HeroNotificationsWidget::EnableAbilitiesButtonNotification(bool enable)
{
    ShowIf(AbilitiesNotification, enable);
}

}
