/*
 * Fills the panels of the trophy screen from data that the caller passes in. The first two write
 * numbers and names straight into labels. The most-used panel does more: it finds the highest
 * count in each of three statistics, turns that entry into a card through the roster or a card
 * service, and leaves the slot alone when either step finds nothing. Its Initialize must run
 * before Init, which needs the two card services.
 */
#include "Game/Progress/League/Screens/TrophyPanels.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Home/PlayerPanel.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Arena/Screens/UsedCardPrefab.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(TrophyDetails);
ENGINE_TYPE(BestPlayersPanel);
ENGINE_TYPE(MostUsedPanel);

namespace
{

/// The first of equal ones; none of none.
template <class Entry, class Count>
const Entry* MostCounted(const std::vector<Entry>& entries, Count count)
{
    // The empty check comes first because max_element would return the end, which must not be
    // dereferenced. Counts of 3, 7 and 7 give the second entry. The pointer leads into the
    // caller's vector and is good only while that stays unchanged.
    return entries.empty() ? nullptr : &*std::ranges::max_element(entries, {}, count);
}

}

void TrophyDetails::SetDetails(const IPlayerDetails& player, const BattleProgressState& progress, int unitsKilled)
{
    PlayerUsername->SetPlayerDetails(player);
    ScoreText->SetText(Orlamet::WhiteSpaceFormat(player.Score()));
    BattleFought->SetText(Orlamet::WhiteSpaceFormat(progress.BattlesFought));
    BattleWon->SetText(Orlamet::WhiteSpaceFormat(progress.BattlesWon));
    BattleLost->SetText(Orlamet::WhiteSpaceFormat(progress.BattlesLose));
    UnitsKilled->SetText(Orlamet::WhiteSpaceFormat(unitsKilled));
}

void BestPlayersPanel::SetPlayers(const std::string& best, const std::string& mostBattles, const std::string& mostKills)
{
    BestScore->SetText(best);
    MostBattles->SetText(mostBattles);
    MostKills->SetText(mostKills);
}

void MostUsedPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_SpellCardsService, m_UnitCardsService);
}

void MostUsedPanel::Init(const IGameStatsTrackingService& statistics, const IPlayerVardun& roster)
{
    // An inactive panel takes nothing over, so it shows new statistics only after an Init that
    // finds it active.
    if (!Owner().IsActive())
        return;
    const auto& stats = statistics.GameStats();
    // Statistics know a hero only by asset name, so the roster is searched for the hero that bears
    // it. If the roster lacks him, the slot keeps its content; the next most used hero is not
    // tried.
    if (const auto* used = MostCounted(stats.HerosUsed, &HeroUsedStatistic::Count))
        for (const std::shared_ptr<CardsPlayerHero>& hero : roster.PlayerVardun())
            if (hero->Hero()->AssetName() == used->Hero)
                MostUsedHero->SetCard(Card::Of(*hero->Hero()));
    // FindCard guards the lookup below: a counted spell that the service does not find leaves the
    // slot as it is. Units follow the same pattern.
    if (const auto* used = MostCounted(stats.SpellsUsed, &CountStatistic::Counter))
        if (m_SpellCardsService->FindCard(used->Id()))
            MostCastSpell->SetCard(Card::Of(m_SpellCardsService->GetVardunCard(used->Id())->Card()));
    if (const auto* used = MostCounted(stats.UnitsUsed, &CardUsedCountStatistic::Count))
        if (m_UnitCardsService->FindCard(used->CardId))
            MostUsedUnit->SetCard(Card::Of(m_UnitCardsService->GetVardunCard(used->CardId)->Card()));
}

}
