#pragma once

#include <string>

#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/ILocator.h"
#include "Tests/Driver/Driver.h"

/// Short cuts through the game that a driver has started, for tests that begin further on than a new player:
///     Playing::ReachArena(3);
///     Playing::GiveUnits(2, 40);
///     Playing::Currencies().Gold->Add(1000);
///     Playing::Service<IPlayerArmy>().HealArmy(...);
/// Cards are named by their ids, as in `Scripts/tables`.
namespace Vardun::Playing
{

Orlamet::ILocator& Services();

template <class T>
T& Service()
{
    T* service = Services().Get<T>();
    if (!service)
        throw std::logic_error(std::string("The game has no ") + typeid(T).name());
    return *service;
}

const CurrencySettings& Currencies();
/// So much of everything that can be spent.
void MakeRich(int amount = 1'000'000);

/// They join the army, and the hero if he has a free slot and has won a battle or is in an arena.
std::shared_ptr<CardUnitStack> GiveUnits(int cardId, int count, int level = 1);
void GiveSpell(int cardId, int count = 1, int level = 1);
std::shared_ptr<CardsPlayerHero> GiveHero(int heroId, int count = 1);
/// The last arena, and every unit, spell and hero as far as each can go.
void OwnEverything();

/// Every dungeon is won and paid out.
void FinishDungeons();

/// With its first trophy count, as if he had long been there: no arena is announced as new, and no reward is owed.
void ReachArena(int rank);
/// Ends a battle that never was, in which a stack of the chosen hero lost so many.
void LoseUnits(int cardId, int count);
/// Moves the game's clock, and lets the timers notice.
void PassTime(Driver& game, Engine::TimeSpan time);

}
