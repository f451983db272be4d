#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Clears the field, then rests until the next battle is prepared.
class CleanupCombatState final : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;
    void OnStateEnter() override;

private:
    void ClearCells();
    void ClearOldUnits(BattleContext& context);
};

}
