/*
 * Declares the panel that the card popup fills for a unit and listens to for clicks on healing and
 * upgrade. Initialize must have fetched the services before a stack is shown, since power, healing
 * cost and promotion place come from them. The panel changes neither army nor card: it reports a
 * click, and UpgradeEffect is called with the result.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Button;
class CanvasParticles;
class Label;
class ScrollArea;
}

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

class AbilitiesPanel;
class AbilityPrefab;
class FractionHeader;
class IMapPromotionService;
class IPlayerArmy;
class IPowerCalculatorService;
class UnitCardHealthPanel;
class UnitHealingTimer;
class UnitStatsPanel;
class UnitUpgradePanel;

/// The details of a unit in the card popup: statistics, stack, abilities, healing and upgrade.
class HeroArmyUnitInfoPanel final : public Engine::Component, public IInitializableContext
{
public:
    Engine::Ref<Vardun::AbilitiesPanel> AbilitiesPanel;
    // May be unset; the code tests it before it reaches for the button or sets the unit.
    Engine::Ref<UnitUpgradePanel> UpgradeDetails;
    Engine::Event<const ArmyStackCard&> OnHealClick;
    Engine::Event<const ArmyStackCard&> OnUpgradeClick;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// The last stack of the army that it showed.
    const ArmyStackCard& Card() const { return m_Card; }

    /// The timer may be none.
    void SetCard(const ArmyStackCard& card, std::shared_ptr<UnitHealingTimer> healingTimer);
    /// One that is not in the army, at level 1.
    void SetCard(const IUnitTemplate& unitTemplate, const VardunUnitCard& card);
    /// Shows the card that has just been upgraded: what has grown counts up, a new ability loses its lock.
    void UpgradeEffect(const ArmyStackCard& card);
    // Only the cost comes from the caller; the counts are read from the stack in m_Card.
    void UpdateCountAndCost(int cost);

    // Sends a copy, because a listener may call SetCard or UpgradeEffect, and these overwrite
    // m_Card while the event still runs.
    void HealClick() { OnHealClick(ArmyStackCard(m_Card)); }
    void UpgradeClick() { OnUpgradeClick(ArmyStackCard(m_Card)); }

    void Created() override;
    void SwitchedOff() override;

private:
    // Scrolls only if allowed and if there are more abilities than fit in view. UpgradeEffect
    // allows it only when an ability was unlocked.
    void Refresh(bool mayScroll);
    void RefreshPower();
    void RefreshUpgrade();
    void RefreshCount();
    // Runs on each OnHealing of the health panel.
    void UnitsMended();
    void Unlock(AbilityPrefab& ability);
    void EndEffects();
    float PowerAt(int level) const;

    Engine::Ref<UnitStatsPanel> UnitStats;
    Engine::Ref<Engine::Label> CountText;
    Engine::Ref<Engine::Button> HealButton;
    Engine::Ref<Engine::Label> HealCostCost;
    Engine::Ref<Vardun::FractionHeader> FractionHeader;
    Engine::Ref<UnitCardHealthPanel> HealthPanel;
    Engine::Ref<Engine::CanvasParticles> AbilitiesEffectPrefab;
    Engine::Ref<Engine::ScrollArea> ScrollRect; // of the abilities
    // Refresh waits for the delay, then moves the abilities along the X axis to this location.
    float ScrollDuration = 0.75f;
    float ScrollDelay = 0.5f;
    float ScrollLocation = 0.9f;
    Engine::Ref<Engine::SceneObject> PromotionLockedObject;
    Engine::Ref<Engine::Label> PromotionLocation;
    Engine::Ref<Orlamet::SoundEffect> UpgradeSound;

    // Its card and stack are followed without a test, so the refreshing methods may run only after
    // a stack was set.
    ArmyStackCard m_Card;
    // Kept so that EndEffects can stop each of them.
    Engine::Tween m_Counting;
    Engine::Tween m_Unlocking;
    Engine::Tween m_Scrolling;
    // These three are not owned; Initialize fills them.
    IPlayerArmy* m_PlayerArmy = nullptr;
    IPowerCalculatorService* m_PowerCalculator = nullptr;
    IMapPromotionService* m_Promotions = nullptr;

    // HealClick is described here as well, as Created connects only the upgrade button in code.
    BOOST_DESCRIBE_CLASS(HeroArmyUnitInfoPanel, (Engine::Component), (AbilitiesPanel, UpgradeDetails, HealClick), (),
                         (UnitStats, CountText, HealButton, HealCostCost, FractionHeader, HealthPanel,
                          AbilitiesEffectPrefab, ScrollRect, ScrollDuration, ScrollDelay, ScrollLocation,
                          PromotionLockedObject, PromotionLocation, UpgradeSound))
};

}
