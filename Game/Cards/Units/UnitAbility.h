#pragma once

#include <string>

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class UnitCardAbilityType;

/// An ability of a unit or a hero, as screens show it.
struct UnitAbility
{
    int AbilityId = 0;
    const Engine::Sprite* Icon = nullptr;
    std::string Description;
    std::string Name;
    const UnitCardAbilityType* Type = nullptr;
    int UnlockLevel = 0;
    bool Locked = false;
    int Level = 0;

    /// To the player, abilities of one name are the same.
    bool operator==(const UnitAbility& other) const { return Name == other.Name; }
};

}
