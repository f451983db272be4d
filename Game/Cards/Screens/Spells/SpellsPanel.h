/*
 * Declares the spell tab, which takes its services in Initialize, fills both lists in OnStart and
 * answers the popup's index changes with cards from the owned list. Initialize has to come before
 * OnStart, because FillCards uses the service pointers without checking them.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Cards/Screens/Details/CardScreenNavigationData.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class IPlayerSpellBook;
class IScreenHolderLocator;
class IVardunSpellCardService;
class LockedCardsPanel;
class PlayerSpellLibraryPanel;

/// The tab of the spells: those that the player has, the commonest first, and those that he has yet to find.
class SpellsPanel final : public Engine::Component,
                          public IInitializableContext,
                          public Orlamet::IStarteable,
                          public INavigationIndexChangedHandler
{
public:
    Engine::Ref<PlayerSpellLibraryPanel> SpellCards;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { FillCards(); }

    void FillCards();
    // The index counts within SpellCards, never within LockedSpells.
    ListedCard OnIndexChanged(int index) override;

private:
    void ShowInfo(const std::shared_ptr<VardunSpellCard>& spell);
    void ShowLockedInfo(const std::shared_ptr<const IGameCard>& card);
    // Also runs before anything has been subscribed, so removing an absent handler has to be
    // harmless.
    void StopListeningToPopup();

    Engine::Ref<LockedCardsPanel> LockedSpells;

    // These three are not owned here and stay null until Initialize.
    IPlayerSpellBook* m_SpellBook = nullptr;
    IVardunSpellCardService* m_SpellCardService = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;

    BOOST_DESCRIBE_CLASS(SpellsPanel, (Engine::Component), (SpellCards), (), (LockedSpells))
};

}
