/*
 * Builds one face per card under a shared parent and keeps the faces for later refreshes. The
 * overload with an id sorts them at once, while the one with a rarity writes a caption and leaves
 * the given order. Refresh redraws matching faces and then sorts, whichever way the block was
 * filled.
 */
#include "Game/Cards/Screens/Lists/UnitTierCardsPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/Faces/ConcreteCardPrefab.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::UnitTierCardsPanel);

namespace Vardun
{

float UnitTierCardsPanel::GetHeight() const
{
    return Parent->Size().y;
}

void UnitTierCardsPanel::Initialise(const ConcreteCards& cards, int id)
{
    m_TierId = id;
    AddFaces(cards);
    OrderFaces();
}

void UnitTierCardsPanel::Initialise(const ConcreteCards& cards, const GameCardRarity& rarity)
{
    m_TierId = rarity.Value;
    WriteOn(Caption, rarity.Asset::Name());
    AddFaces(cards);
}

void UnitTierCardsPanel::Refresh(const ConcreteCards& cards)
{
    for (const auto& card : cards)
    {
        // Matched by id; a card without a face is skipped, not added.
        const auto face = std::ranges::find(m_Faces, card->Id(), &ConcreteCardPrefab::CardId);
        if (face != m_Faces.end())
            (*face)->SetCard(card, card->CurrentState().Count > 0);
    }
    OrderFaces();
}

void UnitTierCardsPanel::AddFaces(const ConcreteCards& cards)
{
    for (const auto& card : cards)
    {
        ConcreteCardPrefab& face = Engine::MakeCopy(*CardPrefab, &Parent->Owner());
        face.SetCard(card, card->CurrentState().Count > 0);
        face.OnUnitClick.Add(this, [this](ConcreteCardPrefab& clicked) { OnUnitClick(clicked); });
        m_Faces.push_back(&face);
    }
}

void UnitTierCardsPanel::OrderFaces()
{
    std::ranges::stable_sort(m_Faces, {}, [](const Engine::Ref<ConcreteCardPrefab>& face) {
        // The negated count puts large counts first in an ascending sort. Count and rarity pairs
        // (0, 1), (3, 2), (3, 1) become (3, 1), (3, 2), (0, 1).
        return std::pair(-face->Card()->CurrentState().Count, face->Card()->Rarity()->Value);
    });
    for (int i = 0; i < std::ssize(m_Faces); i++)
        m_Faces[i]->Owner().SetIndex(i);
    // Follows the loop, which hands out indices from 0 to the faces.
    Background->ToBack();
}

}
