#pragma once

#include "Game/Core/ChannelId.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Map/AdventureTest.h"

namespace Vardun
{

/// The real game with its real events, for a player who has just come to an arena that has some.
class EventTest : public AdventureTest
{
protected:
    enum EventId
    {
        Watchtower = 1,
        BorderRaids,
        SmugglersShore,
        RestlessBarrows,
        SundayJoust,
        MidwinterTruce,
        MidsummerFair
    };
    enum ChestId
    {
        Iron = 12,
        Golden = 13,
        Arcane = 14,
        Pouch = 21,
        PennantChest = 22
    };

    void SetUp() override {}

    void BeginOn(Engine::DateTime time, int arena = 2)
    {
        Game.SetClock(time);
        Start();
        Engine::Random::Shared() = Engine::RandomSource(21);
        Playing::ReachArena(arena);
        Playing::GiveUnits(Halberdiers, 30);
        Playing::GiveUnits(Archers, 20);
        SeeOffersOff();
    }

    void Start()
    {
        Game.Start();
        Orlamet::Messages::Subscribe(ChannelId::CHEST_OPENED,
                                     [this](const RewardChest& chest) { m_Opened.push_back(chest.Id); });
        Game.ArriveHome();
    }

    void Restart()
    {
        Game.Quit();
        Start();
    }

    /// The opponents stay as strong as he was when the event began.
    static void GrowStrong() { Playing::GiveUnits(Archers, 5000); }

    static ITimedEventsSystem& Events() { return Playing::Service<ITimedEventsSystem>(); }

    static std::vector<int> Running()
    {
        std::vector<int> ids;
        for (const std::shared_ptr<ITimedEvent>& event : Events().ActiveEvents())
            ids.push_back(event->Id());
        std::ranges::sort(ids);
        return ids;
    }

    template <class TMode>
    static TMode& Mode(std::size_t index = 0)
    {
        return dynamic_cast<TMode&>(dynamic_cast<IGameEvent&>(*Events().ActiveEvents().at(index)).EventGame());
    }

    /// The chests that were opened since the last question.
    std::vector<int> Opened() { return std::exchange(m_Opened, {}); }

    /// Long enough for two events to begin.
    void MoveTo(Engine::DateTime time)
    {
        Game.SetClock(time);
        Game.Pass(2.5);
    }

    /// Closes the popups that come, one after the other, until this screen is on top.
    void CloseUntil(const std::string& screen)
    {
        for (int popups = 0; Game.Pass(0.7), Top() != screen; popups++)
        {
            if (popups == 30)
                throw std::runtime_error("In place of " + screen + " there is still " + Top());
            Game.WaitUntil("the popup should take input", [] { return !Engine::InputBlock::IsOn(); });
            if (Top() == "TimedEventPopup")
                m_Closed.push_back(Game.Text("TimedEventPopup/Frame/Title"));
            Game.Back();
        }
    }

    /// Gives the titles of the events that he has closed on his way.
    std::vector<std::string> ComeHome()
    {
        m_Closed.clear();
        CloseUntil("BattleScreen");
        return m_Closed;
    }

    /// Waits at home for what a new day or arena brings, so that it does not come between a battle and its event.
    void SeeOffersOff()
    {
        const auto& offers = Playing::Service<ISpecialOffersAggregator>();
        std::size_t known = 0;
        do
        {
            known = offers.GetActive().size();
            Game.Pass(5.5); // until they have been looked for
            ComeHome();
        } while (offers.GetActive().size() != known);
    }

    void Enter(const std::string& button = "Right/Event")
    {
        Game.Tap(button);
        See("TimedEventPopup");
    }

    /// From a tap that leads to a battle until the event's popup is back.
    void Win(const std::string& button)
    {
        Heal();
        const std::size_t chests = m_Opened.size();
        Game.Tap(button);
        Fight();
        ASSERT_TRUE(CloseResult());
        if (m_Opened.size() > chests)
            Collect();
        See("TimedEventPopup");
    }

    static constexpr int Halberdiers = 1;
    static constexpr int Archers = 2;

private:
    static std::string Top() { return std::string(Screens().GetTopOnStack()->GetType().Name()); }

    std::vector<int> m_Opened;
    std::vector<std::string> m_Closed;
};

}
