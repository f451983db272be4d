#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Calls up the next living unit.
class SelectPlayingUnitCombatState final : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;
    void OnStateEnter() override;
};

}
