/*
 * Sets up the stack of screens, makes it known to the rest of the game through the screen holder
 * locator, and passes on each change of the top screen.
 */
#include "Game/Home/VardunScreenHolder.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Screens/ScreenSettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Home/BattleScreen.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

void VardunScreenHolder::Initialize(IVardunGameContext& context)
{
    SetUp(context, std::make_unique<Orlamet::ScreenLoaderResources>(SettingsManager::ScreenSettings()));
    const Orlamet::ILocator& services = context.ServiceLocator();
    services.Get(m_CommandService);
    Orlamet::Guard::ThrowIfNull(m_CommandService);
    // SetScreenHolder is called on the concrete class, so a different implementation of the
    // interface ends in the guard's exception.
    auto* holders = dynamic_cast<ScreenHolderLocator*>(services.Get<IScreenHolderLocator>());
    Orlamet::Guard::ThrowIfNull(holders);
    holders->SetScreenHolder(*this);
}

Engine::Task<> VardunScreenHolder::ShowFirstScreen()
{
    co_await Show(BattleScreen::ID).WaitForShow();
}

void VardunScreenHolder::OnTopScreenChanged(const Engine::Type* fromScreen, const Engine::Type& newTopScreen)
{
    // The first screen replaces nothing, so neither the command service nor the listeners hear of
    // it.
    if (!fromScreen)
        return;
    m_CommandService->OnScreenChange(*fromScreen, newTopScreen);
    OnScreenChange(fromScreen, &newTopScreen);
}

}

ENGINE_TYPE(Vardun::VardunScreenHolder);
