#pragma once

#include "Game/Player/PlayerRecords.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class PlayerArmyService;
class PlayerDetailsService;
class PlayerVardunService;

/// Splits the first version's one record of the player into those of heroes, army and account, before any of them is
/// loaded. Its own record is empty, and only marks that this is done.
class PlayerDataService final
    : public Orlamet::PersistentObjectBase<PlayerAccountDetailsData>,
      public Orlamet::IMigrationPersistentDataObject<PlayerAccountDetailsData, PlayerDetailsDataV1>,
      public virtual Orlamet::IService,
      public Orlamet::IInitializable<Orlamet::IGameContext>,
      public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    int Priority() const override { return 2; }
    void OnStart() override { Load(); }

    std::string Key() const override { return "Player_Army_DetailsV2"; }
    std::string MigrationKey() const override { return "Player_Army_Details"; }
    void OnMigratedLoaded(PlayerDetailsDataV1 old) override;
    void OnLoadSuccessful(PlayerAccountDetailsData) override {}
    void OnLoadUnSuccessful() override {}
    std::optional<PlayerAccountDetailsData> OnSave() override { return PlayerAccountDetailsData(); }

private:
    PlayerVardunService* m_Roster = nullptr;
    PlayerArmyService* m_Army = nullptr;
    PlayerDetailsService* m_Account = nullptr;
};

}
