#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Engine
{
class Button;
}

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

/// A tab of the navigation bar. It opens its screen in place of the one that carries the bar; only the home screen
/// always stays.
class NavigationItem : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    GameNavigation NavigationTab = GameNavigation::Battle;
    /// The tab is there while this holds.
    ConditionCollection UnlockCondition;
    Engine::Ref<Engine::Button> Button;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    virtual const Engine::Type& GetScreenType() const = 0;
    void ShowScreen();

protected:
    virtual void OnShowScreen(Orlamet::IScreenHolder& screens) = 0;

private:
    void OnShow(bool isOnTop) override { ClearBadge(); }
    void OnHide(bool stayOnStack, bool isOnTop) override { ClearBadge(); }

    /// It stands on its own screen.
    bool IsOpen() const;
    /// The tab of the screen that carries the bar is raised and cannot be pressed: it would close that screen.
    void MarkIfOpen();
    /// Who is on its screen sees what waits there, whatever way he came.
    void ClearBadge() const;

    Engine::Ref<Engine::SceneObject> m_Mark;
    Engine::Ref<Engine::SceneObject> m_Unmark;

    BOOST_DESCRIBE_CLASS(NavigationItem, (Orlamet::ScreenWidget), (NavigationTab, UnlockCondition, Button), (),
                         (m_Mark, m_Unmark))
};

}
