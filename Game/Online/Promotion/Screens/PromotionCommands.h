#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Online/Promotion/Screens/CrossPromoOfferPopup.h"
#include "Game/Online/Promotion/Screens/RateUsPopup.h"

namespace Vardun
{

class IVardunCrossPromoService;

/// Lets the store ask what the player thinks of the game, in place of the game's own popup. It ends when the player
/// goes on before the store has opened its question. Once launched, that counts as having asked, unless the store has
/// failed.
class ShowRateUsPopupCommand final : public ShowScreenCommand<RateUsPopup>
{
public:
    ShowRateUsPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                           std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition), true)
    {
    }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    IVardunRateUsService* m_RateUsService = nullptr;
};

/// Tells of the promoted game, once a start, and records the player's answer.
class ShowCrossPromoOfferCommand final : public ShowScreenCommand<CrossPromoOfferPopup>
{
public:
    ShowCrossPromoOfferCommand(int priority, const std::vector<CommandCategories>& categories,
                               std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition))
    {
    }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    IVardunCrossPromoService* m_VardunCrossPromoService = nullptr;
};

}
