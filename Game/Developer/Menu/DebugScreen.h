/*
 * Declares the parts of the debug menu that are seen: a button, the holder that makes a button for
 * each action, the screen around them, and the key that toggles it. The parts keep plain pointers
 * to the DebugService, which owns the groups and must outlive them. Init and Show set those
 * pointers, so they come before any other use.
 */
#pragma once

#include "Engine/UI/Label.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Developer/Overlay/DebugOverlay.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

// Keeps its own copy of the action, so it does not depend on the service's list, which is cleared
// whenever the group changes.
class KeyActionButton final : public Engine::Component
{
public:
    void AddAction(DebugService& menu, const KeyAction& keyAction);
    void Dispatch() { m_Menu->Dispatch(m_KeyAction); }

private:
    Engine::Ref<Engine::Label> m_Text;
    DebugService* m_Menu = nullptr;
    KeyAction m_KeyAction;

    // Describes Dispatch and m_Text, so that they can be found by name; the menu and the action
    // are set in code by AddAction.
    BOOST_DESCRIBE_CLASS(KeyActionButton, (Engine::Component), (Dispatch), (), (m_Text))
};

/// The buttons of a group.
class KeyGroupHolder final : public Orlamet::GenericItemPanel<KeyAction, KeyActionButton>
{
public:
    void Show(DebugService& menu, const std::string& groupName, const std::vector<KeyAction>& actions);

private:
    void SetupPrefab(const KeyAction& action, KeyActionButton& button) override { button.AddAction(*m_Menu, action); }

    Engine::Ref<Engine::Label> m_GroupName;
    DebugService* m_Menu = nullptr;

    using Panel = GenericItemPanel;
    BOOST_DESCRIBE_CLASS(KeyGroupHolder, (Panel), (), (), (m_GroupName))
};

/// Shows the debug menu's present group over all screens.
class DebugScreen final : public Engine::Component
{
public:
    void Init(DebugService& keysService);

    bool IsShown() const { return Owner().IsActiveInScene(); }
    /// On the main group, scrolled to where it was closed.
    void Show();
    // From a group to the main group, and from the main group out of the menu.
    void Back();
    void Close();
    void GoOnTop() { m_ScrollRect->SetNormalisedPosition({0.0f, 1.0f}); }
    void GoToBottom() { m_ScrollRect->SetNormalisedPosition({0.0f, 0.0f}); }
    void Refresh();
    void LogMessage(const std::string& text) { m_Log->SetText(text); }

private:
    Engine::Task<> RestoreScroll() const;

    Engine::Ref<KeyGroupHolder> m_Group;
    Engine::Ref<Engine::ScrollArea> m_ScrollRect;
    Engine::Ref<Engine::Label> m_Log;
    DebugService* m_KeysService = nullptr;
    // 1 is the top and 0 the bottom, so the first opening starts at the top.
    float m_LastKnownPosition = 1.0f;

    BOOST_DESCRIBE_CLASS(DebugScreen, (Engine::Component), (Back, Close, GoOnTop, GoToBottom), (),
                         (m_Group, m_ScrollRect, m_Log))
};

/// F2 does what two fingers do on a phone.
class DebugMenuKey final : public Engine::Component, public IOverlayPart
{
public:
    void OnGui() override {}
    void OnKey(int key) override;

private:
    BOOST_DESCRIBE_CLASS(DebugMenuKey, (Engine::Component), (), (), ())
};

}
