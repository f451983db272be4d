#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"

namespace Vardun
{

class IVardunConfiguration;
class RewardsAcquiredProvider;

/// Gives rewards, notes that in the same step, and then shows them until the player has collected them.
class RewardsGainCommand : public ShowScreenCommand<ChestRewardPopup, ChestRewardScreenData>
{
protected:
    RewardsGainCommand(int priority, const std::vector<CommandCategories>& categories,
                       std::shared_ptr<Orlamet::Condition> condition);

    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    /// Whether there is anything to show.
    virtual Engine::Task<bool> OnPrepareAndShow() { co_return true; }
    virtual RewardsAcquiredArgs GetRewards() = 0;
    /// The player has them, and has not seen them yet.
    virtual void OnRewardsClaimed() = 0;

private:
    ChestRewardScreenData ScreenDataOf(const RewardsAcquiredArgs& args) const;

    IVardunConfiguration* m_VardunConfiguration = nullptr;
    IRewardAmountServiceFactory* m_Claims = nullptr;
};

/// Shows all that was announced, one set after the other.
class ShowRewardsGainCommand final : public RewardsGainCommand
{
public:
    ShowRewardsGainCommand(int priority, const std::vector<CommandCategories>& categories,
                           std::shared_ptr<Orlamet::Condition> condition, RewardsAcquiredProvider& rewardsProvider)
        : RewardsGainCommand(priority, categories, std::move(condition)), m_RewardsProvider(rewardsProvider)
    {
    }

private:
    Engine::Task<> ShowScreen() override;
    RewardsAcquiredArgs GetRewards() override;
    void OnRewardsClaimed() override;

    RewardsAcquiredProvider& m_RewardsProvider;
};

}
