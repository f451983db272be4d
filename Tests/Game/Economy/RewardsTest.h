/*
 * Runs the game for tests that hand out chests and gold and then compare what the player owns.
 * Rewards enter either as published messages, through Win and AnnounceGold, or by a direct call to
 * the reward service, through Open. The static helpers look services up in the running game, so
 * Begin has to come before them. SeeAll and Collect then work the reward popup by taps on the
 * shared Driver.
 */
#pragma once

#include <map>

#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game, for tests of what the player is given.
class RewardsTest : public testing::Test
{
protected:
    /// How much he has of each currency and card.
    using Belongings = std::map<std::string, int>;

    // Not done in a SetUp, so a derived fixture calls it itself and can call it again after ending
    // the game.
    void Begin()
    {
        Game.Start();
        Game.WaitUntilRunning();
    }

    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }
    static IVardunChestSlotsService& Slots() { return Playing::Service<IVardunChestSlotsService>(); }
    static const GameCurrency& Gold() { return *Playing::Currencies().Gold; }
    static const GameCurrency& Gems() { return *Playing::Currencies().Gems; }
    static const VardunRewardChest& Chest(const std::string& name)
    {
        return *Engine::Content::Load<VardunRewardChest>("Settings/Chests/" + name);
    }

    // Publishes the chest held inside the loaded settings and opens nothing itself; what follows
    // is up to the subscribers.
    static void Win(const std::string& chest)
    {
        Orlamet::Messages::Publish(ChannelId::CHEST_ACQUIRED, *Chest(chest).Chest);
    }
    static void Open(const std::string& chest, int rank = 1)
    {
        Playing::Service<IVardunRewardService>().OpenChest(Chest(chest), rank, "Test");
    }
    static void AnnounceGold(int amount, RewardSource source = RewardSource::Shop, const std::string& message = {})
    {
        const RewardAmounts gold{std::make_shared<CurrencyRewardAmount>(&Gold(), amount)};
        Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                                   RewardsAcquiredArgs::Create(gold, source, 0, "Test", message));
    }

    // Currencies at zero are left out, so a missing key means none. Movement points are left out
    // too, and a change in them doesn't show when two results are compared.
    static Belongings Owned()
    {
        Belongings owned;
        for (const GameCurrency* currency : Playing::Currencies().GameCurrenciesDefinition)
            if (currency != Playing::Currencies().MapMovementPoints && currency->Value() != 0)
                owned[currency->Name()] = currency->Value();
        for (const auto& unit : Playing::Service<IVardunUnitCardService>().GetOwnedCards())
            owned[unit->Name()] = unit->CurrentState().Count;
        for (const auto& spell : Playing::Service<IVardunSpellCardService>().GetOwnedCards())
            owned[spell->Name()] = spell->CurrentState().Count;
        for (const auto& hero : Playing::Service<IPlayerVardun>().PlayerVardun())
            owned[hero->Name()] = hero->Count;
        return owned;
    }

    /// Taps until only Collect is left.
    void SeeAll()
    {
        Game.WaitFor("ChestRewardPopup");
        // The limit of 40 taps ends the loop if Collect never appears; the loop itself reports no
        // failure then.
        for (int taps = 0; taps < 40 && Game.Text("ChestRewardPopup/Next") != "Collect"; taps++)
            Game.Tap("ChestRewardPopup/Table");
    }
    void Collect()
    {
        // The Next button reads Collect once all is seen, so tapping it earlier would not close
        // the popup.
        SeeAll();
        Game.Pass(0.8); // after hurried taps he is given a look
        Game.Tap("ChestRewardPopup/Next");
        Game.WaitUntilGone("ChestRewardPopup");
    }

    Driver Game;
};

}
