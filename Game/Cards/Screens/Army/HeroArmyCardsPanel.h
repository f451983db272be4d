#pragma once

#include "Game/Cards/Screens/Army/SlotsPanel.h"
#include "Game/Cards/Screens/Army/UnitStackCardPrefab.h"

namespace Vardun
{

class IPowerCalculatorService;

/// A slot of the hero's army.
class HeroArmyCardSlot final : public CardSlot<UnitStackCardPrefab, ArmyStackCard>
{
public:
    const IPowerCalculatorService* PowerCalculator = nullptr; // from its panel

private:
    void FillCard(const ArmyStackCard& card) override;

    BOOST_DESCRIBE_CLASS(HeroArmyCardSlot, (CardSlot), (), (), ())
};

/// The slots of the hero's army. What a tap or a drop does to the army is for its owner to say.
class HeroArmyCardsPanel final : public SlotsPanel<HeroArmyCardSlot, UnitStackCardPrefab, ArmyStackCard>
{
public:
    void Initialize(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(HeroArmyCardsPanel, (SlotsPanel), (), (), ())
};

}
