#pragma once

#include "Engine/Events/Event.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Components/TextAditionAnimationScript.h"

namespace Vardun
{

/// Shows what the player has of a currency, with a button that leads to more.
class GameCurrencyDisplay : public Engine::Component
{
public:
    static inline Engine::Event<GameCurrencyDisplay&, const GameCurrency&> OnCurrencyPlusClicked;

    const GameCurrency* Stat = nullptr;
    Engine::Ref<Orlamet::TextAditionAnimationScript> StatCount;
    Engine::Ref<Engine::Image> StatIcon;
    Engine::Ref<Engine::Label> Label; // the currency's name; optional

    /// The balance has changed by so much. Other currencies are ignored.
    virtual void ChangeCurrency(const CurrencyChange& change);
    virtual void PlusClick();
    /// Counts to the balance after a moment.
    virtual void ChangeStat(int value);

protected:
    void CheckFields() override;
    void SwitchedOn() override;

    void ShowCurrency();

private:
    BOOST_DESCRIBE_CLASS(GameCurrencyDisplay, (Engine::Component), (Stat, StatCount, StatIcon, Label, PlusClick), (),
                         ())
};

}
