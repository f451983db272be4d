#pragma once

#include "Game/Core/CommandCategories.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"
#include "Packages/Commands/CommandProcessor.h"
#include "Packages/Services/DependencyLocator.h"

namespace Vardun
{

class ISpecialOffersAggregator;
class IVardunCrossPromoService;
struct AppUpdate;

/// Listens for the moments of the game and runs the commands that wait for them. A command comes when something has
/// happened that it tells of.
class CommandService final : public ICommandService, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void GameStarted() override;
    void ClaimDungeonReward(int dungeonId, bool processNow) override;
    void ClaimUnitPromotionReward(int mapPromotionId, bool processNow) override;
    void OnScreenChange(const Engine::Type& fromScreen, const Engine::Type& newTopScreen) override;

    /// Runs everything that waits for this moment.
    void ProcessCommands(CommandCategories category);
    /// One more, ready to run.
    void AddCommand(std::shared_ptr<Orlamet::Command> command);

private:
    /// Gives each channel that it listens to, with its listener.
    template <class Visitor>
    static void VisitChannels(Visitor visit);
    /// Listens to messages that only mark a moment.
    template <CommandCategories Category>
    void Handle()
    {
        ProcessCommands(Category);
    }
    void HandleNewVersion(const AppUpdate& update);
    void HandleRewardsAcquired(const RewardsAcquiredArgs& args);

    Orlamet::DependencyLocator m_Dependencies{false};
    Orlamet::CommandProcessor m_CommandProcessor;
    RewardsAcquiredProvider m_CurrentRewardProvider;
    IVardunCrossPromoService* m_CrossPromo = nullptr;
    ISpecialOffersAggregator* m_SpecialOffers = nullptr;
};

}
