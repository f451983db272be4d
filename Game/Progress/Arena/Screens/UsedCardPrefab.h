#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Cards/CardMessages.h"
#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Icon;
class Image;
class Label;
class Sprite;
}

namespace Vardun
{

class Fraction;
class Hero;
class SpellCard;
class UnitCard;

/// As much of a card as a small picture needs.
struct Card
{
    std::string Name;
    const Engine::Sprite* Icon = nullptr; // of a hero, the bust on his card
    Engine::Colour Color{0.0f, 0.0f, 0.0f, 0.0f};
    CardType Type = CardType::Unit;
    const Vardun::Fraction* Fraction = nullptr; // none for a spell

    static Card Of(const UnitCard& unit);
    static Card Of(const SpellCard& spell);
    static Card Of(const Hero& hero);
};

/// A card in a small square frame, with its name below.
class UsedCardPrefab final : public Engine::Component
{
public:
    /// A colour of four zeros gives the template's own back.
    void SetCard(const std::string& name, const Engine::Sprite* icon, const Engine::Colour& colour);
    /// On the field of its faction.
    void SetCard(const Card& card);

private:
    // One of the two: icons are inlaid, busts are painted.
    Engine::Ref<Engine::Icon> CardGraphic;
    Engine::Ref<Engine::Image> m_Bust;
    Engine::Ref<Engine::Label> CardName;
    std::vector<Orlamet::ColoredObject> ColorObjects;
    Engine::Ref<Engine::Image> m_Field;
    Engine::Ref<Engine::SceneObject> m_Filled; // off until there is a card

    BOOST_DESCRIBE_CLASS(UsedCardPrefab, (Engine::Component), (), (),
                         (CardGraphic, m_Bust, CardName, ColorObjects, m_Field, m_Filled))
};

/// The cards that an arena unlocks.
class UnlocksPanel final : public Orlamet::GenericItemPanel<Card, UsedCardPrefab>
{
    using Panel = Orlamet::GenericItemPanel<Card, UsedCardPrefab>;

    UsedCardPrefab& Instantiete(const Card& card) override;
    using Panel::SetupPrefab;
    void SetupPrefab(const Card& card, UsedCardPrefab& view) override { view.SetCard(card); }

    Engine::Ref<UsedCardPrefab> SpellPrefab;
    Engine::Ref<UsedCardPrefab> HeroPrefab;

    BOOST_DESCRIBE_CLASS(UnlocksPanel, (Panel), (), (), (SpellPrefab, HeroPrefab))
};

}
