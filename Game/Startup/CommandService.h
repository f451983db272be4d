#pragma once

#include <memory>
#include <optional>

#include "Game/Core/CommandCategories.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"
#include "Game/Startup/CommandTable.h"
#include "Packages/Commands/CommandProcessor.h"
#include "Packages/Services/DependencyLocator.h"

namespace Vardun
{

class GameCurrency;
class IFirebaseDBService;
class IOwedRewardsService;
class IRewardAmountServiceFactory;
class IScreenHolderLocator;
class ISpecialOffersAggregator;
class ITimedEvent;
class IVardunCrossPromoService;
class IVardunRewardService;
struct AppUpdate;
struct LeaderboardFinishedArgs;
struct PlayerMovedArenaArgs;

/// Listens for the moments of the game and runs the commands of the CommandTable that wait for them.
class CommandService final : public ICommandService,
                             public IInitializableContext,
                             public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    /// When it is known what is owed from earlier runs, and before anybody adds to it.
    int Priority() const override { return 3; }
    void OnStart() override;

    void GameStarted() override;
    void ClaimDungeonReward(int dungeonId, bool processNow) override;
    void ClaimUnitPromotionReward(int mapPromotionId, bool processNow) override;
    void OnScreenChange(const Engine::Type& fromScreen, const Engine::Type& newTopScreen) override;

    /// Runs everything that waits for this moment.
    void ProcessCommands(CommandCategories category);
    /// One more, ready to run.
    void AddCommand(std::shared_ptr<Orlamet::Command> command);

private:
    void SetupCommandLocator(IVardunGameContext& context);
    void InitializeCommands();
    void RegisterMessages();
    void UnRegisterMessages();
    /// Gives each channel that it listens to, with its listener.
    template <class Visitor>
    static void VisitChannels(Visitor visit);

    /// Listens to messages that only mark a moment.
    template <CommandCategories Category>
    void Handle()
    {
        ProcessCommands(Category);
    }
    void HandleQueueDropped();
    void HandleSpecialOfferAdded();
    void HandleOtherGame();
    void HandleLeaderBoardFinished(const LeaderboardFinishedArgs& league);
    void HandleArenaChange(const PlayerMovedArenaArgs& move);
    void HandleEventFinished(ITimedEvent& event);
    void HandleNewVersion(const AppUpdate& update);
    void HandleCurrencyRequested(const GameCurrency& currency);
    void HandleRewardsAcquired(RewardsAcquiredArgs args);

    Orlamet::DependencyLocator m_Dependencies{false};
    Orlamet::CommandProcessor m_CommandProcessor;
    RewardsAcquiredProvider m_CurrentRewardProvider;
    std::optional<CommandTable> m_Table;
    bool m_HasStarted = false; // there is a screen to show popups on
    IScreenHolderLocator* m_Screens = nullptr;
    IOwedRewardsService* m_Owed = nullptr;
    IRewardAmountServiceFactory* m_Claims = nullptr;
    const IVardunRewardService* m_Rewards = nullptr;
    IVardunCrossPromoService* m_CrossPromo = nullptr;
    ISpecialOffersAggregator* m_SpecialOffers = nullptr;
    IFirebaseDBService* m_Cloud = nullptr;
};

}
