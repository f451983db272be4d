#pragma once

#include "Game/Cards/Screens/HeroInfo/HeroCardInfoScreenData.h"
#include "Game/Cards/Screens/HeroInfo/ScreenReaction.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
class CanvasParticles;
class ParticleSystem;
class UIPlace;
}

namespace Vardun
{

class AbilitiesPanel;
class AbilityDetailsPanel;
class AbilityPrefab;
class CardDetail;
class CardNavigationPanel;
class CardsPlayerHero;
class HeroModificationDetails;
class HeroNotificationsWidget;
class IPlayerVardun;
struct HeroAbility;
struct NavigateParams;

/// A hero on two tabs. On one the player spends his points and raises his rank, on the other his abilities.
class HeroCardInfoPopup final : public Orlamet::ScreenView<HeroCardInfoPopup, HeroCardInfoScreenData>,
                                public IInitializableContext,
                                public IReactableScreen
{
public:
    Engine::Ref<HeroModificationDetails> HeroDetails;
    Engine::Ref<AbilitiesPanel> HeroAbilities;
    Engine::Ref<HeroNotificationsWidget> Notifications;
    Engine::Ref<AbilityDetailsPanel> AbilityDetails;
    // For tutorials to point at.
    Engine::Ref<Engine::Button> m_AbilitesButton;
    Engine::Ref<Engine::UIPlace> m_HeroAbilitiesTransform;
    Engine::Ref<Engine::UIPlace> m_HeroSelectedAbilityTransform;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// With that ability selected, else the first one. Cancels the running reaction.
    void SetHero(std::shared_ptr<IPlayerHero> hero, const HeroAbility* ability = nullptr);

    void NavigateStats() { OpenTab(true); }
    void NavigateAbilities() { OpenTab(false); }
    /// As its button does.
    void GoToAbilitiesTab();

    /// A new rank or level is being celebrated.
    bool IsReacting() const { return m_RunningReaction != nullptr; }
    void DoReact(std::shared_ptr<IScreenReaction> reaction) override;
    void FinishReaction(const IScreenReaction& reaction) override;

private:
    friend class RankUpHeroReaction;
    friend class AbilityLevelUpReaction;

    Engine::Task<> OnSetupBeforeShow(HeroCardInfoScreenData data) override;
    void OnHide(bool stayOnStack, bool isOnTop) override { CancelReaction(); }

    /// Calls `visit(event, handler)` for all that the popup listens to.
    void ForEachHandler(auto visit);
    void HandleStatAdd(int stat);
    void HandleUpgradeClicked(bool freeUpgrade);
    void HandleNavigation(const NavigateParams& step);
    void HandleAbilityClick(AbilityPrefab& widget);
    void HandleAbilityUpgradeClicked(HeroAbility& ability, int level, bool isFree);

    void OpenTab(bool isStats);
    void CancelReaction();
    /// None for a hero who is no card.
    CardsPlayerHero* CardHero() const;
    AbilityPrefab* WidgetOf(const HeroAbility& ability) const;

    Engine::Ref<CardDetail> CardDetails;
    Engine::Ref<CardNavigationPanel> Navigation;
    Engine::Ref<Engine::Button> m_StatsButton;
    Engine::Ref<Engine::SceneObject> m_StatsPage;
    Engine::Ref<Engine::SceneObject> m_AbilitiesPage;
    Engine::Ref<Engine::CanvasParticles> m_AbilityLevelUpPrefab;
    Engine::Ref<Engine::ParticleSystem> m_MaxLevelIncreasePS;
    Engine::Ref<Engine::SceneObject> m_InputBlocker; // catches every touch during a rank-up

    std::shared_ptr<IPlayerHero> m_Hero;
    Engine::Ref<INavigationIndexChangedHandler> m_NavigationListener;
    Engine::Ref<IHeroCardInfoListener> m_CardInfoListener;
    Engine::Ref<AbilityPrefab> m_SelectedAbility;
    std::shared_ptr<IScreenReaction> m_RunningReaction;
    IPlayerVardun* m_HeroService = nullptr;

    BOOST_DESCRIBE_CLASS(HeroCardInfoPopup, (View),
                         (HeroDetails, HeroAbilities, Notifications, AbilityDetails, m_AbilitesButton,
                          m_HeroAbilitiesTransform, m_HeroSelectedAbilityTransform),
                         (),
                         (CardDetails, Navigation, m_StatsButton, m_StatsPage, m_AbilitiesPage, m_AbilityLevelUpPrefab,
                          m_MaxLevelIncreasePS, m_InputBlocker))
};

}
