#pragma once

#include "Game/Cards/Screens/Lists/CardBasePrefab.h"
#include "Game/Cards/Spells/VardunSpellCard.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

/// A spell card of the player's, with its mana cost.
class HeroSpellCardPrefab final : public CardBasePrefab<VardunSpellCard>
{
public:
    void SetSpellCard(CardPtr card);

private:
    Engine::Ref<Engine::Label> ManaCost;

    BOOST_DESCRIBE_CLASS(HeroSpellCardPrefab, (CardBasePrefab), (), (), (ManaCost))
};

}
