/*
 * Declares a panel of hero cards that opens with a battle's faction rules and reports the choice
 * through an event. The rules given to ShowSelector mark the cards and judge the clicks until it
 * is called again.
 */
#pragma once

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"

namespace Vardun
{

class IPlayerVardun;

/// The player's heroes, to choose one for the coming battle. Those whom it bars are grey and cannot be chosen.
class HeroSelector final
    : public Orlamet::GenericRecyclablePrefabPanel<std::shared_ptr<CardsPlayerHero>, HeroCardPrefab>,
      public IInitializableContext
{
public:
    // Fires for heroes whom the rules admit. It does not close the panel; the listener does that
    // with Hide.
    Engine::Event<const CardsPlayerHero&> OnCardClick;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void ShowSelector(const HeroFactionModifiers& modifiers);
    void Hide() { Owner().SetActive(false); }

private:
    using Panel = Orlamet::GenericRecyclablePrefabPanel<std::shared_ptr<CardsPlayerHero>, HeroCardPrefab>;
    using Panel::SetupPrefab;
    using Panel::UpdatePrefab;

    void SetupPrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& view) override;
    void UpdatePrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& view) override;
    void CardClick(HeroCardPrefab& view);

    // A copy, so the caller's rules need not outlive the call.
    HeroFactionModifiers m_HeroFactionModifiers;
    // Null until Initialize, which must therefore come before ShowSelector.
    IPlayerVardun* m_PlayerVardun = nullptr;

    BOOST_DESCRIBE_CLASS(HeroSelector, (Panel), (Hide), (), ())
};

}
