#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Bar;
class Image;
class Label;
}

namespace Orlamet
{
class IdBasedColor;
}

namespace Vardun
{

class CardUnitStack;
class UnitHealingTimer;
struct HealthTimerUpdateParams;

/// How many of a stack can fight, and how far the next one is on the mend.
class UnitCardHealthPanel final : public Engine::Component
{
public:
    /// Units of the stack that it follows have mended.
    Engine::Event<> OnHealing;

    void SetUnit(int unitsAlive, int cardCount);
    void SetUnit(const CardUnitStack& stack);
    /// 0 to 1.
    void UpdateHealthTimer(float timeToheal);

    /// Shows the stack anew whenever the timer moves, until it is whole. None lets go of the one before.
    void Follow(std::shared_ptr<UnitHealingTimer> timer);
    /// None once the stack is whole.
    const std::shared_ptr<UnitHealingTimer>& Timer() const { return m_Timer; }

private:
    void TimerMoved(const HealthTimerUpdateParams& progress);
    void Healed(CardUnitStack& stack);
    void ShowFill(float value, bool isShown);

    Engine::Ref<Engine::Image> CountFill;
    Engine::Ref<Engine::Label> CountText;
    Engine::Ref<Engine::Bar> Wounds;                  // is only there while some are missing
    const Orlamet::IdBasedColor* TextColor = nullptr; // 0 while some are missing
    bool ReverseFill = false;

    std::shared_ptr<UnitHealingTimer> m_Timer;
    int m_Alive = 0;

    BOOST_DESCRIBE_CLASS(UnitCardHealthPanel, (Engine::Component), (), (),
                         (CountFill, CountText, Wounds, TextColor, ReverseFill))
};

}
