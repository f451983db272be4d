/*
 * Gives rewards first and shows them afterwards, either once or in a loop until the provider has
 * no set left. The base command waits out a popup that is already open, lets the subclass decline,
 * claims what GetRewards returns, reports that through OnRewardsClaimed, and only then awaits its
 * own popup. As the subclass drops the set before the popup appears, a failure or a cancellation
 * during the showing does not give it twice.
 */
#include "Game/Economy/Rewards/Commands/RewardsGainCommand.h"

#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// An upgrade card is worth showing even with an amount of 0; a null entry is not.
bool IsWorthShowing(const std::shared_ptr<IRewardAmount>& reward)
{
    return reward && (reward->Amount > 0 || dynamic_cast<const UpgradeCardRewardAmount*>(reward.get()));
}

}

RewardsGainCommand::RewardsGainCommand(int priority, const std::vector<CommandCategories>& categories,
                                       std::shared_ptr<Orlamet::Condition> condition)
    : ShowScreenCommand(ChestRewardPopup::ID, {}, ScreenWait::Hide, priority, categories, std::move(condition), true,
                        true, true)
{
}

void RewardsGainCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Require(locator, m_VardunConfiguration, m_Claims);
}

Engine::Task<> RewardsGainCommand::ShowScreen()
{
    // There is only one such popup, and somebody may have opened it by himself.
    if (auto* open = Screens().GetOnStack<ChestRewardPopup>(true))
        co_await open->WaitForHide();
    if (!co_await OnPrepareAndShow())
        co_return;
    // Kept as a copy, because OnRewardsClaimed lets the provider drop the set while the popup
    // still needs it.
    const RewardsAcquiredArgs args = GetRewards();
    m_Claims->ClaimAll(args.Rewards);
    OnRewardsClaimed();
    // Rewards with nothing worth showing are claimed all the same; only the popup is left out.
    if (std::ranges::any_of(args.Rewards, IsWorthShowing))
        co_await Screens().Show(ChestRewardPopup::ID, ScreenDataOf(args)).WaitForHide();
}

ChestRewardScreenData RewardsGainCommand::ScreenDataOf(const RewardsAcquiredArgs& args) const
{
    const IRewardChestDefinitions& chests = *m_VardunConfiguration->ChestDefinitions();
    // SourceId is looked up as a chest id only when the source is a chest.
    const VardunRewardChest* chest =
        args.Source == RewardSource::Chest ? chests.GetVardunChest(args.SourceId) : nullptr;
    const RewardChestType* type = chest ? chest->Chest->Type : nullptr;
    // Without a chest type only a quest's rewards may be doubled, so a chest id that the catalogue
    // does not know gives false.
    const bool mayDouble = type ? chests.DoubleRewardsAvailable(type) : args.Source == RewardSource::Quest;
    return {args.Rewards, type, mayDouble, args.SourceLocalizedMessage};
}

Engine::Task<> ShowRewardsGainCommand::ShowScreen()
{
    while (m_RewardsProvider.HasRewardsForProcessing())
        try
        {
            co_await RewardsGainCommand::ShowScreen();
        }
        catch (const Engine::OperationCancelled&)
        {
            // Caught ahead of the general handler, so that a cancellation leaves the loop instead
            // of being logged and followed by the next set.
            throw;
        }
        catch (const std::exception& error)
        {
            Orlamet::LogOf<ShowRewardsGainCommand>().Error("Rewards were given, but not shown: ", error.what());
        }
}

RewardsAcquiredArgs ShowRewardsGainCommand::GetRewards()
{
    return m_RewardsProvider.Rewards();
}

void ShowRewardsGainCommand::OnRewardsClaimed()
{
    m_RewardsProvider.Consume();
}

}
