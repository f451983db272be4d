/*
 * Ties the hero, army and spell panels of the screen together, so that choosing a card in one of
 * them can drop the choice in another and scroll the new card into view. Setting up fills the
 * panels, tells the listeners, presses the wanted tab and fades the cards in. Once something has
 * covered the screen, the panels count as stale and are filled again when it is back on top. The
 * wounded stacks of the hero's slots are gathered at every update for the price, and again when
 * they are healed.
 */
#include "Game/Cards/Screens/CardManagmentScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Art/Look.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Layout.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Screens/Army/CardArmyPanel.h"
#include "Game/Cards/Screens/Army/HealPrice.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"
#include "Game/Cards/Screens/Heroes/VardunPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Screens/Spells/PlayerSpellLibraryPanel.h"
#include "Game/Cards/Screens/Spells/SpellsPanel.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CardManagmentScreen);

namespace Vardun
{

void CardManagmentScreen::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy);

    // The listeners are in place before the panels are initialised, so an event raised meanwhile
    // already reaches them.
    ArmyPanel->OnSelectedCard.Add(this, &CardManagmentScreen::StackSelected);
    VardunPanel->OnSelectedCard.Add(this, &CardManagmentScreen::HeroSelected);
    SpellsPanel->SpellCards->OnSelectClick.Add(this, &CardManagmentScreen::SpellSelected);
    VardunPanel->OnHeroChanged.Add(ArmyPanel.Get(), &CardArmyPanel::OnHeroChanged);
    CardNavigation->OnTabChanged.Add(this, &CardManagmentScreen::TabChanged);

    CardNavigation->Initialize(context);
    ArmyPanel->Initialize(context);
    SpellsPanel->Initialize(context);
    VardunPanel->Initialize(context);
}

Engine::Task<> CardManagmentScreen::OnSetupBeforeShow(CardNavigationTab tab)
{
    // The exchange hands back the old value, so only the first show waits for a frame.
    if (!std::exchange(m_HasCards, true))
        co_await Engine::NextFrame(); // making the screen and a hundred cards is too much for one frame
    NavigationPanel->Show(true);
    FillCards();
    // Listeners find the panels filled, but the wanted tab not yet pressed.
    OnCardsInitialised(*this);
    CardNavigation->OnStart();
    if (Engine::Button* button = CardNavigation->GetButton(tab))
        button->Press(); // which takes the badge off the tab, too
    // When the wanted tab is the one shown last, TabChanged leaves before it deals, so the cards
    // are dealt here in any case. If both deal, the second call ends the first fades and starts
    // them over.
    DealCards();
}

void CardManagmentScreen::OnStackChange(bool visible, int stackPositionFromTop)
{
    // Whatever lay on top, a popup or the shop, may have changed the cards.
    if (!visible || stackPositionFromTop > 0)
        m_IsCovered = true;
    else if (m_IsCovered)
        FillCards();
}

void CardManagmentScreen::FillCards()
{
    m_IsCovered = false;
    ArmyPanel->FillCards();
    SpellsPanel->FillCards();
    VardunPanel->FillCards();
}

void CardManagmentScreen::TabChanged(CardNavigationTab tab)
{
    ArmyPanel->Deselect();
    VardunPanel->Deselect();
    SpellsPanel->SpellCards->Deselect();
    // The exchange stores the new tab and compares the old one: pressing the open tab drops the
    // selections but keeps the scroll position.
    if (std::exchange(m_ShownTab, tab) == tab)
        return;
    // A motion still under way would pull the content away from the top again.
    m_Scrolling.Kill();
    Scroller->StopMoving();
    Scroller->Content()->SetAnchoredPosition({0.0f, 0.0f});
    DealCards();
}

