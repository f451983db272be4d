#pragma once

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Engine/Types/Type.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

/// One grade of rarity.
class GameCardRarity : public Engine::Asset
{
public:
    Orlamet::TextReference Label;
    int Value = 0;
    Engine::Colour Color;

    std::string Name() const { return Label.Value(); }
    /// What the player reads for a level of such a card. Rarer cards begin higher, so that those of one level are about
    /// as far along.
    int ShownLevel(int level) const { return Value + level - 1; }

private:
    BOOST_DESCRIBE_CLASS(GameCardRarity, (Engine::Asset), (Label, Value, Color), (), ())
};

class GameCardType : public Engine::Asset
{
public:
    Orlamet::TextReference Label;
    const Engine::Sprite* Icon = nullptr;

    virtual std::string Name() const { return Label.Value(); }

private:
    BOOST_DESCRIBE_CLASS(GameCardType, (Engine::Asset), (Label, Icon), (), ())
};

/// What every card shows.
class IGameCard
{
public:
    virtual ~IGameCard() = default;

    /// Within its family: a unit and a spell may have the same.
    virtual int Id() const = 0;
    virtual std::string Name() const = 0;
    virtual std::string Description() const = 0;
    virtual const Engine::Sprite* Icon() const = 0;
    virtual const GameCardType* Type() const = 0;
    virtual const GameCardRarity* Rarity() const = 0;
};

/// A card as designers made it.
class ScriptableGameCard : public Engine::Asset, public IGameCard
{
public:
    int Id() const override { return m_Id; }
    std::string Name() const override { return m_CardName.Value(); }
    std::string Description() const override { return m_Description.Value(); }
    const Engine::Sprite* Icon() const override { return m_Icon; }
    const GameCardType* Type() const override { return m_CardType; }
    const GameCardRarity* Rarity() const override { return m_Rarity; }

    static constexpr Engine::StoredName FormerNames[] = {
        {"m_Id", "id"},     {"m_Rarity", "rarity"},           {"m_CardName", "name"},
        {"m_Icon", "icon"}, {"m_Description", "description"}, {"m_CardType", "cardType"}};

protected:
    int m_Id = 0;
    const GameCardRarity* m_Rarity = nullptr;
    Orlamet::TextReference m_CardName;
    const Engine::Sprite* m_Icon = nullptr;
    Orlamet::TextReference m_Description;
    const GameCardType* m_CardType = nullptr;

    BOOST_DESCRIBE_CLASS(ScriptableGameCard, (Engine::Asset), (),
                         (m_Id, m_Rarity, m_CardName, m_Icon, m_Description, m_CardType), ())
};

/// What a card has at one of its levels.
struct GameCardLevelAtributes
{
    int Level = 1;
};

BOOST_DESCRIBE_STRUCT(GameCardLevelAtributes, (), (Level))

/// A card with a record for each level, the first one for level 1.
template <class TAttributes>
class GameCard : public ScriptableGameCard
{
public:
    std::vector<TAttributes> CardLevelAttributes;

    int Levels() const { return static_cast<int>(CardLevelAttributes.size()); }
    /// The nearest there is. Throws std::out_of_range when the card has none at all.
    const TAttributes& GetCardAttributes(int level) const
    {
        return CardLevelAttributes.at(static_cast<std::size_t>(std::max(std::min(level, Levels()), 1) - 1));
    }

private:
    BOOST_DESCRIBE_CLASS(GameCard, (ScriptableGameCard), (CardLevelAttributes), (), ())
};

}
