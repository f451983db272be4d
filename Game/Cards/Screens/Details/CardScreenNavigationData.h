#pragma once

#include <memory>
#include <variant>

#include "Engine/Objects/Ref.h"
#include "Game/Cards/Units/VardunUnitCard.h"

namespace Vardun
{

class IPlayerHero;
class SpellCard;
class VardunSpellCard;

/// An entry of a list that a popup walks through, or none.
using ListedCard = std::variant<std::monostate, ArmyStackCard, std::shared_ptr<VardunSpellCard>, const SpellCard*,
                                std::shared_ptr<IPlayerHero>>;

/// The list that a popup was opened from.
class INavigationIndexChangedHandler
{
public:
    virtual ~INavigationIndexChangedHandler() = default;

    virtual ListedCard OnIndexChanged(int index) = 0;
};

/// Where the card of a popup stands in its list.
struct CardScreenNavigationData
{
    bool SetNavigation = false; // whether the popup offers its neighbours
    int CardIndex = 0;
    int CardsCount = 0;
    Engine::Ref<INavigationIndexChangedHandler> NavigationListener;
};

}
