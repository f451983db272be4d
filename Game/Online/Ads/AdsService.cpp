#include "Game/Online/Ads/AdsService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(AdEventRequest);
ENGINE_TYPE(AdsService);

namespace
{

Engine::Ref<AdsService> g_Instance;

}

AdsService* AdsService::Instance()
{
    return g_Instance.Get();
}

void AdsService::Created()
{
    g_Instance = this;
}

void AdsService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_VardunRemoteConfigService);
    Orlamet::Guard::ThrowIfNull(m_VardunRemoteConfigService);
}

bool AdsService::Roi360Enabled() const
{
    return m_VardunRemoteConfigService->Config().Roi360Enabled;
}

}
