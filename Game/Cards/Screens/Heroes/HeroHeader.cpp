/*
 * Writes a hero's person, level, mana, rank and rarity into whatever parts the header has. Both
 * forms of SetHero share ShowPerson, and the one for a hero without an owner writes level 1. The
 * variant with a faction runs the common part first and then adds its own texts. Mana is put into
 * words in one place, so that it reads the same on headers, cards and panels.
 */
#include "Game/Cards/Screens/Heroes/HeroHeader.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/Faces/RarityBasedComponents.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroHeader);
ENGINE_TYPE(Vardun::FractionHeroHeader);
ENGINE_TYPE(Vardun::HeroMana);

namespace Vardun
{

void HeroHeader::SetHero(const IPlayerHero& hero)
{
    if (hero.Hero())
        ShowPerson(*hero.Hero());
    WriteOn(LevelText, hero.Level());
    WriteOn(ManaText, HeroMana::TextOf(hero));
    WriteOn(RankText, hero.Rank());
    // Rarity belongs to cards only. A hero who is no card passes null, so the rarity of the one
    // shown before does not stay.
    const auto* card = dynamic_cast<const IConcreteCard*>(&hero);
    if (RarityComponents)
        RarityComponents->SetCardRarity(card ? card->Rarity() : nullptr);
}

void HeroHeader::SetHero(const Hero& hero)
{
    ShowPerson(hero);
    WriteOn(LevelText, 1);
    if (RarityComponents)
        RarityComponents->SetCardRarity(hero.Rarity());
}

void HeroHeader::ShowPerson(const Hero& hero)
{
    // Bust and field have to be of the same cut, so m_IsCard decides both.
    const Engine::Sprite* bust = m_IsCard ? hero.CardPicture : hero.Icon();
    PaintOn(Icon, bust);
    ShowIf(Icon, bust != nullptr);
    if (hero.Fraction)
        PaintOn(Field, hero.Fraction->Art(m_IsCard ? "cards/field" : "hero-field"));
    WriteOn(NameText, hero.Name());
}

void FractionHeroHeader::SetHero(const IPlayerHero& hero)
{
    // Must name the base class: a plain call would come back to this override without end.
    HeroHeader::SetHero(hero);
    const Fraction* faction = hero.Hero() ? hero.Hero()->Fraction : nullptr;
    PaintOn(FractionIcon, faction ? faction->Icon : nullptr);
    WriteOn(FractionName, faction ? faction->Name() : "");
    WriteOn(Description, hero.Hero() ? hero.Hero()->Description() : "");
}

std::string HeroMana::TextOf(const IPlayerHero& hero)
{
    return StatText(hero.Properties()[HeroPropertyType::MaxMana]);
}

void HeroMana::SetMana(const IPlayerHero& hero)
{
    ManaCount->SetText(TextOf(hero));
}

}
