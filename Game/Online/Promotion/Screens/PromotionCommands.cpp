/*
 * Runs two promotions as commands. One takes the platform's review prompt through request and
 * launch, then notes that the player was asked. The other shows the offer popup and reports the
 * impression, then a click or a close. OnSetContexts must have run before ShowScreen, which uses
 * the services found there.
 */
#include "Game/Online/Promotion/Screens/PromotionCommands.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/AppCatalogue.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Packages/Screens/Overlay.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

/// Meanwhile all that waits for the player waits for the store, too.
constexpr float LongestPlea = 5.0f;

}

void ShowRateUsPopupCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Require(locator, m_RateUsService);
    ShowScreenCommand::OnSetContexts(locator);
}

Engine::Task<> ShowRateUsPopupCommand::ShowScreen()
{
    const auto review = Engine::Platform::Current().ReviewPrompt;
    Engine::Logger::Plain().Info("RateUsCommand: started");
    // Both steps share this limit: a request that takes 3 seconds leaves 2 for the launch.
    Engine::CancelSource limit;
    limit.CancelAfter(LongestPlea);
    // While an overlay is open the wait goes on even past the limit, so the player is not cut off
    // in the middle of an answer.
    const auto isOver = [&](const auto& step) {
        return step.IsDone() || (!Orlamet::Overlay::IsAnyOpen() && (limit.IsCancelled() || !CanExecute()));
    };
    try
    {
        Engine::Task<std::string> request = review->Request();
        co_await Engine::WaitUntil([&] { return isOver(request); });
        // Nothing has been launched yet, so this way out does not count as having asked.
        if (!request.IsDone() || !CanExecute())
            co_return request.Drop();
        Engine::Task<> launch = review->Launch(co_await request);
        co_await Engine::WaitUntil([&] { return isOver(launch); });
        // Awaiting the finished launch rethrows its failure, which skips Show below.
        if (launch.IsDone())
            co_await launch;
        launch.Drop(); // or the stars might come over a battle
        m_RateUsService->Show();
    }
    catch (const Engine::PlatformError&)
    {
    }
}

void ShowCrossPromoOfferCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Require(locator, m_VardunCrossPromoService);
    ShowScreenCommand::OnSetContexts(locator);
}

Engine::Task<> ShowCrossPromoOfferCommand::ShowScreen()
{
    const VardunCrossPromoItem* item = m_VardunCrossPromoService->TryGetActivePromoItem();
    if (!item)
        co_return;
    // Comes before the popup, whose setup copies the expiry that the impression sets.
    m_VardunCrossPromoService->RecordImpression(item->Id(), CrossPromoPlacement::OfferPopup);
    const auto popup = co_await Screens().Show(CrossPromoOfferPopup::ID, item).WaitForShow();
    // An offer that runs out while shown also ends here, as a close.
    if (!co_await popup->WaitForClaimOrClose())
        co_return m_VardunCrossPromoService->RecordImpressionClose(item->Id());
    m_VardunCrossPromoService->RecordImpressionClick(item->Id());
    popup->CloseScreen();
}

}
