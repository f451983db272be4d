#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class BattleContext;
class DynamicHeroSpell;
class IUnit;
class IVardunPlayer;
struct AttackEventArgs;
struct CombatSetup;
struct UnitCombatEffectEventArgs;

/// How a battle is driven.
class ICombatController : public virtual Orlamet::IService
{
public:
    virtual bool CombatRunning() const = 0;
    /// The running battle or the last one; none before the first.
    virtual std::shared_ptr<BattleContext> Context() const = 0;
    /// Sets everything up; over when it returns. A battle that still runs is dropped where it stands: leave it with
    /// `CancelCombat` to hear of its end, which is then announced at once.
    virtual void PrepareCombat(CombatSetup setup) = 0;
    virtual void StartCombat() = 0;
    /// Nobody wins, whatever the last blow still does. One that is decided ends by itself, and its result holds.
    virtual void CancelCombat() = 0;
};

struct UnitPassedParams
{
    IUnit* Unit;
    int Index; // in the row of this turn, those who have played included
};

struct HeroSpellCastArgs
{
    IVardunPlayer* Hero;
    const DynamicHeroSpell* Spell;
};

/// What a battle tells.
class ICombatEvents : public virtual Orlamet::IService
{
public:
    Engine::Event<> TurnEnded;
    Engine::Event<> TurnStarted;
    Engine::Event<IUnit&> UnitChanged; // another one plays
    Engine::Event<IUnit&> UnitDied;
    Engine::Event<IUnit&> UnitSummoned; // also at the beginning
    Engine::Event<const AttackEventArgs&> UnitAttacked;
    Engine::Event<const UnitCombatEffectEventArgs&> UnitBuffed;
    Engine::Event<const UnitPassedParams&> UnitPassed;
    Engine::Event<IUnit&> UnitSkipped;
    Engine::Event<const HeroSpellCastArgs&> SpellCast;
};

}
