/*
 * Answers which heroes exist, which ones the arenas reached have opened, and which ones a player
 * still lacks. The full list comes from the static settings, the rest from the configuration and
 * the battle progress that Initialize fetches, so Initialize has to run before those are asked
 * for.
 */
#include "Game/Cards/Heroes/HeroCardsService.h"

#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void HeroCardsService::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_VardunConfiguration, m_BattleProgressService);
}

const std::vector<const Hero*>& HeroCardsService::GetAll() const
{
    return SettingsManager::VardunSettingsCollection().GetAll();
}

std::vector<const Hero*> HeroCardsService::GetUnlockedCards() const
{
    const CardUnlocking& unlocking = *m_VardunConfiguration->ArenaConfig()->UnlockConfig;
    return unlocking.GetUnlockedVardun(m_BattleProgressService->MaxArenaReached());
}

std::vector<UnOwnedVardunCard> HeroCardsService::GetUnOwnedCards(const IPlayerVardun& playerVardun) const
{
    // A copy, because GetAll returns a reference to the shared list, which the erasing and sorting
    // below must not touch.
    std::vector<const Hero*> missing = GetAll();
    std::erase_if(missing, [&](const Hero* hero) { return playerVardun.TryToGetHero(hero->Id()) != nullptr; });
    // The pair compares the faction's id first and the rarity's value only on a tie; full ties
    // keep the order of GetAll. Each missing hero needs both a faction and a rarity.
    std::ranges::stable_sort(missing, {},
                             [](const Hero* hero) { return std::pair(hero->Fraction->Id(), hero->Rarity()->Value); });
    std::vector<UnOwnedVardunCard> cards;
    for (const Hero* hero : missing)
        cards.push_back(ConstructUnOwned(*hero));
    return cards;
}

UnOwnedVardunCard HeroCardsService::ConstructUnOwned(const Hero& hero) const
{
    const std::shared_ptr<CardsPlayerHero> card = CardsPlayerHero::Recruit(hero, *m_VardunConfiguration->HeroConfig());
    // Recruit makes the card of a hero who joins; this one is not owned yet, so its count is set
    // to 0.
    card->Count = 0;
    const CardUnlocking& unlocking = *m_VardunConfiguration->ArenaConfig()->UnlockConfig;
    // An unlock rank below 1 is raised to 1. With rank 3 and arena 2 reached, the card is returned
    // as still locked.
    const int unlockRank = std::max(unlocking.GetUnlockHerolRank(hero.AssetName()), 1);
    return {card, m_BattleProgressService->MaxArenaReached() >= unlockRank, unlockRank};
}

}
