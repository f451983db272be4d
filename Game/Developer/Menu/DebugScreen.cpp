/*
 * Shows one group of the debug menu as buttons and lets the user step back or close it. Show asks
 * DebugService for the main group, which comes back through Refresh to fill the holder; a pressed
 * button goes to the service through Dispatch.
 */
#include "Game/Developer/Menu/DebugScreen.h"

#include <SDL_keycode.h>

#include "Game/Developer/DeveloperTools.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun
{

ENGINE_TYPE(KeyActionButton);
ENGINE_TYPE(KeyGroupHolder);
ENGINE_TYPE(DebugScreen);
ENGINE_TYPE(DebugMenuKey);

void KeyActionButton::AddAction(DebugService& menu, const KeyAction& keyAction)
{
    m_Menu = &menu;
    m_KeyAction = keyAction;
    m_Text->SetText(keyAction.ActionName);
    Owner().Name = keyAction.ActionName;
}

void KeyGroupHolder::Show(DebugService& menu, const std::string& groupName, const std::vector<KeyAction>& actions)
{
    // Set before Create, because SetupPrefab dereferences it for each button.
    m_Menu = &menu;
    m_GroupName->SetText(groupName);
    Create(actions);
}

void DebugScreen::Init(DebugService& keysService)
{
    m_KeysService = &keysService;
    Owner().SetActive(false);
}

void DebugScreen::Show()
{
    Owner().SetActive(true);
    Owner().ToFront();
    m_KeysService->ShowMainGroup();
    // Must follow ShowMainGroup, whose Refresh scrolls to the top.
    Engine::RunOn(*this, RestoreScroll());
}

void DebugScreen::Back()
{
    if (m_KeysService->IsMainGroupTop())
        Close();
    else
        Show();
}

void DebugScreen::Close()
{
    m_LastKnownPosition = m_ScrollRect->NormalisedPosition().y;
    Owner().SetActive(false);
}

void DebugScreen::Refresh()
{
    // CleanGroups leaves one group before it calls this, so the single holder is filled once.
    for (const auto& [name, actions] : m_KeysService->GetGroups())
        m_Group->Show(*m_KeysService, name, actions);
    GoOnTop();
}

/// Once the buttons are laid out.
Engine::Task<> DebugScreen::RestoreScroll() const
{
    co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    m_ScrollRect->SetNormalisedPosition({0.0f, m_LastKnownPosition});
}

void DebugMenuKey::OnKey(int key)
{
    // Checked first, since Service throws without a running game.
    const VardunGameContext* game = VardunGameContext::Instance();
    if (key == SDLK_F2 && game && game->HasStarted())
        dynamic_cast<DebugService&>(DeveloperTools::Service<Orlamet::IDebugService>()).ToggleDebug();
}

}
