#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class GameCurrency;

/// Shows what the player has of a currency.
class CurrencyDisplay final : public Engine::Component
{
public:
    void Refresh();
    /// The player wants more of it.
    void PlusClick();

private:
    void CheckFields() override;
    void SwitchedOn() override;
    void SwitchedOff() override;

    const GameCurrency* Stat = nullptr;
    Engine::Ref<Engine::Label> StatCount;

    BOOST_DESCRIBE_CLASS(CurrencyDisplay, (Engine::Component), (PlusClick), (), (Stat, StatCount))
};

}
