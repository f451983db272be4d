#pragma once

#include <string>

#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

/// Something that the player can buy for a currency, seen from near. Button and caption may be left out.
class OfferDetail : public Orlamet::ScreenWidget
{
public:
    Engine::Ref<Engine::Button> BuyButton;
    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<CurrencyChangeView> Cost;

    void SetPrice(const CurrencyChange& cost, const std::string& caption);
    virtual void BuyClick() {}

private:
    BOOST_DESCRIBE_CLASS(OfferDetail, (Orlamet::ScreenWidget), (BuyButton, Caption, Cost, BuyClick), (), ())
};

}
