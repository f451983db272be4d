/*
 * Keeps the player's progress through the dungeons, from discovery through payment and victory to
 * the reward. The entries in m_Dungeons are built from the settings and the saved record when the
 * service starts, and the methods that change them save afterwards. Map messages drive part of
 * this: crossing a map for the first time grants its dungeons, and progress on a dungeon's map is
 * copied to its entry. Visits run as coroutines beside all this and share m_CurrentDungeon and
 * m_Visits, which tell whose end counts.
 */
#include "Game/Map/Dungeons/DungeonService.h"

#include "Game/Core/ChannelId.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(SavedDungeon);
ENGINE_TYPE(DungeonsData);

namespace
{

// Brings a damaged record back into range. The highest state is 3, so a saved 7 becomes
// Inaccessible; a progress of 1.4 becomes 1, and a negative army power 0. The settings are not
// part of the record and are bound by the caller.
DungeonData Restored(const SavedDungeon& saved)
{
    const bool isKnownState = saved.State >= 0 && saved.State <= static_cast<int>(DungeonState::Finished);
    return {.ID = saved.ID,
            .State = isKnownState ? static_cast<DungeonState>(saved.State) : DungeonState::Inaccessible,
            .UnlockArmyPower = std::max(saved.UnlockArmyPower, 0.0f),
            .Progress = std::clamp(saved.Progress, 0.0f, 1.0f),
            .RawardWasClaimed = saved.RawardWasClaimed,
            .CelebrateOnFinish = saved.CelebrateOnFinish};
}

}

void DungeonService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    Orlamet::Require(context.ServiceLocator(), m_MapService, m_PlayerArmy, m_RewardService, m_BattleProgress,
                     m_CommandService, m_ScreenHolderLocator);
    Orlamet::Messages::Subscribe(ChannelId::Map::MAP_CROSSED, this, &DungeonService::HandleMapExit);
    Orlamet::Messages::Subscribe(ChannelId::Map::MAP_PROGRESS_CHANGED, this, &DungeonService::OnMapProgressChanged);
}

void DungeonService::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::Map::MAP_CROSSED, this, &DungeonService::HandleMapExit);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::MAP_PROGRESS_CHANGED, this, &DungeonService::OnMapProgressChanged);
}

void DungeonService::OnStart()
{
    // Loading comes first, because the entries do not exist before it and there would be nothing
    // to claim.
    Load();
    ProcessUnclaimedRewards();
}

void DungeonService::ProcessUnclaimedRewards()
{
    // DungeonFinished saves the victory before it claims the reward. If the game stops between the
    // two, the entry is finished but unclaimed, and the claim is made up for here.
    for (const auto& [id, dungeon] : m_Dungeons)
        if (IsFinished(id) && !dungeon.RawardWasClaimed)
            m_CommandService->ClaimDungeonReward(id, false);
}

const DungeonData* DungeonService::DungeonAtStake() const
{
    const DungeonData* dungeon = FindByMap(m_MapService->LoadedMapId());
    // A dungeon already won is no longer at stake, even while its map is loaded.
    return dungeon && dungeon->State == DungeonState::Unlocked ? dungeon : nullptr;
}

const DungeonData* DungeonService::GetDungeon(int id) const
{
    const auto found = m_Dungeons.find(id);
    return found == m_Dungeons.end() ? nullptr : &found->second;
}

const DungeonData* DungeonService::FindByMap(int mapId) const
{
    // Settings without a map are passed over, and the first dungeon that uses the map is the
    // answer.
    for (const DungeonSettings* settings : m_Settings.AllDungeons())
        if (settings->DungeonMap && settings->DungeonMap->Id == mapId)
            return GetDungeon(settings->Id);
    return nullptr;
}

std::vector<const DungeonData*> DungeonService::GetDungeons(DungeonClass dungeonClass) const
{
    // The result follows the order of the settings. Its pointers lead into m_Dungeons, so they
    // must not be kept across a load, which clears it.
    std::vector<const DungeonData*> dungeons;
    for (const DungeonSettings* settings : m_Settings.AllDungeons())
        if (const DungeonData* dungeon = GetDungeon(settings->Id); dungeon && settings->DungeonClass == dungeonClass)
            dungeons.push_back(dungeon);
    return dungeons;
}

