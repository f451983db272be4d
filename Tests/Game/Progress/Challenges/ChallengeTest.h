/*
 * Gives the challenge tests a running game, a clock they can move and a record of what challenges
 * paid. BeginAt sets the clock before Start, raises the player to arena 3 and then lets the
 * schedules look again through GoTo. Start is also called after each quit or kill, and Paid and
 * Receipts carry over such restarts, which is how a test can see a step paid twice.
 */
#pragma once

#include "Game/Core/ChannelId.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Challenges/Challenge.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Tests/Game/Map/AdventureTest.h"

namespace Vardun
{

/// The real game, with a player who has reached the arena in which challenges begin.
class ChallengeTest : public AdventureTest
{
protected:
    using Names = std::vector<std::string>;

    // Empty, so that nothing starts before a test has set its clock.
    void SetUp() override {}

    /// In this one of the five weeks, on its Tuesday.
    static Engine::DateTime TuesdayOf(int week) { return Engine::DateTime(2027, 3, 9, 9).AddDays(7 * week); }
    // Week 0 begins on Monday 8 March 2027, ISO week 10. Negative weeks lie before it, and weeks
    // -5 and 5 hold the same challenges.
    void BeginIn(int week) { BeginAt(TuesdayOf(week)); }
    void BeginAt(Engine::DateTime time)
    {
        Game.SetClock(time);
        Start();
        Playing::ReachArena(3);
        GoTo(time);
    }
    void Start()
    {
        Game.Start();
        // Subscribes before ArriveHome, so that what an ended run pays on the way home is recorded
        // too.
        Orlamet::Messages::Subscribe(ChannelId::REWARDS_ACQUIRED, [this](const RewardsAcquiredArgs& args) {
            if (args.Source != RewardSource::Challenge)
                return;
            Paid.push_back(args);
            for (const auto& reward : args.Rewards)
                Receipts.push_back(args.SourceName + ": " + TextOf(*reward));
        });
        Game.ArriveHome();
        // A fixed seed makes the draws repeatable; adding the number of payments varies them
        // between restarts.
        Engine::Random::Shared() = Engine::RandomSource(21 + static_cast<int>(Paid.size()));
    }
    /// And lets the schedules notice.
    void GoTo(Engine::DateTime time)
    {
        Game.SetClock(time);
        Game.Pass(1.1);
    }

    static IChallengesService& Challenges() { return Playing::Service<IChallengesService>(); }
    /// For a test that wants other settings than the game's.
    template <class T = ChallengeSettings>
    static T& Definition(const std::string& name)
    {
        // Takes const off the settings the game itself uses, so a change reaches the game and not
        // just the test.
        return const_cast<T&>(*ChallengeSettingId(name).GetSettings<T>());
    }
    static Names Listed(bool isRunning)
    {
        Names names;
        for (const ChallengeData& challenge : Challenges().GetChallenges())
            if (challenge.Active() == isRunning)
                names.push_back(challenge.Settings->SettingId().ToString());
        return names;
    }
    static Names Running() { return Listed(true); }
    // Throws instead of returning null, so a test in the wrong week stops with the challenge's
    // name. The caller shares ownership and may keep the run after it has ended.
    static std::shared_ptr<Challenge> RunOf(const std::string& name)
    {
        for (const ChallengeData& challenge : Challenges().GetChallenges())
            if (challenge.Active() && challenge.ActiveChallenge->ChallengeId().ToString() == name)
                return std::dynamic_pointer_cast<Challenge>(challenge.ActiveChallenge);
        throw std::runtime_error(name + " does not run");
    }

    /// "150 Gold", "6 GloomBat"
    static std::string TextOf(const IRewardAmount& reward)
    {
        const Engine::Asset* what = nullptr;
        if (const auto* cards = dynamic_cast<const CardRewardAmount*>(&reward))
            what = cards->Card;
        else
            what = dynamic_cast<const CurrencyRewardAmount&>(reward).Currency;
        return Engine::Format("{0} {1}", reward.Amount, what->Name());
    }

    std::vector<RewardsAcquiredArgs> Paid; // their cards and currencies are gone after a restart
    Names Receipts;
};

}
