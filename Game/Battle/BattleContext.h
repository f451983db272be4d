#pragma once

#include <deque>

#include "Engine/Tasks/TaskScope.h"
#include "Game/Battle/Grid/ICellHolder.h"
#include "Game/Battle/PlayerResult.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Utilities/Random/SeedRandom.h"
#include "Packages/Utilities/Tasks/TaskHelper.h"

namespace Vardun
{

class BattleContext;
class IBattleView;
class IObstacleGenerator;
class IUnit;
class IUnitCombatEffect;
class IUnitGenerator;

/// Who plays when.
struct TurnContext
{
    int Number = 0; // 1 in the first turn
    /// Those still to play; the one now playing was taken out.
    std::vector<IUnit*> TurnQueue;
    int UnitsAlreadyPlayed = 0;
    /// The next turn as it would be now, for display.
    std::vector<IUnit*> NextTurnQueue;

    /// Somebody waits behind who has not passed himself.
    bool CanPass() const;
};

/// Something that changes the battle between two plays: a unit comes in.
class IModifyBattleAction
{
public:
    virtual ~IModifyBattleAction() = default;
    virtual Engine::Task<> Execute(BattleContext& context, IUnitGenerator* unitGenerator,
                                   IObstacleGenerator* obstacleGenerator) = 0;
};

/// What was asked of the running play.
struct ActionContext
{
    bool Pass = false;
    bool Skip = false;
    /// The player's taps count for nothing.
    bool Suppressed = false;
    std::deque<std::shared_ptr<IModifyBattleAction>> ModifyBattleActions;
};

/// The living units in the order of their coming; the turn order depends on it.
class BattleUnitsCollection
{
public:
    Engine::Event<IUnit&> OnAdded;
    Engine::Event<IUnit&> OnRemoved;

    void Add(IUnit& unit);
    void Remove(IUnit& unit);
    /// Tells nobody.
    void Clear() { m_Units.clear(); }
    bool Contains(const IUnit& unit) const;

    int Count() const { return static_cast<int>(m_Units.size()); }
    bool IsEmpty() const { return m_Units.empty(); }
    IUnit* operator[](int index) const { return m_Units[static_cast<std::size_t>(index)]; }
    auto begin() const { return m_Units.begin(); }
    auto end() const { return m_Units.end(); }
    /// To walk while units may come and go.
    const std::vector<IUnit*>& All() const { return m_Units; }

private:
    std::vector<IUnit*> m_Units;
};

/// One battle, as everybody in it sees it. It outlives the battle: whoever keeps it can still read the result.
class BattleContext
{
public:
    /// Without a view, nothing is seen; then `SkipsWaits` lets the battle run as fast as it can.
    BattleContext(CombatSetup setup, ICellHolder& grid, IBattleView* view = nullptr);

    CombatSetup Setup;
    ICellHolder& Grid;
    IBattleView& View;
    /// Empty after clean-up.
    BattleUnitsCollection Units;
    std::vector<IVardunPlayer*> Players; // kept by the set-up
    IUnit* CurrentPlayingUnit = nullptr;
    IVardunPlayer* CurrentPlayingPlayer = nullptr;
    TurnContext Turn;
    GameResult Result;
    ActionContext Action;
    std::vector<const IUnitCombatEffect*> ActiveCombatModificators; // kept by the environment
    /// The generators, the unit card service and the power calculator, for spells and abilities.
    Orlamet::ILocator* CombatLocator = nullptr;

    /// Every chance of this battle. Nothing that decides it may draw from anywhere else, and previews draw nothing.
    Orlamet::SeedRandom Random;
    bool SkipsWaits = false;

    /// Every pause of the battle:
    ///     co_await context.Delay(0.3f, token);
    /// shorter at a higher speed, nothing at all when waits are skipped.
    Engine::Wait Delay(float seconds, const Engine::CancelToken& token = {}) const
    {
        return Orlamet::DelayScaled(SkipsWaits ? 0.0f : seconds, token);
    }

    /// What nobody waits for but the end of the battle:
    ///     context.Tasks.Run(effect.OnUnitDied(context, unit));
    Engine::TaskScope Tasks;

    /// No two sides are left.
    bool GameFinished() const;
    /// The same as soon as nobody lives who could change it, though the last one may still be falling: from now on the
    /// result holds, whoever leaves.
    bool IsDecided() const;
    /// Those against whom the present player plays, in the order of their coming.
    std::vector<IUnit*> Enemies() const;
    /// Where the present player's spells begin; none without a screen.
    Engine::SceneObject* SpellOrigin() const;
    Engine::SceneObject* SpellOrigin(int playerNumber) const;
    /// Those of a side, or of the others, in the order of their coming. A stack that was just emptied is not among
    /// them.
    std::vector<IUnit*> UnitsOf(int playerNumber) const;
    std::vector<IUnit*> UnitsAgainst(int playerNumber) const;
    std::vector<IUnit*> LivingUnits() const;
    /// Throws std::out_of_range when no side has this number.
    IVardunPlayer& Player(int playerNumber) const;
};

}
