/*
 * Declares the service that holds the state of the dungeons, answers questions about them and
 * carries out their changes. Callers get const pointers to the entries, while the service changes
 * them through Find or when it loads. Loading fills the entries, so the lookups find nothing
 * before OnStart. The record is kept apart from the live data, as it holds numbers and flags but
 * no settings.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class DungeonSettingsCollection;
class IBattleProgressService;
class ICommandService;
class IMapService;
class IPlayerArmy;
class IScreenHolderLocator;
class IVardunRewardService;

/// What is saved of a `DungeonData`.
struct SavedDungeon
{
    // OnSave fills these fields by position, so their order must not change without it. The
    // defaults describe a dungeon that has not been found.
    int ID = 0;
    int State = 0; // a DungeonState, unless the record is damaged
    float UnlockArmyPower = 0.0f;
    float Progress = 0.0f;
    bool RawardWasClaimed = false;
    bool CelebrateOnFinish = false;

    BOOST_DESCRIBE_CLASS(SavedDungeon, (), (ID, State, UnlockArmyPower, Progress, RawardWasClaimed, CelebrateOnFinish),
                         (), ())
};

/// The saved record. It has an entry for every id up to the last, since the export tells classes by position.
struct DungeonsData
{
    // The least id that the record reaches; a higher id among the dungeons makes it longer.
    static constexpr int LastId = 33;

    std::vector<SavedDungeon> Data;

    BOOST_DESCRIBE_CLASS(DungeonsData, (), (Data), (), ())
};

class DungeonService final : public IDungeonService,
                             public IDungeonEvents,
                             public Orlamet::PersistentObjectBase<DungeonsData>,
                             public Orlamet::IInitializable<Orlamet::IGameContext>,
                             public Orlamet::IStarteable
{
public:
    // Keeps a reference, so the collection must outlive the service.
    explicit DungeonService(const DungeonSettingsCollection& settings) : m_Settings(settings) {}

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    // Gives -1 while no dungeon is being visited.
    int CurrentDungeon() const override { return m_CurrentDungeon; }
    const DungeonData* DungeonAtStake() const override;
    const DungeonData* GetDungeon(int id) const override;
    std::vector<const DungeonData*> GetDungeons(DungeonClass dungeonClass) const override;
    const DungeonSettings* GetSettings(int id) const override;
    bool IsFinished(int id) const override;
    bool IsActive() const override;

    void SetDungeonAccessible(int id) override;
    void GrantDungeonsOf(int mapId) override;
    bool UnlockDungeon(int id) override;
    void EnterDungeon(int id) override;
    void DungeonFinished(int id) override;
    void RewardWasClaimed(int id) override;
    void CelebrationDone(int id) override;

    const VardunRewardChest* TryGetRewardChest(int id) const override;
    RewardAmounts GetRewards(int id) const override;
    RewardPreviews GetRewardPreview(int id) const override;

    // Names the saved record; under another key the progress saved so far would not be found.
    std::string Key() const override { return "Dungeon_Data"; }
    void OnLoadSuccessful(DungeonsData record) override;
    // A failed load takes the same path with an empty record, so the entries exist either way and
    // start as Inaccessible.
    void OnLoadUnSuccessful() override { OnLoadSuccessful({}); }
    std::optional<DungeonsData> OnSave() override;

private:
    // Takes the const off the result of the shared lookup. That is allowed because the entries
    // themselves are not const and this method needs a service that is not const either. Null for
    // an unknown id, as with GetDungeon.
    DungeonData* Find(int id) { return const_cast<DungeonData*>(GetDungeon(id)); }
    /// None for a map that is no dungeon's.
    const DungeonData* FindByMap(int mapId) const;
    Engine::Task<> Visit(const DungeonData& dungeon);
    // Does no harm when no dungeon is current, which Visit relies on when it enters the first one.
    void EndVisit();
    void ProcessUnclaimedRewards();
    void HandleMapExit(int fromMap, int toMap, bool firstCross);
    void OnMapProgressChanged(int mapId);

    const DungeonSettingsCollection& m_Settings;
    IMapService* m_MapService = nullptr;
    IPlayerArmy* m_PlayerArmy = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
    ICommandService* m_CommandService = nullptr;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    // Sorted by id, which OnSave needs to find the highest. Pointers to entries stay valid while
    // others are added, but not once a load clears the map.
    std::map<int, DungeonData> m_Dungeons;
    int m_CurrentDungeon = -1;
    int m_Visits = 0; // only the latest one may end
};

}
