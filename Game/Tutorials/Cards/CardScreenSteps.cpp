/*
 * Guides the player through the card screen: its tabs, its list, and the hero, unit and spell
 * cards. The card steps share one path: Prepare lets the list settle, FindTarget asks the subclass
 * through GetCardTarget, and Press clicks the card or button. Unit and spell steps keep the card
 * they found in m_Card, which Press and the unit hint dereference, so a successful search must
 * come before both.
 */
#include "Game/Tutorials/Cards/CardScreenSteps.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Text/Format.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Army/CardArmyPanel.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPrefab.h"
#include "Game/Cards/Screens/Faces/CardUpgradeDetail.h"
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"
#include "Game/Cards/Screens/Heroes/HeroCardSelector.h"
#include "Game/Cards/Screens/Heroes/VardunPanel.h"
#include "Game/Cards/Screens/Spells/PlayerSpellLibraryPanel.h"
#include "Game/Cards/Screens/Spells/SpellsPanel.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

Engine::Task<> LetListSettle()
{
    // Waits at least three frames, and longer while input is blocked. If the block lifts after ten
    // frames, it waits ten; with no block it stops after frames 0, 1 and 2.
    for (int frame = 0; frame < 3 || Engine::InputBlock::IsOn(); frame++)
        co_await Engine::NextFrame();
}

/// The two lie in one place, and lead to the same popup.
Engine::SceneObject* OfferedButton(const SelectableCardPrefab& card)
{
    // The info button wins when it is active; otherwise the upgrade button is returned without a
    // look at its state.
    return &(card.InfoButton->Owner().IsActive() ? card.InfoButton : card.UpgradeButton)->Owner();
}

}

Engine::SceneObject* CardManagmentNavigateTo::FindTarget(CardManagmentScreen& screen)
{
    const Engine::Button* button = screen.CardNavigation->GetButton(m_Tab);
    // Null stands for two cases, a tab without a button and a tab that is already open. Both
    // complete the step through OnTargetMissing.
    return button && screen.CardNavigation->ActiveTab() != m_Tab ? &button->Owner() : nullptr;
}

Engine::SceneObject* SpellNavigationClickTutorialStep::FindTarget(CardManagmentScreen& screen)
{
    return &screen.CardNavigation->SpellButton->Owner();
}

void SpellNavigationClickTutorialStep::Press()
{
    // Calls the navigation directly instead of clicking the button that is pointed at.
    triggerScreen->CardNavigation->NavigateSpell();
}

Engine::Task<> CardManagmentScrollTo::OnStartAsync()
{
    // The overlay is made clear for the whole scroll and gets the tutorial's own alpha back at the
    // end.
    m_TutorialOverlay->SetAlpha(0.0f);
    co_await LetListSettle();
    // The screen may have closed during the frames spent waiting, so it is checked again before
    // use.
    if (!triggerScreen)
        throw Engine::OperationCancelled();
    // Scrolling left over from the player's swipe would otherwise move the same content as the
    // animation below.
    triggerScreen->Scroller->StopMoving();
    co_await Engine::MoveAnchoredTo(*triggerScreen->Scroller->Content(), Definition.Description.TargetPosition, 0.2f);
    Complete();
    m_TutorialOverlay->SetAlpha(m_Tutorial->BackgroundAlpha());
}

Engine::SceneObject* ShowRankStarOnHeroTutorialStep::FindTarget(CardManagmentScreen& screen)
{
    const HeroCardPrefab& hero = *screen.VardunPanel->PlayerHero;
    // A hero that cannot be upgraded gives no target, so the mark is not pointed at.
    return hero.HeroCard()->IsUpgradable() ? &hero.RankUpEffect->Owner() : nullptr;
}

void ShowRankStarOnHeroTutorialStep::Highlight()
{
    PointingStep::Highlight();
    // Set after the base has highlighted, so that this alpha is the one that remains.
    m_TutorialOverlay->SetAlpha(0.5f);
}

Engine::Task<> CardSelectionBase::Prepare()
{
    Orlamet::LogOf<CardSelectionBase>().Debug("Courutine start");
    // Not a coroutine itself: the line above is logged at the call, and the caller awaits the
    // helper's task.
    return LetListSettle();
}

