#pragma once

#include <string>

#include "Engine/Events/Event.h"
#include "Engine/Numbers/Colour.h"
#include "Game/Battle/Grid/CellPaths.h"
#include "Game/Battle/Units/Attacks/AttackResult.h"

namespace Vardun
{

class IUnit;

/// A hit.
struct AttackEventArgs
{
    IUnit* Attacker; // none for spells and effects
    IUnit* Defender;
    const AttackResult& Damage;
};

struct UnitDiedEventArgs
{
    const AttackResult& Damage;
};

struct MovementEventArgs
{
    Cell* OriginCell;
    Cell* DestinationCell;
    const CellPath& Path;
    bool StillMoving; // a cell on the way
};

/// A few words that rise above a unit.
struct UnitCombatEffectEventArgs
{
    IUnit* Target;
    std::string Caption;
    Engine::Colour Color;
};

struct TargetPreviewArgs
{
    IUnit* Target;
    AttackPrewiev Preview;
};

/// What a unit tells. The first argument is the unit itself.
struct IUnitEvents
{
    Engine::Event<IUnit&> UnitClicked;
    Engine::Event<IUnit&, const AttackEventArgs&> UnitHit;
    Engine::Event<IUnit&, const UnitDiedEventArgs&> UnitDestroyed;
    Engine::Event<IUnit&, const MovementEventArgs&> UnitMoved;
    Engine::Event<IUnit&, const TargetPreviewArgs&> UnitTargeted;
    Engine::Event<IUnit&, const UnitCombatEffectEventArgs&> CombatEffectTriggered;
    Engine::Event<IUnit&> UnitUnTargeted;
    Engine::Event<IUnit&> UnitFinished;
};

}
