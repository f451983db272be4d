/*
 * Declares the popup that pays out offerwall credits and the command that shows it. The popup
 * holds the amount from setup until it fades out.
 */
#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class IOfferWallRewardService;

/// Hands over what the player has earned on the offerwall, as soon as it is set up, and shows it.
class OfferwallRewardPopup final : public Orlamet::ScreenView<OfferwallRewardPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void Claim();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    Engine::Task<> OnFadeOut() override;

    const GameCurrency* m_Currency = nullptr; // that the offerwall pays
    Engine::Ref<CurrencyView> m_RewardView;

    // What setup paid out. It is kept because the fade-out may publish it after the service has
    // been told that the credits are consumed.
    CurrencyChange m_Reward;
    // Cleared at each setup, so a popup shown again does not carry over the last Claim.
    bool m_Claimed = false;
    IOfferWallRewardService* m_OfferWallRewardService = nullptr;

    BOOST_DESCRIBE_CLASS(OfferwallRewardPopup, (View), (Claim), (), (m_Currency, m_RewardView))
};

// Fixes the screen and the ScreenWait::Hide mode, so whoever creates the command chooses only its
// priority, categories and condition.
class ShowOfferWallRewardPopupCommand final : public ShowScreenCommand<OfferwallRewardPopup>
{
public:
    ShowOfferWallRewardPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                                    std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(OfferwallRewardPopup::ID, ScreenWait::Hide, priority, categories, std::move(condition),
                            true)
    {
    }
};

}
