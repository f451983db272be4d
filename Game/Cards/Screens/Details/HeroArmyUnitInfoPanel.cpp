/*
 * Fills the unit part of the card popup, either for a stack of the army or for a unit outside it.
 * SetCard for a stack stores the card and has the Refresh methods read it from there, while the
 * other form writes dashes and hides healing and upgrade. After an upgrade, UpgradeEffect counts
 * the old numbers up to the new ones and then calls Refresh, which brings the next level's gains
 * back. Counting, unlocking and scrolling run on their own, so whatever redraws the whole panel
 * ends them first.
 */
#include "Game/Cards/Screens/Details/HeroArmyUnitInfoPanel.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Particles/CanvasParticles.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Cards/Screens/Army/HealPrice.h"
#include "Game/Cards/Screens/Army/UnitCardHealthPanel.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/FractionHeader.h"
#include "Game/Cards/Screens/Details/UnitStatsPanel.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Components/SoundEffect.h"

ENGINE_TYPE(Vardun::HeroArmyUnitInfoPanel);

namespace Vardun
{

void HeroArmyUnitInfoPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_PowerCalculator, m_Promotions);
}

void HeroArmyUnitInfoPanel::Created()
{
    if (UpgradeDetails)
        UpgradeDetails->UpgradeButton->OnClick.Add(this, &HeroArmyUnitInfoPanel::UpgradeClick);
    HealthPanel->OnHealing.Add(this, &HeroArmyUnitInfoPanel::UnitsMended);
}

void HeroArmyUnitInfoPanel::SwitchedOff()
{
    // Lets go of the timer and stops the delayed steps, so that none of them redraws a panel that
    // is switched off.
    HealthPanel->Follow(nullptr);
    EndEffects();
}

void HeroArmyUnitInfoPanel::SetCard(const ArmyStackCard& card, std::shared_ptr<UnitHealingTimer> healingTimer)
{
    // Must come first: Refresh and RefreshCount take card and stack from m_Card.
    m_Card = card;
    Refresh(true);
    FractionHeader->SetFraction(card.Stack->CardTemplate().UnitFraction());
    ShowIf(HealthPanel, true);
    HealthPanel->SetUnit(*card.Stack);
    HealthPanel->Follow(std::move(healingTimer));
    RefreshCount();
}

void HeroArmyUnitInfoPanel::SetCard(const IUnitTemplate& unitTemplate, const VardunUnitCard& card)
{
    // A count still running from an earlier stack would otherwise end in Refresh and put that
    // stack back on the panel. m_Card itself is left as it was.
    EndEffects();
    UnitStats->SetStats(card.CurrentAtributes());
    WriteOn(UnitStats->PowerText, "-"); // only a stack has one
    WriteOn(CountText, "-");
    HealthPanel->Follow(nullptr);
    ShowIf(HealButton, false);
    ShowIf(HealthPanel, false);
    ShowIf(UpgradeDetails, false);
    AbilitiesPanel->CreateAbilities(PopulateUnitCardAbilities(card));
    FractionHeader->SetFraction(unitTemplate.UnitFraction());
}

void HeroArmyUnitInfoPanel::Refresh(bool mayScroll)
{
    constexpr int AbilitiesInView = 3;
    const VardunUnitCard& card = *m_Card.Card;
    const int level = card.CurrentState().Level;

    EndEffects();
    // The next level's attributes are asked for only while the card can still be upgraded. At the
    // last level null goes in, and no gains are shown.
    UnitStats->SetStats(card.CurrentAtributes(),
                        card.IsUpgradable() ? &card.Card().GetCardAttributes(level + 1) : nullptr);
    RefreshPower();
    AbilitiesPanel->CreateAbilities(PopulateUnitCardAbilities(card));
    RefreshUpgrade();

    // Three abilities stay still; with a fourth the list scrolls after a delay.
    if (mayScroll && std::ssize(card.GetCurrentAbilities()) > AbilitiesInView)
        m_Scrolling = Engine::ScrollTo(*ScrollRect, Engine::Axis::X, ScrollLocation, ScrollDuration)
                          .After(ScrollDelay)
                          .SetEase(Engine::Ease::InOutQuad);
}

