#pragma once

#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class IBattleGroundService;
class IScreenHolderLocator;
struct BattleStatistics;
struct CombatSetup;

class BattleService final : public IBattleService, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    Engine::Task<> ArenaCombat() override;

private:
    Engine::Task<BattleStatistics> StartCombat(CombatSetup setup) const;
    /// Whether the player wants to fight again.
    Engine::Task<bool> CloseCombatAndShowResult(BattleStatistics statistics) const;

    IScreenHolderLocator* m_ScreenHolder = nullptr;
    IBattleGroundService* m_BattleGround = nullptr;
    bool m_IsFighting = false;
};

}
