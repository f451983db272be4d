/*
 * Decides whether the player may still be asked for a rating, and opens the store page when he
 * agrees. ShouldShow checks the limits but not the cooldown, so whoever wants the wait kept must
 * ask CooldownExpired as well.
 */
#include "Game/Online/Promotion/VardunRateUsService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Packages/CrossPromo/StorePage.h"

namespace Vardun
{

ENGINE_TYPE(RateUsSettings);
ENGINE_TYPE(RateUsData);

void VardunRateUsService::OnStart()
{
    Load();
    ResetCooldown();
}

void VardunRateUsService::OnUpdate()
{
    // The last step may pass zero: 0.01 left minus a frame of 0.02 gives -0.01, which counts as
    // expired.
    if (!m_Data.Rated && !CooldownExpired())
        m_TimeToShow -= Engine::Time::FrameGame();
}

bool VardunRateUsService::ShouldShow() const
{
    return !m_Data.Rated && m_CurrentSessionShowCount < m_Settings.MaxShowInSession &&
           m_Data.RateUsShown < m_Settings.MaxShowGlobal;
}

void VardunRateUsService::Show()
{
    m_CurrentSessionShowCount++;
    // Stays at the largest value, since a count wrapped to a negative one would pass the global
    // limit again.
    m_Data.RateUsShown = Engine::SaturatedAdd(m_Data.RateUsShown, 1);
    Save();
    ResetCooldown();
}

void VardunRateUsService::Rate()
{
    m_Data.Rated = true;
    Save();
    RateTrigger();
}

void VardunRateUsService::RateTrigger() const
{
    if (HasStorePage())
        Engine::Platform::Current().Device->OpenAddress(StorePage());
}

std::string VardunRateUsService::StorePage() const
{
    return Orlamet::StorePageOf(m_Settings.StoreAddress, Engine::Platform::Current().Device->ApplicationId);
}

}