Engine::SceneObject* CardSelectionBase::FindTarget(CardManagmentScreen& screen)
{
    const Engine::Logger& log = Orlamet::LogOf<CardSelectionBase>();
    log.Debug("Courutine wait");
    log.Debug("get target");
    // FindTarget is final, so subclasses choose their card here and the logging around it stays
    // the same for them. The result may be null.
    Engine::SceneObject* target = GetCardTarget(screen);
    log.Debug("target ", target ? target->Name : "none");
    return target;
}

void CardSelectionBase::SetTarget(const Engine::UIPlace& target)
{
    Orlamet::LogOf<CardSelectionBase>().Debug("set target");
    PointingStep::SetTarget(target);
    Orlamet::LogOf<CardSelectionBase>().Debug("set description");
}

Engine::SceneObject* SelectHeroCardTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return &screen.VardunPanel->PlayerHero->Owner();
}

void SelectHeroCardTutorialStep::Press()
{
    triggerScreen->VardunPanel->PlayerHero->Click();
}

Engine::SceneObject* HeroCardActiveButtonTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return OfferedButton(*screen.VardunPanel->HeroSelector);
}

Engine::SceneObject* HeroCardUpgradeTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return &screen.VardunPanel->HeroSelector->UpgradeButton->Owner();
}

Engine::SceneObject* HeroCardInfoTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return &screen.VardunPanel->HeroSelector->InfoButton->Owner();
}

Engine::SceneObject* SelectUnitCardBase::GetCardTarget(CardManagmentScreen& screen)
{
    m_Card = GetUnitCardPrefab(screen);
    if (!m_Card)
        return nullptr;
    // The card is brought into view before it is returned, since the window is to be placed where
    // the card then lies.
    screen.ScroolToCard(m_Card->Owner());
    return &m_Card->Owner();
}

std::string SelectUnitCardBase::HintText() const
{
    return Engine::Format(CardSelectionBase::HintText(), m_Card->StackCard().Card->Name());
}

void SelectUnitCardBase::Press()
{
    m_Card->Click();
}

UnitStackCardPrefab* SelectNonHeroArmyUnitCardTutorialStep::GetUnitCardPrefab(CardManagmentScreen& screen) const
{
    // Inactive cards are skipped, as there would be nothing on the screen to point at.
    for (const Engine::Ref<UnitStackCardPrefab>& card : screen.ArmyPanel->UnitCards->Cards())
        if (card->Owner().IsActive())
            return card.Get();
    return nullptr;
}

UnitStackCardPrefab* SelectUpgradableUnitCardTutorialStep::GetUnitCardPrefab(CardManagmentScreen& screen) const
{
    // Follows the order of the army, not that of the screen. The first stack that can be upgraded
    // decides, even if no card is found for it.
    for (const ArmyStackCard& stack : Service<IPlayerArmy>().GetCardArmy())
        if (Service<IVardunUnitCardService>().CanUpgrade(*stack.Card) == UpgradeResult::Success)
        {
            const HeroArmyCardSlot* slot = screen.ArmyPanel->HeroArmy->GetSlot(stack);
            // A stack with a slot is shown by the card in that slot; one without is looked up in
            // the list of the other units.
            return slot ? slot->CardFill.Get() : screen.ArmyPanel->UnitCards->GetPrefabInstance(stack);
        }
    return nullptr;
}

Engine::SceneObject* UnitCardInfoTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return OfferedButton(*screen.ArmyPanel->SelectDetailObject);
}

Engine::SceneObject* UseUnitCardTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    return &screen.ArmyPanel->SelectDetailObject->UseButton->Owner();
}

Engine::SceneObject* SpellCardTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    const auto spells = Service<IPlayerSpellBook>().PlayerSpellCards();
    // Without any spells front() would be undefined, so the empty case yields null before it is
    // reached.
    m_Card = spells.empty() ? nullptr : screen.SpellsPanel->SpellCards->GetPrefabInstance(spells.front());
    return m_Card ? &m_Card->Owner() : nullptr;
}

void SpellCardTutorialStep::Press()
{
    m_Card->Click();
}

Engine::SceneObject* UseSpellCardTutorialStep::GetCardTarget(CardManagmentScreen& screen)
{
    // The base call comes first because it fills m_Card. If it finds nothing, the && stops before
    // m_Card is dereferenced; a card without a use button also gives no target.
    return SpellCardTutorialStep::GetCardTarget(screen) && m_Card->UseButton ? &m_Card->UseButton->Owner() : nullptr;
}

void UseSpellCardTutorialStep::Press()
{
    // Uses the card, where the base step's Press would merely click it.
    m_Card->UseClick();
}

}
