#pragma once

#include "Game/Tutorials/Runner/TutorialStep.h"

namespace Vardun
{

class CombatScreen;
class IUnit;

/// Lets the battle go on until some moment. When the battle is over before that, the tutorial is given up.
class CombatWaitStep : public AsyncTutorialStep<CombatScreen>
{
protected:
    virtual bool HasCome(const CombatScreen& screen) const = 0;
    /// Otherwise the overlay stays in the player's way.
    virtual bool LetsPlayerAct() const { return true; }

    /// The last one whose turn has begun since the step did; none before.
    const IUnit* m_Playing = nullptr;

private:
    Engine::Task<> OnStartAsync() final;
    void OnEnd() final;
    void OnUnitChanged(IUnit& unit) { m_Playing = &unit; }
    void OnTargetClick(const glm::vec3&) final {}
};

/// Until the next time that one of the player's units waits for his orders, with no popup in between.
class WaitForPlayerTurn : public CombatWaitStep
{
protected:
    bool HasCome(const CombatScreen& screen) const override;
};

/// The same for one that shoots.
class WaitForArcherTurn final : public WaitForPlayerTurn
{
    bool HasCome(const CombatScreen& screen) const override;
};

/// The same for one that can strike the first enemy: high morale may bring a turn before that has come near.
class WaitForTargetInReach final : public WaitForPlayerTurn
{
    bool HasCome(const CombatScreen& screen) const override;
};

/// Until anybody's turn.
class WaitToStartCombat final : public CombatWaitStep
{
    bool HasCome(const CombatScreen&) const override { return m_Playing != nullptr; }
    bool LetsPlayerAct() const override { return false; }
};

/// Until the player has won: a lost battle is no lesson learnt.
class WaitForCombatFinish final : public CombatWaitStep
{
    bool HasCome(const CombatScreen& screen) const override;
};

}
