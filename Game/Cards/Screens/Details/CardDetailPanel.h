#pragma once

#include <memory>

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class AbilityPrefab;
class CardDetail;
class HeroArmyUnitInfoPanel;
class ITooltipService;
class IUnitTemplate;
class SpellCard;
class SpellCardInfoPanel;
class UnitHealingTimer;
class VardunSpellCard;
class VardunUnitCard;
struct ArmyStackCard;

/// The body of the card popup: the large card, and beside it the details of either a unit or a spell.
class CardDetailPanel final : public Engine::Component, public IInitializableContext
{
public:
    Engine::Ref<CardDetail> CardDetails;
    Engine::Ref<SpellCardInfoPanel> SpellDetails;
    Engine::Ref<HeroArmyUnitInfoPanel> UnitDetails;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SetUnitCard(const ArmyStackCard& card, std::shared_ptr<UnitHealingTimer> healingTimer);
    void Refresh(const ArmyStackCard& card) { SetUnitCard(card, nullptr); }
    /// One that is not in the army.
    void SetUnitCard(const IUnitTemplate& unitTemplate, const VardunUnitCard& card);
    void SetSpellCard(const std::shared_ptr<VardunSpellCard>& spell);
    /// One that is not owned.
    void SetSpellCard(const SpellCard& spell);
    /// Only the large card and its description, which holds the numbers of its level.
    void ShowSpellFace(const VardunSpellCard& spell);

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    void ShowHalf(bool isUnit, bool isOwned);
    void ExplainAbility(AbilityPrefab& ability);

    Engine::Ref<Engine::SceneObject> m_NotOwnedNote; // in place of the upgrade
    ITooltipService* m_TooltipService = nullptr;

    BOOST_DESCRIBE_CLASS(CardDetailPanel, (Engine::Component), (CardDetails, SpellDetails, UnitDetails), (),
                         (m_NotOwnedNote))
};

}