void HeroArmyUnitInfoPanel::RefreshPower()
{
    const int level = m_Card.Card->CurrentState().Level;
    // A next power of 0 is never above the current one, so SetPower shows no gain at the last
    // level.
    UnitStats->SetPower(PowerAt(level), m_Card.Card->IsUpgradable() ? PowerAt(level + 1) : 0.0f);
}

void HeroArmyUnitInfoPanel::UnitsMended()
{
    // Mending changes the stack's power as well as its count. Abilities and running effects are
    // left alone.
    RefreshPower();
    RefreshCount();
}

void HeroArmyUnitInfoPanel::RefreshUpgrade()
{
    const UnitCard& unit = m_Card.Card->Card();
    ShowIf(UpgradeDetails, true);
    if (UpgradeDetails)
        UpgradeDetails->SetUnit(*m_Card.Card, unit.IsVariant());
    ShowIf(PromotionLockedObject, !unit.IsVariant());
    WriteOn(PromotionLocation, m_Promotions->GetPromotionLocation(unit));
}

void HeroArmyUnitInfoPanel::RefreshCount()
{
    const float perUnit = m_PlayerArmy->GetUnitHealingCost(*m_Card.Stack);
    // Multiplied first and cut afterwards: 2.5 for each of 3 missing units is 7.5 and costs 7.
    UpdateCountAndCost(static_cast<int>(perUnit * static_cast<float>(m_Card.Stack->Missing())));
}

void HeroArmyUnitInfoPanel::UpdateCountAndCost(int cost)
{
    const CardUnitStack& stack = *m_Card.Stack;
    WriteOn(CountText, Engine::Format("{0}<size=65>/{1}</size>", stack.Count, stack.MaxCount));
    ShowHealPrice(*HealCostCost, cost);
    ShowIf(HealButton, stack.Missing() > 0);
}

void HeroArmyUnitInfoPanel::UpgradeEffect(const ArmyStackCard& card)
{
    // The new card has to be in place before RefreshUpgrade, RefreshCount and PowerAt read it.
    m_Card = card;
    // Also cancels the Refresh that an upgrade just before this one may still have waiting.
    EndEffects();
    PlayIfSet(UpgradeSound);
    RefreshUpgrade();
    HealthPanel->Follow(nullptr);
    HealthPanel->SetUnit(*card.Stack);
    RefreshCount();

    const int level = UnitLevelPanel::GetVisualLevel(*card.Card);
    const auto& abilities = AbilitiesPanel->Abilities();
    // Takes the first ability whose unlock level equals the level just reached. The entries are
    // still those of the last full refresh, so the new one still stands there with its lock.
    const auto unlocked =
        std::ranges::find(abilities, level, [](const auto& entry) { return entry->Ability().UnlockLevel; });
    const bool hasUnlocked = unlocked != abilities.end();
    // Unlocking takes 0.5 + 0.3 = 0.8 seconds. The final Refresh ends all effects and builds the
    // abilities anew, so with an unlock it waits 1.1 seconds after the counting instead of 0.4.
    if (hasUnlocked)
        Unlock(**unlocked);

    // The new numbers stand for a moment before the next gains come beside them.
    m_Counting = UnitStats->UpgradeEffect(card.Card->CurrentAtributes(), PowerAt(card.Card->CurrentState().Level))
                     .Gap(hasUnlocked ? 1.1f : 0.4f)
                     .Call({this, [this, hasUnlocked] { Refresh(hasUnlocked); }});
}

void HeroArmyUnitInfoPanel::Unlock(AbilityPrefab& ability)
{
    Engine::TweenChain steps;
    steps.Gap(0.5f).Call(
        {&ability, [this, &ability] { Engine::MakeCopy(*AbilitiesEffectPrefab, &ability.Owner()).Play(); }});
    steps.Gap(0.3f).Call({&ability, [&ability] { ability.SetLocked(false); }});
    m_Unlocking = steps;
}

void HeroArmyUnitInfoPanel::EndEffects()
{
    m_Counting.Kill();
    m_Unlocking.Kill();
    m_Scrolling.Kill();
}

float HeroArmyUnitInfoPanel::PowerAt(int level) const
{
    // Depends on the stack as well as the level, which is why it is asked again after healing.
    return m_PowerCalculator->ComputeUnitScore(*m_Card.Stack, level);
}

}
