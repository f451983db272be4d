/*
 * Brings a running game to a later state through its own services instead of through its screens.
 * Services are looked up in the locator of the game context, so a game must have been started
 * first, while the currencies come from the settings. Cards, ranks and abilities are raised by the
 * game's own upgrade calls, whereas finished dungeons and lost units are written straight into the
 * data.
 */
#include "Tests/Game/Playing.h"

#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Map/Dungeons/DungeonService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun::Playing
{

namespace
{

template <class TService>
void GiveCards(int cardId, int count, int level)
{
    auto& cards = Service<TService>();
    cards.AddVardunCard(cardId, count);
    const auto card = cards.GetVardunCard(cardId);
    // The state is read again on each round, so the loop ends at the wanted level or at the first
    // refused upgrade. A refusal is not reported, and the card then stays below that level.
    while (card->CurrentState().Level < level && cards.UpgradeVardunCard(*card))
    {
    }
}

}

Orlamet::ILocator& Services()
{
    return VardunGameContext::Instance()->ServiceLocator();
}

const CurrencySettings& Currencies()
{
    return SettingsManager::CurrencySettings();
}

void MakeRich(int amount)
{
    // The values are set, not added to. Score is not among them, so the trophies stay as they are.
    const CurrencySettings& all = Currencies();
    for (const auto* currency :
         {all.Gold, all.Gems, all.T1_Resource, all.T2_Resource, all.T3_Resource, all.Keys, all.Books})
        currency->SetValue(amount);
}

std::shared_ptr<CardUnitStack> GiveUnits(int cardId, int count, int level)
{
    GiveCards<IVardunUnitCardService>(cardId, count, level);
    return Service<IPlayerArmy>().Army().Find(cardId);
}

void GiveSpell(int cardId, int count, int level)
{
    GiveCards<IVardunSpellCardService>(cardId, count, level);
}

std::shared_ptr<CardsPlayerHero> GiveHero(int heroId, int count)
{
    for (const Hero* hero : Service<IHeroCardsService>().GetAll())
        if (hero->Id() == heroId)
            Service<IPlayerVardun>().AddHero(*hero, count);
    return Service<IPlayerVardun>().TryToGetHero(heroId);
}

void OwnEverything()
{
    constexpr int Copies = 98765;
    ReachArena(12);

    auto& units = Service<IVardunUnitCardService>();
    for (const UnitCard* unit : units.GetAllCards())
    {
        GiveUnits(unit->Id(), Copies);
        units.PromoteUnit(*unit);
        // This runs until an upgrade is refused, so no highest level has to be known here.
        while (units.UpgradeVardunCard(*units.GetVardunCard(*unit)))
            ;
    }

    auto& spells = Service<IVardunSpellCardService>();
    for (const SpellCard* spell : spells.GetAllCards())
        GiveSpell(spell->Id(), Copies, spell->Levels());

    auto& roster = Service<IPlayerVardun>();
    for (const Hero* definition : Service<IHeroCardsService>().GetAll())
    {
        const std::shared_ptr<CardsPlayerHero> hero = GiveHero(definition->Id(), 99);
        while (roster.UpgradeHeroRank(*hero, true) == UpgradeResult::Success)
            ;
        roster.AddHeroExperience(*hero, 1'000'000'000);
        for (HeroAbility& ability : hero->Abilities)
            roster.UpgradeAbility(ability, ability.Settings->MaxLevel(), true);
    }
}

void FinishDungeons()
{
    auto& dungeons = dynamic_cast<DungeonService&>(Service<IDungeonService>());
    // A copy of the saved record is changed and loaded again, so the service takes up the new
    // states as it would from a saved game.
    DungeonsData record = *dungeons.OnSave();
    for (SavedDungeon& dungeon : record.Data)
    {
        dungeon.State = static_cast<int>(DungeonState::Finished);
        dungeon.RawardWasClaimed = true;
    }
    dungeons.OnLoadSuccessful(record);
}

void ReachArena(int rank)
{
    auto& progress = Service<IBattleProgressService>();
    ArenaProgressState& arena = progress.Progress().ArenaProgres;
    arena.ArenaRank = rank;
    // The highest arena never sinks: from 12 back to 11 it stays 12.
    arena.MaxArenaReached = std::max(arena.MaxArenaReached, rank);
    const int trophies = Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration->GetRange(rank).TrophiesFrom;
    // Only the difference is added. With 30 trophies and a range that begins at 400 it is 370, and
    // on the way down it is negative.
    Currencies().Score->Add(trophies - Service<IPlayerDetails>().Score());
    progress.UnlockArena();
}

void LoseUnits(int cardId, int count)
{
    auto& army = Service<IPlayerArmy>();
    const CardsPlayerHero& hero = *Service<IPlayerVardun>().PlayerHero();
    // Healing rests while the count changes, and goes on for the same hero afterwards. He must
    // have this card among his units, for the stack is used without a check.
    army.PauseHealing(hero);
    hero.Units->Find(cardId)->Count -= count;
    army.ResumeHealing(hero);
}

void PassTime(Driver& game, Engine::TimeSpan time)
{
    dynamic_cast<DebugTimeService&>(Service<Orlamet::ITimeService>()).AddTime(time);
    game.Pass(0.15);
}

}
