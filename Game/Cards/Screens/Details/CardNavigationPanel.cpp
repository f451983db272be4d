/*
 * Walks an index through a list of cards for two buttons. SetNavigation sets the position; a click
 * goes through Step, which moves the index, tells the listeners of OnNavigation and refreshes the
 * buttons.
 */
#include "Game/Cards/Screens/Details/CardNavigationPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::CardNavigationPanel);

namespace Vardun
{

void CardNavigationPanel::Created()
{
    ForwardButton->OnClick.Add(this, &CardNavigationPanel::ForwardClick);
    BackwardButton->OnClick.Add(this, &CardNavigationPanel::BackwardsClick);
}

void CardNavigationPanel::SetNavigation(int index, int cardsCount, CardDetailType type)
{
    m_DetailIndex = index;
    m_ItemCount = cardsCount;
    m_SelectedType = type;
    RefreshButtons();
}

void CardNavigationPanel::DisableNavigation()
{
    ShowIf(ForwardButton, false);
    ShowIf(BackwardButton, false);
}

void CardNavigationPanel::Step(int way)
{
    const int next = m_DetailIndex + way;
    // At either end a click changes nothing and sends no event.
    if (next < 0 || next >= m_ItemCount)
        return;
    m_DetailIndex = next;
    OnNavigation({m_SelectedType, way > 0, next});
    RefreshButtons();
}

void CardNavigationPanel::RefreshButtons()
{
    ShowIf(BackwardButton, m_DetailIndex > 0);
    // In a list of one card, 0 < 0 fails and both buttons are hidden.
    ShowIf(ForwardButton, m_DetailIndex >= 0 && m_DetailIndex < m_ItemCount - 1);
}

}