// Goes through the grids in order and fades in up to 14 active cards; hidden ones use up no turn,
// and later ones are left as they are. The count rises before it is multiplied, so with a stagger
// of 0.05 the first card waits 0.05 seconds and the third 0.15.
void CardManagmentScreen::DealCards()
{
    constexpr int InView = 14;
    const float stagger = Engine::Look::Seconds("listStagger");
    int dealt = 0;
    for (const Engine::Grid* list : Scroller->Content()->Owner().GetAllBelow<Engine::Grid>())
        for (Engine::SceneObject* card : list->Owner().Children())
            if (auto* fade = card->Get<Engine::FadeGroup>(); fade && card->IsActive() && dealt < InView)
            {
                Engine::Tween::KillAll(*fade);
                Engine::FadeTo(*fade, 1.0f, 0.15f).From(0.0f).After(stagger * static_cast<float>(++dealt));
            }
}

void CardManagmentScreen::StackSelected(UnitStackCardPrefab& card)
{
    VardunPanel->Deselect();
    ScroolToCard(card.Owner());
}

void CardManagmentScreen::HeroSelected(HeroCardPrefab& card)
{
    ArmyPanel->Deselect();
    SpellsPanel->SpellCards->Deselect();
    ScroolToCard(card.Owner());
}

void CardManagmentScreen::SpellSelected(SelectableCardPrefab& card)
{
    VardunPanel->Deselect();
    ScroolToCard(card.Owner());
}

void CardManagmentScreen::ScroolToCard(const Engine::SceneObject& card)
{
    Engine::UIPlace& content = *Scroller->Content();
    if (!card.IsBelow(content.Owner()))
        return;
    // Both are measured down from the top of the content, as its position is.
    const auto corners = card.Get<Engine::UIPlace>()->WorldCorners();
    const float bottom = -content.ToLocal(corners[0]).y + SelectionScrollOffset.x;
    const float top = -content.ToLocal(corners[1]).y - SelectionScrollOffset.y;
    // The position may lie between the one that just shows the card's bottom and the one that just
    // shows its top. With a view of 600 and a card from 700 to 900 without extra room, that is 300
    // to 700: from 0 it moves to 300, from 800 to 700, and at 400 it stays. If card and room are
    // taller than the view, the top wins.
    const float target = std::min(std::max(content.AnchoredPosition().y, bottom - Scroller->View().Size().y), top);

    m_Scrolling.Kill();
    Scroller->StopMoving();
    // The room above a card in the first row can make the target negative, such as 10 - 30 = -20;
    // zero keeps the content at its start.
    m_Scrolling = Engine::MoveAnchoredTo(content, Engine::Axis::Y, std::max(target, 0.0f), 0.3f);
}

void CardManagmentScreen::OnUpdate(float time, bool isTopScreen)
{
    // Wounds mend by themselves, and slots change: the price follows.
    FindWounded();
    m_HealAll->SetUsable(!m_Wounded.empty());
    ShowIf(m_HealCost->Owner().Parent(), !m_Wounded.empty());
    ShowHealPrice(*m_HealCost, m_PlayerArmy->GetArmyHealCost(m_Wounded));
}

void CardManagmentScreen::FindWounded()
{
    m_Wounded.clear();
    // Filled is tested first, so the card of an empty slot is not read.
    for (const Engine::Ref<HeroArmyCardSlot>& slot : ArmyPanel->HeroArmy->Slots)
        if (slot->Filled && slot->FilledCard().Stack->Missing() > 0)
            m_Wounded.push_back(slot->FilledCard().Stack);
}

void CardManagmentScreen::HealAllClick()
{
    // Gathered anew, so that the stacks to be healed are those wounded at the tap and not at the
    // last update.
    FindWounded();
    const bool isHealed = m_PlayerArmy->TryToHealArmy(m_Wounded, "Card_Managment_Heal_All");
    Engine::Sounds::Play(isHealed ? "SpellCast" : "Denied");
    if (isHealed)
        ArmyPanel->FillCards();
}

void CardManagmentScreen::UnitHealClick(const ArmyStackCard& card)
{
    if (m_PlayerArmy->TryToHealUnit(card.Stack, "Card_Managment_Heal_Unit"))
        ArmyPanel->Refresh(card);
}

}
