#pragma once

#include <memory>

#include "Engine/Objects/Ref.h"
#include "Game/Cards/Units/VardunUnitCard.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class ColorizeComponent;
class IPowerCalculatorService;
class UnitCardHealthPanel;
class UnitHealingTimer;

/// Something that shows a stack heal.
class IUnitHealingDisplay
{
public:
    virtual ~IUnitHealingDisplay() = default;

    /// After the stack was set, which lets go of the timer before. None: the stack does not heal.
    virtual void SetHealingTimer(std::shared_ptr<UnitHealingTimer> healTimer) = 0;
};

/// What the cards of army stacks show beside their unit card: health, power and the colour of the faction.
class StackCardFace : public IUnitHealingDisplay
{
public:
    const ArmyStackCard& StackCard() const { return m_StackCard; }
    float CardPower() const { return m_CardPower; }

    void SetCardPower(float score);
    /// That of its stack, also while the stack heals.
    void ShowPower(const IPowerCalculatorService& calculator);
    void SetHealingTimer(std::shared_ptr<UnitHealingTimer> healTimer) override;

protected:
    void SetStack(const ArmyStackCard& card);

private:
    Engine::Ref<UnitCardHealthPanel> CardHealthPanel;
    Engine::Ref<ColorizeComponent> UnitFractionColors;
    Engine::Ref<Engine::Label> Power;

    ArmyStackCard m_StackCard;
    float m_CardPower = 0.0f;

    BOOST_DESCRIBE_CLASS(StackCardFace, (), (), (), (CardHealthPanel, UnitFractionColors, Power))
};

}