const DungeonSettings* DungeonService::GetSettings(int id) const
{
    return m_Settings.TryGet(id);
}

bool DungeonService::IsFinished(int id) const
{
    const DungeonData* dungeon = GetDungeon(id);
    return dungeon && dungeon->State == DungeonState::Finished;
}

bool DungeonService::IsActive() const
{
    return std::ranges::any_of(m_Dungeons,
                               [](const auto& entry) { return entry.second.State != DungeonState::Inaccessible; });
}

void DungeonService::SetDungeonAccessible(int id)
{
    DungeonData* dungeon = Find(id);
    // Acts just on the first discovery; a repeated call neither sets a dungeon back nor publishes
    // the message again.
    if (!dungeon || dungeon->State != DungeonState::Inaccessible)
        return;
    dungeon->State = DungeonState::Locked;
    Save();
    Orlamet::Messages::Publish(ChannelId::Dungeons::DUNGEON_DISCOVERED, id);
}

bool DungeonService::UnlockDungeon(int id)
{
    DungeonData* dungeon = Find(id);
    // The payment is the last condition on purpose: an unknown dungeon or one that is not Locked
    // returns before any currency is taken.
    if (!dungeon || dungeon->State != DungeonState::Locked || !dungeon->Settings->UnlockCost.ConsumeCurrency())
        return false;
    // The army's strength is fixed at this moment. Visit scales the map by the stored value, so a
    // later change of the army does not change the dungeon.
    dungeon->UnlockArmyPower = m_PlayerArmy->GetArmyScore();
    dungeon->State = DungeonState::Unlocked;
    dungeon->CelebrateOnFinish = true;
    Save();
    OnDungeonUnlocked(*dungeon, dungeon->Settings->UnlockCost);
    return true;
}

void DungeonService::EnterDungeon(int id)
{
    if (const DungeonData* dungeon = GetDungeon(id))
        Visit(*dungeon).Forget();
}

Engine::Task<> DungeonService::Visit(const DungeonData& dungeon)
{
    const MapScreenData data{.MapSetup = ScaledMapSetup(*dungeon.Settings->DungeonMap, dungeon.UnlockArmyPower),
                             .ForceMapReload = true,
                             .Navigation = false};
    // Each visit takes a number, and only the holder of the latest may end it. Say visit 1 is in
    // dungeon 5 when dungeon 7 is entered: visit 2 ends 5 and makes 7 current. When visit 1 then
    // wakes up, 1 is not 2, so it leaves 7 alone.
    const int visit = ++m_Visits;
    // Entering the current dungeon again reloads its map but raises neither an exit nor an enter
    // event.
    if (m_CurrentDungeon != dungeon.ID)
    {
        EndVisit();
        m_CurrentDungeon = dungeon.ID;
        OnDungeonEnter(dungeon);
    }
    // A failure is logged and goes no further, so the code below still runs and the dungeon does
    // not stay current after a screen that never came.
    try
    {
        const auto screen = co_await m_ScreenHolderLocator->GetScreenHolder()->Show(MapScreen::ID, data).WaitForShow();
        co_await screen->WaitForMapLeave();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<DungeonService>().Warn("Dungeon ", dungeon.ID, " was not entered: ", error.what());
    }
    if (visit == m_Visits)
        EndVisit();
}

void DungeonService::EndVisit()
{
    // The exit event is raised before the id is reset, so a listener can still ask for the current
    // dungeon. With none current, the lookup of -1 finds no entry and no event follows.
    if (const DungeonData* left = GetDungeon(m_CurrentDungeon))
        OnDungeonExit(*left);
    m_CurrentDungeon = -1;
}

void DungeonService::DungeonFinished(int id)
{
    DungeonData* dungeon = Find(id);
    if (!dungeon || dungeon->State == DungeonState::Finished)
        return;
    dungeon->State = DungeonState::Finished;
    dungeon->CelebrateOnFinish = true;
    // Saved before anyone is told, so that the victory is on record whatever the listeners and the
    // claim do.
    Save();
    Orlamet::Messages::Publish(ChannelId::Dungeons::DUNGEON_FINISHED, id, dungeon->DungeonClass());
    m_CommandService->ClaimDungeonReward(id, true);
}

void DungeonService::RewardWasClaimed(int id)
{
    if (DungeonData* dungeon = Find(id))
    {
        dungeon->RawardWasClaimed = true;
        Save();
    }
}

