/*
 * Fills a reward view that compares a unit card with its promoted variant. Both SetupDetails
 * overloads unwrap the card from their kind of reward and end in Setup, which fills the two
 * headers and then the optional panels. The services from SetCardServices are read during Setup,
 * so they have to be set first.
 */
#include "Game/Map/Dungeons/Screens/UpgradeUnitCardRewardPrefab.h"

#include "Game/Cards/Screens/Details/PromotionUpgradedAbilitiesPanel.h"
#include "Game/Cards/Screens/Details/UnitPromotionStatsPanel.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"

namespace Vardun
{

ENGINE_TYPE(UpgradeUnitCardRewardPrefab);

void UpgradeUnitCardRewardPrefab::SetCardServices(IPowerCalculatorService* powerCalculator,
                                                  IVardunUnitCardService* unitCardService,
                                                  ITooltipService* tooltipService)
{
    m_PowerCalculatorService = powerCalculator;
    m_UnitCardService = unitCardService;
    m_TooltipService = tooltipService;
}

void UpgradeUnitCardRewardPrefab::SetupDetails(const IRewardAmount& rewardAmount)
{
    // The cast is to a reference, so a reward of another kind throws std::bad_cast instead of
    // giving null.
    Setup(*dynamic_cast<const UpgradeCardRewardAmount&>(rewardAmount).UpgradeCard);
}

void UpgradeUnitCardRewardPrefab::SetupDetails(const IRewardPreview& rewardPreview)
{
    Setup(*dynamic_cast<const UpgradeCardRewardPreview&>(rewardPreview).UpgradeCard);
}

void UpgradeUnitCardRewardPrefab::Setup(const UnitCard& card)
{
    From->Show(card);
    const UnitCard* promoted = card.TryGetVariant(1);
    // A card without variant 1 shows only its From side; the panels are left untouched.
    if (!promoted)
        return;
    To->Show(*promoted);

    int level = 1;
    float powerDelta = 0.0f;
    // Without a calculator the level stays 1 and the power gain 0. With one, the unit card service
    // is needed too.
    if (m_PowerCalculatorService)
    {
        const GameCardDynamicStats owned = m_UnitCardService->GetVardunCard(card)->CurrentState();
        level = owned.Level;
        // At least one unit is counted: a stack of 0 is scored as 1, one of 12 as 12.
        const int count = std::max(owned.Count, 1);
        // Both sides use the same count and level, so the difference comes from the promotion
        // alone: scores of 130 and 100 give 30.
        powerDelta = PowerOf(*promoted, count, level) - PowerOf(card, count, level);
    }
    if (StatsPanel)
        StatsPanel->SetStats(card.GetCardAttributes(level), promoted->GetCardAttributes(level), powerDelta);
    if (AbilitiesPanel)
        AbilitiesPanel->SetupAbilities(card, *promoted, m_TooltipService);
}

float UpgradeUnitCardRewardPrefab::PowerOf(const UnitCard& card, int count, int level) const
{
    return m_PowerCalculatorService->ComputeUnitScore(*m_UnitCardService->CreateUnitTemplate(card, level), count,
                                                      level);
}

}
