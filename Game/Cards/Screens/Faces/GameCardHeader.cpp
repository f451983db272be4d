/*
 * Fills the face of a card of any kind. ShowOwned takes the player's state and hands it to Show,
 * which writes the texts, has ShowPicture choose the ground and the picture, and ends with the
 * rarity. Kinds are told apart by dynamic casts.
 */
#include "Game/Cards/Screens/Faces/GameCardHeader.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Faces/RarityBasedComponents.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Cards/Units/VardunUnitCard.h"

ENGINE_TYPE(Vardun::GameCardHeader);

namespace Vardun
{

namespace
{

/// The card as designers made it, whether it is owned or not.
const IGameCard& DefinitionOf(const IGameCard& card)
{
    // ShowPicture casts to Hero, UnitCard and SpellCard, so a card that wraps one of these must be
    // unwrapped first.
    if (const auto* unit = dynamic_cast<const VardunUnitCard*>(&card))
        return unit->Card();
    if (const auto* spell = dynamic_cast<const VardunSpellCard*>(&card))
        return spell->Card();
    if (const auto* hero = dynamic_cast<const CardsPlayerHero*>(&card))
        return *hero->Hero();
    return card;
}

}

void GameCardHeader::Show(const IGameCard& card, const GameCardDynamicStats* stats)
{
    const GameCardType* type = card.Type();
    WriteOn(Caption, card.Name());
    WriteOn(Type, type ? type->Name() : "");
    if (TypeIcon)
    {
        TypeIcon->SetPicture(type ? type->Icon : nullptr);
        // Reading the picture back covers both a missing type and a type without an icon.
        TypeIcon->Owner().Parent()->SetActive(TypeIcon->Picture() != nullptr);
    }
    ShowPicture(DefinitionOf(card));
    if (stats)
    {
        WriteOn(CardLevel, stats->Level);
        WriteOn(CardCount, stats->Count);
    }
    RarityComponents->SetCardRarity(card.Rarity());
}

void GameCardHeader::ShowOwned(const IConcreteCard& card)
{
    const GameCardDynamicStats stats = card.CurrentState();
    Show(card, &stats);
}

void GameCardHeader::ShowPicture(const IGameCard& card)
{
    const auto* hero = dynamic_cast<const Hero*>(&card);
    const auto* unit = dynamic_cast<const UnitCard*>(&card);
    const auto* spell = dynamic_cast<const SpellCard*>(&card);

    // Only heroes and units have a faction. Spells, and units or heroes without one, get the spell
    // ground.
    const Fraction* faction = hero ? hero->Fraction : unit ? unit->Fraction : nullptr;
    PaintOn(Field, faction ? faction->Art("cards/field") : Engine::Sprite::Load("cards/field-spell"));

    // Bust and icon exclude each other. A hero on a face without a bust falls back to the icon.
    const bool hasBust = hero && Bust;
    ShowIf(Bust, hasBust);
    ShowIf(UnitIcon, !hasBust);
    if (hasBust)
        Bust->SetPicture(hero->CardPicture);
    else if (UnitIcon)
    {
        UnitIcon->SetPicture(card.Icon());
        // Only a spell that names an element gets its own inlay.
        UnitIcon->SetInlay(spell && !spell->Element.empty() ? spell->Element : "ivory");
    }
}

}
