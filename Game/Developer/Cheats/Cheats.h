#pragma once

#include <string>

namespace Vardun
{
class UnitCard;
}

/// What the console and the debug menu do to the running game. An id that names nothing, or a service that the game
/// lacks, throws before anything has changed.
namespace Vardun::Cheats
{

// Currencies. A negative count takes away.

void AddGold(int gold);
void AddGems(int gems);
void AddCurrency(int currencyId, int count);
/// Wood, ore and their like.
void AddResources(int count);
void AddAllResources(int count);
void SetAllResources(int count);
void AddOferwallCredits(int count);
/// With pretend money for the pretend store.
void FillPurse(int dollars);
/// Starts a special offer.
void AddOffer(std::string offerId);

// Cards.

void AddUnitCard(int cardId, int count);
void AddSpellCard(int cardId, int count);
/// One of his cards, and on top of the experience he has, all that the level takes.
void AddHero(int heroId, int level);
/// The same with the experience of the first level, too.
void AddHeroWithAllLevels(int heroId, int level);
/// As the reward of a battle.
void UpgradeUnitCard(const UnitCard& card);
/// Copies enough for the last level of every unit and spell.
void MaxOut();
/// Neither saved nor announced.
void ClearCards();

// The player's way.

void SetDebug();
void AddTime(int days, int hours, int minutes);
void ClearTime();
void AddScore(int count);
void MoveArena(int arena);
void MoveArenaUp();
/// But for the two that rank a hero up, and his ability. One that is running would go on: then the game restarts.
void CompleteAllTutorials();
/// With what the first tutorials would have given.
void SkipTutorial();
/// To the fourth arena, with an army for it.
void Jump();
/// Deletes the profile, here and in the cloud, and ends the game.
void Clear();
/// The screen on which a battle is put together.
void Setup();

// Maps. Without a loaded one, all but the first do nothing.

void UnlockMaps();
/// As on the first visit.
void RefreshMap();
/// Puts the figure at the way out.
void EndMap();
void ClearMapBattles();
void ClearMapResources();
void ClearMapChests();
void ClearMapBuildings();
void ClearMapFogOfWar();
void SetMapProgressFull();

}
