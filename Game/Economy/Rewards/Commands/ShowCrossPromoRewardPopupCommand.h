/*
 * Declares a reward command that fills in the steps of its base class: find a promotion item, name
 * the reward, record the claim.
 */
#pragma once

#include "Game/Economy/Rewards/Commands/RewardsGainCommand.h"

namespace Vardun
{

class IVardunCrossPromoService;
class VardunCrossPromoItem;

/// Gives the gems for having installed a game that the player was told of.
class ShowCrossPromoRewardPopupCommand final : public RewardsGainCommand
{
public:
    ShowCrossPromoRewardPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                                     std::shared_ptr<Orlamet::Condition> condition)
        : RewardsGainCommand(priority, categories, std::move(condition))
    {
    }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<bool> OnPrepareAndShow() override;
    RewardsAcquiredArgs GetRewards() override;
    void OnRewardsClaimed() override;

    IVardunCrossPromoService* m_VardunCrossPromoService = nullptr;
    // Null until OnPrepareAndShow finds an item, and looked up anew on each run. GetRewards and
    // OnRewardsClaimed dereference it.
    const VardunCrossPromoItem* m_PromoItemToProcess = nullptr;
};

}
