#pragma once

#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

class BattleContext;
class Cell;
class CombatScreen;
class IUnit;
class PreFightPopup;
class VardunCardUnit;

/// Points at something in the player's turn. For as long as it does, the battle takes no tap but the one that the step
/// hands on. Without a target it is over at once.
class CombatPointingStep : public PointingStep<CombatScreen>
{
public:
    using PointingStep::PointingStep;

protected:
    /// Gives the battle the tap on the target.
    virtual void HandOn() {}

private:
    Engine::Task<> Prepare() final;
    void OnTargetMissing() final { Complete(); }
    void Press() final;
    void OnEnd() final { Suppress(false); }
    void Suppress(bool isSuppressed);

    std::weak_ptr<BattleContext> m_Battle; // its running play must not outlive the states that have begun it
};

// Cells.

class CellBaseTutorialStep : public CombatPointingStep
{
public:
    using CombatPointingStep::CombatPointingStep;

protected:
    virtual Cell* GetTarget(CombatScreen& screen) const = 0;

private:
    Engine::SceneObject* FindTarget(CombatScreen& screen) final;
    void HandOn() final;

    Cell* m_Cell = nullptr;
};

/// The farthest that the playing unit can reach in its own row. The tap shows the way there.
class SelectCellStep : public CellBaseTutorialStep
{
public:
    using CellBaseTutorialStep::CellBaseTutorialStep;

private:
    Cell* GetTarget(CombatScreen& screen) const final;
};

/// The same one again: now the unit goes.
class ConfirmCellStep final : public SelectCellStep
{
public:
    using SelectCellStep::SelectCellStep;
};

/// The second of the cells from which the first enemy can be struck, or the only one.
class SelectAttackPositionStep final : public CellBaseTutorialStep
{
public:
    using CellBaseTutorialStep::CellBaseTutorialStep;

private:
    Cell* GetTarget(CombatScreen& screen) const override;
};

// Units.

/// In its hint, {0} is the unit's name.
class UnitBasedStep : public CombatPointingStep
{
public:
    using CombatPointingStep::CombatPointingStep;

protected:
    virtual IUnit* GetTarget(BattleContext& battle) const = 0;
    /// What the window shows of it.
    virtual Engine::SceneObject& PartOf(VardunCardUnit& view) const;

    IUnit* m_Unit = nullptr;

private:
    Engine::SceneObject* FindTarget(CombatScreen& screen) final;
    std::string HintText() const final;
};

/// The one that plays.
class HighlightUnitTutorialStep : public UnitBasedStep
{
public:
    using UnitBasedStep::UnitBasedStep;

private:
    IUnit* GetTarget(BattleContext& battle) const final;
};

/// Its number.
class HighlightStackTutorialStep final : public HighlightUnitTutorialStep
{
public:
    using HighlightUnitTutorialStep::HighlightUnitTutorialStep;

private:
    Engine::SceneObject& PartOf(VardunCardUnit& view) const override;
};

/// The first enemy, who gets the tap.
class HightlighPossibleTargetStep final : public UnitBasedStep
{
public:
    using UnitBasedStep::UnitBasedStep;

private:
    IUnit* GetTarget(BattleContext& battle) const override;
    void HandOn() override;
};

// The rail and the book.

class SpellbookClickTutorialStep final : public CombatPointingStep
{
public:
    using CombatPointingStep::CombatPointingStep;

private:
    Engine::SceneObject* FindTarget(CombatScreen& screen) override;
    void HandOn() override { ClickOn(Target()); }
};

/// In the open book, the first attack spell that the hero can pay for. The pages are turned to it.
class SpellSelectTutorialClick final : public CombatPointingStep
{
public:
    using CombatPointingStep::CombatPointingStep;

private:
    Engine::SceneObject* FindTarget(CombatScreen& screen) override;
    void HandOn() override { ClickOn(Target()); }
};

class TurnOrderStep final : public CombatPointingStep
{
public:
    using CombatPointingStep::CombatPointingStep;

private:
    Engine::SceneObject* FindTarget(CombatScreen& screen) override;
};

/// Before a battle: the hero's army, or, after a tutorial's third step, how far it has healed.
class PreFightTutorialStep final : public PointingStep<PreFightPopup>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::SceneObject* FindTarget(PreFightPopup& popup) override;
};

}
