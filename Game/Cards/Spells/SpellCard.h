#pragma once

#include "Game/Cards/ScriptableGameCard.h"

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

/// What a spell can do at one of its levels.
struct SpellCardStats : GameCardLevelAtributes
{
    float Value = 1.0f;
    // The second number: turns, jumps, a radius or a level, as the spell reads it.
    int DurationMin = 0;
    int DurationMax = 0;
    int ManaCost = 0;

    /// Drawn anew each time, from the shared sequence unless another is given, and below `DurationMax`. Without a
    /// choice it is `DurationMin`, and nothing is drawn.
    int Duration(Orlamet::IRandom* random = nullptr) const;
};

BOOST_DESCRIBE_STRUCT(SpellCardStats, (GameCardLevelAtributes), (Value, DurationMin, DurationMax, ManaCost))

/// A family of spells.
class SpellCardType : public GameCardType
{
public:
    bool HasAdditionalParam = false; // its cards show their second number

    std::string AdditionalParamLabel() const { return m_AdditionalParamLabel.Value(); }

private:
    Orlamet::TextReference m_AdditionalParamLabel;

    BOOST_DESCRIBE_CLASS(SpellCardType, (GameCardType), (HasAdditionalParam), (), (m_AdditionalParamLabel))
};

/// A spell as the player collects it.
class SpellCard : public GameCard<SpellCardStats>
{
public:
    std::string Element; // the tint of its icon: "fire"

    const SpellCardType* Type() const override { return dynamic_cast<const SpellCardType*>(m_CardType); }
    /// The description with the numbers of a level in its places.
    std::string GetDescription(const SpellCardStats& stats) const;

private:
    BOOST_DESCRIBE_CLASS(SpellCard, (GameCard<SpellCardStats>), (Element), (), ())
};

}
