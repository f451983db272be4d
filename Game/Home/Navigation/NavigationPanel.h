#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Engine
{
class UIPlace;
}

namespace Vardun
{

class NavigationItem;

/// The row of tabs that the five main screens share. A screen takes {"name": "Navigation", "use": "UI/NavigationBar"}
/// into its template and calls `Show(true)` when it is set up; the bar knows by itself which tab is open.
class NavigationPanel final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Shows the tabs that are unlocked, and the bar if there is one.
    void RefreshNavigators();
    void Show(bool animate);
    void Hide(bool animate);
    /// What it takes of the screen now.
    float Height() const;
    /// None when no tab leads there.
    NavigationItem* GetNavigator(const Engine::Type& screenType) const;

private:
    void OnShow(bool isOnTop) override { RefreshNavigators(); }
    void SetVisible(bool isVisible, bool animate);

    std::vector<Engine::Ref<NavigationItem>> Navigators; // all below it, unless they are given
    Engine::Ref<Engine::UIPlace> m_RectToOffset;         // gives way to a bar at the right edge; may be none

    bool visible = false;

    BOOST_DESCRIBE_CLASS(NavigationPanel, (Orlamet::ScreenWidget), (), (), (Navigators, m_RectToOffset))
};

/// A screen that carries the navigation bar.
class INavigationScreenView
{
public:
    virtual ~INavigationScreenView() = default;
    virtual NavigationPanel& Navigation() const = 0;
};

}
