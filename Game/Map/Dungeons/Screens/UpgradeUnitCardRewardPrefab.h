#pragma once

#include "Game/Economy/Rewards/Views/RewardPrefab.h"

namespace Vardun
{

class GameCardHeader;
class IPowerCalculatorService;
class ITooltipService;
class IVardunUnitCardService;
class PromotionUpgradedAbilitiesPanel;
class UnitPromotionStatsPanel;

/// A promotion: the card before and after, and what it gains.
class UpgradeUnitCardRewardPrefab final : public RewardPrefab
{
public:
    Engine::Ref<GameCardHeader> From;
    Engine::Ref<GameCardHeader> To;
    Engine::Ref<UnitPromotionStatsPanel> StatsPanel;             // may be none
    Engine::Ref<PromotionUpgradedAbilitiesPanel> AbilitiesPanel; // the same

    /// Before the reward is set. With them it tells the gains of the player's own stack; without, those of level 1.
    void SetCardServices(IPowerCalculatorService* powerCalculator, IVardunUnitCardService* unitCardService,
                         ITooltipService* tooltipService);

private:
    void SetupDetails(const IRewardAmount& rewardAmount) override;
    void SetupDetails(const IRewardPreview& rewardPreview) override;
    void Setup(const UnitCard& card);
    float PowerOf(const UnitCard& card, int count, int level) const;

    IPowerCalculatorService* m_PowerCalculatorService = nullptr;
    IVardunUnitCardService* m_UnitCardService = nullptr;
    ITooltipService* m_TooltipService = nullptr;

    BOOST_DESCRIBE_CLASS(UpgradeUnitCardRewardPrefab, (RewardPrefab), (From, To, StatsPanel, AbilitiesPanel), (), ())
};

}
