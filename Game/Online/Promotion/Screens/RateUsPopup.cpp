/*
 * Reports a showing to the rate-us service, then Rate if the player agrees, or Later at cleanup if
 * he did not.
 */
#include "Game/Online/Promotion/Screens/RateUsPopup.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(RateUsPopup);

void RateUsPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_RateUsService);
}

Engine::Task<> RateUsPopup::OnSetupBeforeShow()
{
    m_Rated = false;
    m_RateUsService->Show();
    return {};
}

void RateUsPopup::RateClick()
{
    // Set before closing, or cleanup would report Later as well.
    m_Rated = true;
    m_RateUsService->Rate();
    CloseScreen();
}

void RateUsPopup::OnCleanUp()
{
    if (!m_Rated)
        m_RateUsService->Later();
}

}
