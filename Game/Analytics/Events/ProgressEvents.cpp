#include "Game/Analytics/Events/ProgressEvents.h"

#include "Engine/Types/Type.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

Orlamet::AnalyticsValue ScreenName(const Engine::Type* screen)
{
    return screen ? Orlamet::AnalyticsValue(std::string(screen->Name())) : Orlamet::AnalyticsValue();
}

}

void ScreenTransitionAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    auto& screens = Orlamet::Require<IScreenChange>(context.ServiceLocator());
    Listen(screens.OnScreenChange, this, &ScreenTransitionAnalyticsEvent::OnScreenChange);
}

void ScreenTransitionAnalyticsEvent::OnScreenChange(const Engine::Type* from, const Engine::Type* to)
{
    SendEvent({{"from_screen", ScreenName(from)}, {"to_screen", ScreenName(to)}});
}

}
