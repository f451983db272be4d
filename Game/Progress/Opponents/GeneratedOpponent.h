#pragma once

#include <memory>
#include <string>

namespace Vardun
{

class CardsPlayerHero;
class IPlayerBrain;

/// Somebody to fight, made for one battle.
struct GeneratedOpponent
{
    std::shared_ptr<CardsPlayerHero> OpponentHero; // with his army and his spells
    bool ShowHero = true;
    std::shared_ptr<IPlayerBrain> PlayingBrain; // may be none
    float ArmyPower = 0.0f;
    std::string Type; // the name of his archetype
};

}
