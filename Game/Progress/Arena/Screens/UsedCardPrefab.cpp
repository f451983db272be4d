/*
 * Draws small cards, among them those that an arena unlocks. Card::Of reduces units, spells and
 * heroes to one common Card; UnlocksPanel picks a template by its type, and UsedCardPrefab fills
 * the view from it.
 */
#include "Game/Progress/Arena/Screens/UsedCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Units/UnitCard.h"

namespace Vardun
{

ENGINE_TYPE(UsedCardPrefab);
ENGINE_TYPE(UnlocksPanel);

Card Card::Of(const UnitCard& unit)
{
    return {unit.Name(), unit.Icon(), unit.Rarity()->Color, CardType::Unit, unit.Fraction};
}

Card Card::Of(const SpellCard& spell)
{
    // The faction is left out and stays null, so SetCard does not touch the field's picture.
    return {spell.Name(), spell.Icon(), spell.Rarity()->Color, CardType::Spell};
}

Card Card::Of(const Hero& hero)
{
    return {hero.Name(), hero.CardPicture, hero.Rarity()->Color, CardType::Hero, hero.Fraction};
}

void UsedCardPrefab::SetCard(const std::string& name, const Engine::Sprite* icon, const Engine::Colour& colour)
{
    m_Filled->SetActive(true);
    if (m_Bust)
        m_Bust->SetPicture(icon);
    else
        CardGraphic->SetPicture(icon);
    CardName->SetText(name);
    for (Orlamet::ColoredObject& object : ColorObjects)
        if (colour == Card().Color)
            object.RestoreColor();
        else
            object.SetColor(colour);
}

void UsedCardPrefab::SetCard(const Card& card)
{
    SetCard(card.Name, card.Icon, card.Color);
    if (card.Fraction)
        m_Field->SetPicture(card.Fraction->Art("cards/field"));
}

UsedCardPrefab& UnlocksPanel::Instantiete(const Card& card)
{
    // Units use the panel's own template, while spells and heroes are copied from prefabs of their
    // own. Such a copy goes into PanelContent if there is one, otherwise under the panel itself.
    if (card.Type == CardType::Unit)
        return MakeInstance();
    return Engine::MakeCopy(card.Type == CardType::Spell ? *SpellPrefab : *HeroPrefab,
                            PanelContent ? PanelContent.Get() : &Owner());
}

}
