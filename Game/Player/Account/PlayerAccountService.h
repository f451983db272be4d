#pragma once

#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IArmyAutoHeal;
class IBattleProgressService;
class IPlayerArmy;
class IPlayerVardun;
class IVardunConfiguration;
class IVardunUnitCardService;
class VardunUnitCard;
struct CardChangeArgs;
struct CombatEndedArgs;

/// Gives a new player his first cards, leads every unit card into the army, and the army in and out of its battles.
class PlayerAccountService final : public virtual Orlamet::IService,
                                   public Orlamet::IInitializable<Orlamet::IGameContext>,
                                   public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

private:
    void OnUnitCardChanged(const CardChangeArgs& change);
    void Recruit(const VardunUnitCard& card);
    void OnBattleStarted();
    void OnBattleFinished(const CombatEndedArgs& end);

    IVardunUnitCardService* m_UnitCards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
    IPlayerArmy* m_Army = nullptr;
    IPlayerVardun* m_Roster = nullptr;
    const IVardunConfiguration* m_Configuration = nullptr;
    IArmyAutoHeal* m_AutoHeal = nullptr;
};

}
