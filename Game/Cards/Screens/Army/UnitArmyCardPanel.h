#pragma once

#include "Game/Cards/Screens/Army/UnitStackCardPrefab.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"

namespace Engine
{
class DropDown;
}

namespace Vardun
{

class IPlayerArmy;
class IPowerCalculatorService;

/// All stacks of the army as cards that show their wounds heal. Those that sit in a slot are hidden.
class UnitArmyCardPanel final : public Orlamet::GenericRecyclablePrefabPanel<ArmyStackCard, UnitStackCardPrefab>,
                                public IInitializableContext
{
public:
    Engine::Ref<Engine::DropDown> SortMode; // its owner fills it and listens to it
    Engine::Event<UnitStackCardPrefab&> OnUnitClick;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// In the order in which they are shown.
    const std::vector<Engine::Ref<UnitStackCardPrefab>>& Cards() const { return m_Instances; }
    /// Whoever may not be chosen comes last.
    void OrderCards(CardOrder order);

    // Nothing happens for a stack that has no card here.
    void Refresh(const ArmyStackCard& stack);
    void RefreshFilled(const ArmyStackCard& stack, bool filled);
    void RefreshFilled(UnitStackCardPrefab& card, bool filled) { card.Owner().SetActive(!filled); }

private:
    void SetupPrefab(const ArmyStackCard& stack, UnitStackCardPrefab& card) override;
    void UpdatePrefab(const ArmyStackCard& stack, UnitStackCardPrefab& card) override;

    IPlayerArmy* m_PlayerArmy = nullptr;
    IPowerCalculatorService* m_PowerCalculator = nullptr;

    BOOST_DESCRIBE_CLASS(UnitArmyCardPanel, (GenericRecyclablePrefabPanel), (SortMode), (), ())
};

}
