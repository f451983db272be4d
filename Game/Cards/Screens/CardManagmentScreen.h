#pragma once

#include "Engine/Animation/Tween.h"
#include "Game/Cards/Screens/FightDetailNavigationPanel.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
class ScrollArea;
}

namespace Vardun
{

class CardArmyPanel;
class HeroCardPrefab;
class SelectableCardPrefab;
class SpellsPanel;
class UnitStackCardPrefab;
class VardunPanel;

/// Where the player builds his army and looks after his cards. The hero and his slots stay on top; below them scrolls
/// the list of the open tab.
class CardManagmentScreen final : public Orlamet::ScreenView<CardManagmentScreen, CardNavigationTab>,
                                  public IInitializableContext,
                                  public INavigationScreenView
{
public:
    Engine::Ref<CardArmyPanel> ArmyPanel;
    Engine::Ref<Vardun::SpellsPanel> SpellsPanel;
    Engine::Ref<Vardun::VardunPanel> VardunPanel;
    Engine::Ref<FightDetailNavigationPanel> CardNavigation;
    Engine::Ref<Engine::ScrollArea> Scroller;
    /// Once each time that it is shown, when the tabs are filled.
    Engine::Event<CardManagmentScreen&> OnCardsInitialised;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

    /// As little as it takes to show a card of a list with its shelf. Cards outside the lists are always in view.
    void ScroolToCard(const Engine::SceneObject& card);
    /// Only the stacks that the hero leads.
    void HealAllClick();
    void UnitHealClick(const ArmyStackCard& card);

private:
    Engine::Task<> OnSetupBeforeShow(CardNavigationTab tab) override;
    void OnStackChange(bool visible, int stackPositionFromTop) override;
    void OnUpdate(float time, bool isTopScreen) override;

    void FillCards();
    /// Those at the top of the open list appear one after the other.
    void DealCards();
    void TabChanged(CardNavigationTab tab);
    void StackSelected(UnitStackCardPrefab& card);
    void HeroSelected(HeroCardPrefab& card);
    void SpellSelected(SelectableCardPrefab& card);
    void FindWounded();

    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;
    glm::vec2 SelectionScrollOffset{0.0f}; // the room that a selected card needs below and above itself
    Engine::Ref<Engine::Button> m_HealAll;
    Engine::Ref<Engine::Label> m_HealCost;

    IPlayerArmy* m_PlayerArmy = nullptr;
    IPlayerArmy::Stacks m_Wounded; // of the hero
    CardNavigationTab m_ShownTab = CardNavigationTab::Army;
    bool m_HasCards = false;
    bool m_IsCovered = false;
    Engine::Tween m_Scrolling;

    BOOST_DESCRIBE_CLASS(CardManagmentScreen, (View),
                         (ArmyPanel, SpellsPanel, VardunPanel, CardNavigation, Scroller, HealAllClick), (),
                         (NavigationPanel, SelectionScrollOffset, m_HealAll, m_HealCost))
};

}