void DungeonService::CelebrationDone(int id)
{
    if (DungeonData* dungeon = Find(id))
    {
        dungeon->CelebrateOnFinish = false;
        Save();
    }
}

const VardunRewardChest* DungeonService::TryGetRewardChest(int id) const
{
    const DungeonSettings* settings = GetSettings(id);
    return settings ? settings->RewardChest : nullptr;
}

RewardAmounts DungeonService::GetRewards(int id) const
{
    const DungeonSettings* settings = GetSettings(id);
    // What the upgrade card yields is handed to the reward service along with the chest. Without a
    // chest it is the whole reward, and an unknown id gives an empty one.
    const RewardAmounts promotions =
        settings && settings->UpgradeCard ? settings->UpgradeCard->Generate() : RewardAmounts();
    const VardunRewardChest* chest = TryGetRewardChest(id);
    return chest ? m_RewardService->GetRewards(*chest, m_BattleProgress->MaxArenaReached(), promotions) : promotions;
}

RewardPreviews DungeonService::GetRewardPreview(int id) const
{
    const DungeonSettings* settings = GetSettings(id);
    // Asks the card for its preview where GetRewards has it generate the actual reward. The chest,
    // if there is one, comes last in the list.
    RewardPreviews previews = settings && settings->UpgradeCard ? settings->UpgradeCard->Preview() : RewardPreviews();
    if (const VardunRewardChest* chest = TryGetRewardChest(id))
        previews.push_back(std::make_shared<ChestRewardPreview>(*chest));
    return previews;
}

/// Who moves on has not lost the dungeons that he rode past.
void DungeonService::HandleMapExit(int fromMap, int, bool firstCross)
{
    if (firstCross)
        GrantDungeonsOf(fromMap);
}

void DungeonService::GrantDungeonsOf(int mapId)
{
    // Unlike SetDungeonAccessible this publishes no message, and it saves once for the whole map.
    // Dungeons that are further on keep their state.
    for (const int id : m_MapService->GetMap(mapId).Settings->Dungeons)
        if (DungeonData* dungeon = Find(id); dungeon && dungeon->State == DungeonState::Inaccessible)
            dungeon->State = DungeonState::Locked;
    Save();
}

void DungeonService::OnMapProgressChanged(int mapId)
{
    if (const DungeonData* dungeon = FindByMap(mapId))
    {
        // FindByMap gives a const entry, so the one to change is looked up again by its id.
        Find(dungeon->ID)->Progress = m_MapService->GetMap(mapId).Progress();
        Save();
    }
}

void DungeonService::OnLoadSuccessful(DungeonsData record)
{
    // Rebuilt from the settings and not from the record: a saved id without settings is dropped,
    // and a dungeon the record does not know starts as Inaccessible.
    m_Dungeons.clear();
    for (const DungeonSettings* settings : m_Settings.AllDungeons())
    {
        const auto saved = std::ranges::find(record.Data, settings->Id, &SavedDungeon::ID);
        DungeonData& dungeon = m_Dungeons[settings->Id];
        dungeon = Restored(saved == record.Data.end() ? SavedDungeon{settings->Id} : *saved);
        // A shared pointer with an empty owner: it points to the settings but never deletes them,
        // so they must outlive each copy of this data.
        dungeon.Settings = {std::shared_ptr<void>(), settings}; // the content store keeps them
    }
}

std::optional<DungeonsData> DungeonService::OnSave()
{
    DungeonsData record;
    // The map is sorted, so its last key is the highest id. With 12 as the highest, LastId still
    // makes it 34 entries, 0 to 33; with 40 it would be 41. Ids without a dungeon get a blank
    // entry, which keeps the entry for id 5 at position 5.
    const int lastId = std::max(DungeonsData::LastId, m_Dungeons.empty() ? 0 : m_Dungeons.rbegin()->first);
    for (int id = 0; id <= lastId; id++)
        if (const DungeonData* dungeon = GetDungeon(id))
            record.Data.push_back({id, static_cast<int>(dungeon->State), dungeon->UnlockArmyPower, dungeon->Progress,
                                   dungeon->RawardWasClaimed, dungeon->CelebrateOnFinish});
        else
            record.Data.push_back({id});
    return record;
}

}
