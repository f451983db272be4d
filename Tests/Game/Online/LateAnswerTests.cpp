#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"
#include "Tests/Game/Players/Hands.h"

namespace Vardun
{
namespace
{

using Engine::Platform;
using Playing::Service;

constexpr float Never = 100'000.0f; // seconds

struct SlowReviewPrompt : Engine::LocalReviewPrompt
{
    Engine::Task<std::string> Request() override
    {
        co_await Engine::WaitReal(RequestDelay);
        co_return co_await LocalReviewPrompt::Request();
    }
    Engine::Task<> Launch(std::string reviewInfo) override
    {
        co_await Engine::WaitReal(LaunchDelay);
        co_await LocalReviewPrompt::Launch(std::move(reviewInfo));
    }

    float RequestDelay = 0.0f;
    float LaunchDelay = 0.0f;
};

struct SlowOfferwall : Engine::LocalOfferwall
{
    Engine::Task<std::int64_t> AskForBalance() override
    {
        const std::int64_t balance = Balance();
        co_await Engine::WaitReal(Delay);
        co_return balance;
    }

    float Delay = 0.0f;
};

/// A player of the first arena, who goes on while answers are on their way.
class LateAnswerTest : public OffersTest
{
protected:
    void SetUp() override {}

    void Begin()
    {
        Platform::Current().ReviewPrompt = Review = std::make_shared<SlowReviewPrompt>();
        Platform::Current().Offerwall = Wall = std::make_shared<SlowOfferwall>();
        OffersTest::Begin();
    }
    void BeginInArena()
    {
        Begin();
        Playing::ReachArena(1);
        Playing::GiveUnits(1, 120);
        Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    }
    /// When he has won as many battles as it takes.
    void LetTheStoreAskHim()
    {
        Engine::Time::SetScale(100.0f);
        Player.WaitUntil([] { return Service<IVardunRateUsService>().CooldownExpired(); }, 100.0);
        Engine::Time::SetScale(1.0f);
    }
    static int& BattlesWon() { return Service<IBattleProgressService>().Progress().BattlesWon; }
    void Go(const std::string& tab, const std::string& screen)
    {
        Game.Tap("Navigation/" + tab);
        Player.Settle(screen);
    }
    void VisitTheCards()
    {
        Go("Cards", "CardManagmentScreen");
        Go("Battle", "BattleScreen");
    }

    std::shared_ptr<SlowReviewPrompt> Review;
    std::shared_ptr<SlowOfferwall> Wall;
    Hands Player{Game};
};

TEST_F(LateAnswerTest, ThePleaForStarsHoldsNothingBackAndComesOverNoBattle)
{
    for (const auto& [request, launch] : {std::pair(3.5f, 0.0f), {0.0f, 3.5f}, {Never, 0.0f}, {0.0f, Never}})
    {
        SCOPED_TRACE(testing::Message() << request << " " << launch);
        Game.UseDevice(std::to_string(request) + std::to_string(launch));
        BeginInArena();
        Review->RequestDelay = request;
        Review->LaunchDelay = launch;
        LetTheStoreAskHim();
        BattlesWon() = 15;
        VisitTheCards();
        Game.Tap("Breath/Fight");
        Game.WaitFor("CombatScreen/Leave");
        Game.Pass(8.0);
        EXPECT_FALSE(Game.Has("ReviewSheet/View"));
        Player.Settle();
        BattlesWon() = 15;

        VisitTheCards();
        Orlamet::Messages::Publish(ChannelId::ARENA_MOVED, PlayerMovedArenaArgs{1, 2, true, 2});
        Game.WaitFor("NewArenaPopup", 330);
        Game.Kill();
    }
}

TEST_F(LateAnswerTest, TheOfferwallPaysEachGemOnce)
{
    BeginInArena();
    const int gems = Gems().Value();
    Wall->Delay = 3.5f;
    Engine::LocalOfferwall::Complete("errand", 12);
    for (int visit = 0; visit < 12; visit++)
        VisitTheCards();
    EXPECT_EQ(Gems().Value(), gems + 12);

    Engine::LocalOfferwall::Complete("another", 5);
    VisitTheCards();
    Game.Kill();
    Begin();
    Player.Settle();
    VisitTheCards();
    VisitTheCards();
    EXPECT_EQ(Gems().Value(), gems + 17);
    EXPECT_EQ(Engine::LocalOfferwall::Balance(), 0);
}

}
}
