#pragma once

#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

class IPowerCalculatorService;

/// What the computer's brains have in common. They think anew for every play.
class BaseAiPlayerBrain : public IPlayerBrain
{
public:
    int PlayerNumber;

    /// Not while a unit moves, strikes or a spell is cast.
    bool CanBeStopped() const override { return !m_ActionInProgress; }
    void SetPlayer(int playerNumber) override { PlayerNumber = playerNumber; }
    void InitializeBattle(BattleContext& context) override {}
    void DeInitializeBattle(BattleContext& context) override {}
    void OnUpdate() override {}

protected:
    BaseAiPlayerBrain(const IPowerCalculatorService* powerCalculator, int playerNumber)
        : PlayerNumber(playerNumber), m_PowerCalculator(powerCalculator)
    {
    }

    /// The one whose play it is; none when that is not one of this side's, or was killed by its own hero's spell.
    IUnit* SetupPlayingUnit(BattleContext& context) const;
    /// Cells worth going to, the best first: those from which an enemy can be attacked, the near ones first; then those
    /// that lead to the nearest one of these. Distances count, not ways. `reduceDistance`: so many cells stay unused.
    std::vector<Cell*> GetPotentialMoveDestinations(BattleContext& context, IUnit& unit, int reduceDistance) const;
    /// To the first one whose way is short enough; if there is none, the unit stays.
    Engine::Task<> MoveToDestination(BattleContext& context, IUnit& unit, const std::vector<Cell*>& destinations,
                                     Engine::CancelToken token);

    /// While it lives, the brain is in the middle of something.
    class Action
    {
    public:
        explicit Action(BaseAiPlayerBrain& brain) : m_Brain(brain) { brain.m_ActionInProgress = true; }
        Action(const Action&) = delete;
        ~Action() { m_Brain.m_ActionInProgress = false; }

    private:
        BaseAiPlayerBrain& m_Brain;
    };

    bool m_ActionInProgress = false;
    const IPowerCalculatorService* m_PowerCalculator;
};

}
