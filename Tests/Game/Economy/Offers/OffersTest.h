#pragma once

#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Tests/Game/Economy/RewardsTest.h"

namespace Vardun
{

/// The real game at home, on a Tuesday, with no offer running.
class OffersTest : public RewardsTest
{
protected:
    void SetUp() override
    {
        Game.Start();
        Game.ArriveHome();
    }
    void TearDown() override { EXPECT_EQ(Game.Errors(), 0); }

    static VardunSpecialOffersAggregator& Offers()
    {
        return dynamic_cast<VardunSpecialOffersAggregator&>(Playing::Service<ISpecialOffersAggregator>());
    }
    static Engine::LocalStore& Store() { return dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store); }

    /// The ids of the running offers.
    static std::vector<std::string> Running()
    {
        std::vector<std::string> ids;
        std::ranges::transform(Offers().GetActive(), std::back_inserter(ids), &ISpecialOffer::Id);
        return ids;
    }
    /// The ids of the products that the store has sold.
    static std::vector<std::string> Paid()
    {
        std::vector<std::string> ids;
        for (const Engine::LocalStore::Sale& sale : Engine::LocalStore::ReadBooks().Sales)
            ids.push_back(sale.ProductId);
        return ids;
    }

    /// One look for new offers, without the five seconds between two.
    static void Schedule() { Offers().SpecialOffersAggregator::OnUpdate(); }
    void PassDays(double days)
    {
        Playing::PassTime(Game, Engine::TimeSpan::FromDays(days));
        Schedule();
    }
    void Restart()
    {
        Game.Kill();
        Game.Start();
        Game.WaitUntilRunning();
    }
};

}
