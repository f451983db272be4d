#pragma once

#include "Tests/Game/Players/Hands.h"

namespace Vardun
{

class BattleEnvironmentSetup;
class CardsPlayerHero;

/// What a sensible player does between battles. He never pays money and watches nothing.
class Steward
{
public:
    explicit Steward(Hands& hands) : m_Hands(hands) {}

    /// At home: opens and claims what is ready, spends what it brought, and fields his strongest stacks.
    void KeepHouse();
    /// Before he goes away: the chest that takes longest.
    void StartLongChest();
    /// For the quests that ask for a second hero, and for riders.
    static void LetKorrimLead(const std::function<void()>& fight);
    /// The strongest stacks that may fight there.
    static void Muster(const BattleEnvironmentSetup* environment = nullptr);

    int Upgrades = 0;

private:
    void OpenChests();
    void ClaimGifts();
    static void SpendPoints(CardsPlayerHero& hero);
    void Shop();
    /// The cheapest thing in use first; cards on the bench when they cost next to nothing, or nothing else is left.
    bool UpgradeOnce();

    Hands& m_Hands;
};

}
