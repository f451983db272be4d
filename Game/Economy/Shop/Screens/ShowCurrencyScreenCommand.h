/*
 * Takes a shop that is already on the screen stack, or else shows one and waits until it is there,
 * then scrolls it to the currency.
 */
#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"

namespace Vardun
{

/// Opens the shop where a currency is sold.
class ShowCurrencyScreenCommand final : public ShowScreenCommand<ShopScreen>
{
public:
    ShowCurrencyScreenCommand(int priority, const std::vector<CommandCategories>& categories,
                              std::shared_ptr<Orlamet::Condition> condition, const GameCurrency& currency)
        : ShowScreenCommand(priority, categories, std::move(condition)), m_GameCurrency(currency)
    {
    }

private:
    Engine::Task<> ShowScreen() override
    {
        Engine::Ref<ShopScreen> shop = Screens().GetOnStack<ShopScreen>(true);
        if (!shop)
            shop = co_await Screens().Show(ShopScreen::ID).WaitForShow();
        shop->ScrollTo(m_GameCurrency);
    }

    // Refers to the caller's currency without copying it, so the currency must outlive this
    // command.
    const GameCurrency& m_GameCurrency;
};

}
