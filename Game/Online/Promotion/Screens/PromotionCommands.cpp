#include "Game/Online/Promotion/Screens/PromotionCommands.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/AppCatalogue.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ShowRateUsPopupCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Require(locator, m_RateUsService);
    ShowScreenCommand::OnSetContexts(locator);
}

Engine::Task<> ShowRateUsPopupCommand::ShowScreen()
{
    const auto review = Engine::Platform::Current().ReviewPrompt;
    Engine::Logger::Plain().Info("RateUsCommand: started");
    try
    {
        co_await review->Launch(co_await review->Request());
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
    m_VardunCrossPromoService->RecordImpression(item->Id(), CrossPromoPlacement::OfferPopup);
    const auto popup = co_await Screens().Show(CrossPromoOfferPopup::ID, item).WaitForShow();
    if (!co_await popup->WaitForClaimOrClose())
        co_return m_VardunCrossPromoService->RecordImpressionClose(item->Id());
    m_VardunCrossPromoService->RecordImpressionClick(item->Id());
    popup->CloseScreen();
}

}
