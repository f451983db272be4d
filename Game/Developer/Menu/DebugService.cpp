/*
 * Keeps the debug menu's groups of actions and drives the screen that shows them. Opening clears
 * the groups, registers the main one and redraws; a pressed button returns through Dispatch, and
 * its callback may swap in another group. If the screen's template is missing, m_DebugScreen stays
 * empty and the calls to it are skipped.
 */
#include "Game/Developer/Menu/DebugService.h"

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Menu/DebugGroups.h"
#include "Game/Developer/Menu/DebugScreen.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

namespace
{

bool TouchesBothUpperCorners()
{
    constexpr float reach = 0.25f;
    const std::span<const Engine::Touch> touches = Engine::Input::Touches();
    if (touches.size() != 2)
        return false;
    glm::vec2 left = touches[0].Position / glm::vec2(Engine::Window::Size());
    glm::vec2 right = touches[1].Position / glm::vec2(Engine::Window::Size());
    // Orders the touches by x, so it does not matter which finger came first.
    if (left.x > right.x)
        std::swap(left, right);
    // Distances are in shares of the window, with y at 1 on top. Touches at (0.1, 0.9) and (0.9,
    // 0.9) are each about 0.14 from their corner and count.
    return glm::distance(left, {0.0f, 1.0f}) < reach && glm::distance(right, {1.0f, 1.0f}) < reach;
}

}

/// It lies among the screens, but is not on their stack.
void DebugService::OnStart()
{
    const Engine::SceneObject* prefab = Engine::Content::Template("Developer/DebugScreen");
    if (!prefab)
        return Orlamet::LogOf<DebugService>().Error("Screen Loading Failed for screen DebugScreen");
    m_DebugScreen = Engine::MakeCopy(*prefab, &DeveloperTools::Screens().GetTransform().Owner()).Get<DebugScreen>();
    m_DebugScreen->Init(*this);
}

void DebugService::OnUpdate()
{
    if (m_DebugScreen && !m_DebugScreen->IsShown() && TouchesBothUpperCorners())
        ShowScreen();
}

void DebugService::ShowScreen()
{
    if (m_DebugScreen)
        m_DebugScreen->Show();
}

void DebugService::CloseScreen()
{
    if (m_DebugScreen)
        m_DebugScreen->Close();
}

void DebugService::ToggleDebug()
{
    if (m_DebugScreen && m_DebugScreen->IsShown())
        m_DebugScreen->Back();
    else
        ShowScreen();
}

void DebugService::RegisterGenericKey(std::string_view group, std::string_view name, std::function<void()> callback)
{
    m_Groups[std::string(group)].push_back({std::string(name), std::move(callback)});
}

void DebugService::ShowMainGroup()
{
    // Registering appends, so without this each opening would add the main buttons again.
    m_Groups.clear();
    RegisterMainGroup(*this);
    CleanGroups(MainGroup);
}

void DebugService::CleanGroups(std::string_view currentGroup)
{
    // A copy, because the view may point at a key that clear destroys.
    const std::string name(currentGroup);
    // A name without a group gives an empty one.
    std::vector<KeyAction> kept = std::move(m_Groups[name]);
    m_Groups.clear();
    m_Groups[name] = std::move(kept);
    if (m_DebugScreen)
        m_DebugScreen->Refresh();
}

// Takes the action by value: a callback that changes groups clears the list and may refill the
// buttons, and the callable must survive until it returns. On an exception the menu closes, and
// the error still goes on to the caller.
void DebugService::Dispatch(KeyAction action)
{
    try
    {
        action.Callback();
    }
    catch (const std::exception&)
    {
        CloseScreen();
        throw;
    }
}

void DebugService::GenerateOffersInfo()
{
    CloseScreen();
    m_PurchasesInfoGenerator.GenerateInfo();
}

void DebugService::LogOnScreen(const std::string& text)
{
    if (m_DebugScreen)
        m_DebugScreen->LogMessage(text);
}

}
