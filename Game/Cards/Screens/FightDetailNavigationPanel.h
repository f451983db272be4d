#pragma once

#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

enum class CardNavigationTab
{
    Army = 0,
    Spells = 1,
    Vardun = 2 // the heroes
};

BOOST_DESCRIBE_ENUM(CardNavigationTab, Army, Spells, Vardun)

/// The tabs of the cards screen: each shows its own objects, and the open one cannot be pressed.
class FightDetailNavigationPanel final : public Engine::Component,
                                         public IInitializableContext,
                                         public Orlamet::IStarteable
{
public:
    Engine::Ref<Engine::Button> ArmyButtn;
    Engine::Ref<Engine::Button> SpellButton;
    Engine::Ref<Engine::Button> VardunButton;
    /// Also when the open tab is opened again, and whenever the panel is switched on.
    Engine::Event<CardNavigationTab> OnTabChanged;

    // Handed on to an Initializer and a Starter beside it.
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;

    CardNavigationTab ActiveTab() const { return m_ActiveTab; }
    /// None for what is no tab.
    Engine::Button* GetButton(CardNavigationTab tab) const;

    void Navigate(CardNavigationTab tab);
    void NavigateArmy() { Navigate(CardNavigationTab::Army); }
    void NavigateSpell() { Navigate(CardNavigationTab::Spells); }
    void NavigateVardun() { Navigate(CardNavigationTab::Vardun); }
    /// Only tells the listeners.
    void ChangeCardTab(CardNavigationTab tab) { OnTabChanged(tab); }

    void SwitchedOn() override { ChangeCardTab(m_ActiveTab); }

private:
    using Objects = std::vector<Engine::Ref<Engine::SceneObject>>;

    const Objects& ObjectsOf(CardNavigationTab tab) const;

    Objects ArmyPanel;
    Objects SpellPanel;
    Objects HeroPanel;
    CardNavigationTab m_ActiveTab = CardNavigationTab::Army;

    BOOST_DESCRIBE_CLASS(FightDetailNavigationPanel, (Engine::Component),
                         (ArmyButtn, SpellButton, VardunButton, NavigateArmy, NavigateSpell, NavigateVardun), (),
                         (ArmyPanel, SpellPanel, HeroPanel))
};

}
