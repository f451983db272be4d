/*
 * Finds the card for a card pickup: each of the two kinds asks its own repository, and both answer
 * with the common card type.
 */
#include "Game/Map/Settings/PickableItemTypes.h"

#include "Game/Cards/Spells/SpellCardsPlayerDatabaseService.h"
#include "Game/Cards/Units/UnitCardsPlayerDatabaseService.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(PickableItem);
ENGINE_TYPE(PickableItemType);
ENGINE_TYPE(CurrencyPickableItemType);
ENGINE_TYPE(CardPickableItemType);
ENGINE_TYPE(UnitCardPickableItemType);
ENGINE_TYPE(SpellCardPickableItemType);

const ScriptableGameCard& UnitCardPickableItemType::GetCard(int cardId) const
{
    // The repository starts as null; a missing one throws here, before it is dereferenced.
    Orlamet::Guard::ThrowIfNull(m_Repository);
    return m_Repository->GetCard(cardId);
}

const ScriptableGameCard& SpellCardPickableItemType::GetCard(int cardId) const
{
    Orlamet::Guard::ThrowIfNull(m_Repository);
    return m_Repository->GetCard(cardId);
}

}
