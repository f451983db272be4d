#pragma once

#include <gmock/gmock.h>

#include "Engine/UI/Button.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Army/CardArmyPanel.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPanel.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game in its first arena, and what a player does on the cards screen.
class CardScreenTest : public testing::Test
{
protected:
    // Cards, by their ids.
    static constexpr int Halberdier = 1, Archer = 2, Warden = 3, Rider = 4, Chaplain = 5, Griffin = 7, Bat = 10;
    static constexpr int EmberDart = 6, FlintCoat = 51;
    static constexpr int Aldren = 1, Korrim = 4;

    void SetUp() override;
    void TearDown() override { EXPECT_EQ(game.Errors(), 0); }

    void OpenCards();
    CardManagmentScreen& Screen() { return game.Find<CardManagmentScreen>("CardManagmentScreen"); }
    static IPlayerVardun& Roster() { return Playing::Service<IPlayerVardun>(); }

    /// The copies of a list share their name: this gives one a path of its own.
    static std::string PathOf(const Engine::Component& view);
    std::string SlotPath(int index) { return PathOf(*Screen().ArmyPanel->HeroArmy->GetSlot(index)); }
    /// In its slot, else in the list.
    std::string StackPath(int id);
    /// Taps it, and waits until it has grown.
    void Choose(const std::string& path);
    /// Of the chosen card, by whichever of its two buttons it offers.
    void OpenInfo(const std::string& chosen, const std::string& popup);
    void ClosePopup(const std::string& popup);
    /// Over the list; down is negative.
    void TurnWheel(float notches);
    /// The popup has gone, and the shop was asked for that currency. Leads back to the cards.
    void ExpectShopFor(const GameCurrency& currency, const std::string& popup);

    const GameCurrency* m_Requested = nullptr;
    Driver game;
};

}
