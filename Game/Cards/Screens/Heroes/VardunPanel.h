/*
 * Declares the panel that links the roster, the selector and the info popup. Initialize has to
 * come first, as it fetches the services and connects the taps, and FillCards next, as it gives
 * the cards their heroes. The popup gets the panel itself, both to ask for the hero at another
 * index and to report changes to him. Those reports end in Refresh, which repaints the hero
 * wherever he is shown.
 */
#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoScreenData.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class CardsPlayerHero;
class HeroCardPrefab;
class HeroCardSelector;
class IHeroCardsService;
class IPlayerVardun;
class IScreenHolderLocator;
class LockedCardsPanel;
class PlayerVardunPanel;

/// The tab of the heroes: the one who leads, those who could, and those who have yet to be won over.
class VardunPanel final : public Engine::Component,
                          public IInitializableContext,
                          public INavigationIndexChangedHandler,
                          public IHeroCardInfoListener
{
public:
    Engine::Ref<HeroCardPrefab> PlayerHero; // is shown on every tab
    Engine::Ref<HeroCardSelector> HeroSelector;
    Engine::Event<HeroCardPrefab&> OnSelectedCard;
    Engine::Event<const IPlayerHero&> OnHeroChanged;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// The highest level first, then the highest rank, then the rarest.
    void FillCards();
    void Deselect();
    // Gives -1 for a hero without a tile, such as one who is not owned.
    int GetHeroIndex(const IPlayerHero& hero) const;

    // Empty if there is no card at that index.
    ListedCard OnIndexChanged(int index) override;
    // The number of the stat is not needed, since the whole card is painted anew.
    void OnStatAdd(const IPlayerHero& hero, int stat) override { Refresh(hero); }
    void OnHeroUpgraded(const IPlayerHero& hero) override { Refresh(hero); }

private:
    using HeroPtr = std::shared_ptr<CardsPlayerHero>;

    void Select(HeroCardPrefab& card);
    void Choose(const HeroPtr& hero);
    void ShowLeader();
    void Refresh(const IPlayerHero& hero);
    void ShowInfo(const HeroPtr& hero);
    void ShowLockedInfo(const std::shared_ptr<const IGameCard>& card);

    Engine::Ref<PlayerVardunPanel> HeroCards;
    Engine::Ref<LockedCardsPanel> LockedVardun;

    // Null until Initialize fetches them. The panel only borrows the services and does not delete
    // them.
    IPlayerVardun* m_PlayerVardun = nullptr;
    IHeroCardsService* m_HeroCardsService = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;

    BOOST_DESCRIBE_CLASS(VardunPanel, (Engine::Component), (PlayerHero, HeroSelector), (), (HeroCards, LockedVardun))
};

}
