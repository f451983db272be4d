#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Builds a battle: field, obstacles, armies, sides, the rules that hold and the record of its result. All is done when
/// it is entered.
class SetupCombatState final : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;
    void OnStateEnter() override;

private:
    void ActivateCells();
    void GenerateUnits(BattleContext& context);
    void InitPlayers(BattleContext& context);
    void CreateResult(BattleContext& context);
    void CreateCombatModificators(BattleContext& context);
};

}
