/*
 * Declares the service behind the daily and the play time ladders, together with its saved record.
 * The record holds only counts and the last day; the chests themselves come from the definitions,
 * and how many play time steps are earned is worked out from the seconds. Loading, updating and
 * claiming all work on the one m_Data.
 */
#pragma once

#include "Game/Economy/Rewards/Gifts/IGameplayRewardService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class DailyRewardDefinition;
class GameplayRewardDefinition;
class IBattleProgressService;
class IMiniNotificationsService;
class IVardunRewardService;

struct GameplayRewardSaveData
{
    // The last day that was counted, by which LookForNewDay knows a new one.
    Orlamet::SerializableDateTime LastDay;
    // From DailyClaimed up to the number of daily chests.
    int DaysEarned = 0;
    int DailyClaimed = 0;
    // Grows only while a play time step is still to be earned, and returns to 0 with a new ladder.
    int PlaySeconds = 0;
    // Also the index of the next chest to claim.
    int GameplayClaimed = 0;

    BOOST_DESCRIBE_CLASS(GameplayRewardSaveData, (), (LastDay, DaysEarned, DailyClaimed, PlaySeconds, GameplayClaimed),
                         (), ())
};

class GameplayRewardService final : public IGameplayRewardService,
                                    public Orlamet::PersistentObjectBase<GameplayRewardSaveData>,
                                    public Orlamet::IInitializable<Orlamet::IGameContext>,
                                    public Orlamet::IStarteable,
                                    public Orlamet::IUpdateable
{
public:
    using SaveData = GameplayRewardSaveData;

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;
    void OnUpdate() override;

    RewardLadder Daily() override;
    RewardLadder Gameplay() override;
    Engine::TimeSpan PlayTime() const override { return Engine::TimeSpan::FromSeconds(m_Data.PlaySeconds); }
    // Turns false with the last claim and true again when a new day resets the ladder.
    bool ShowGameplayRewardButton() const override { return m_Data.GameplayClaimed < GameplayLength(); }
    bool ShowDailyRewardButton() const override { return m_Data.DailyClaimed < DailyLength(); }

    std::string Key() const override { return "GameplayRewardService"; }
    void OnLoadSuccessful(SaveData data) override;
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<SaveData> OnSave() override { return m_Data; }

private:
    int DailyLength() const;
    int GameplayLength() const;
    int GameplayEarned() const;

    void CountSecond();
    void LookForNewDay();
    void ClaimDaily();
    void ClaimGameplay();
    /// Saves and sets the badges.
    void Changed();

    SaveData m_Data;
    // Below 1 after each update. It is not saved, so a restart drops less than a second.
    float m_PartOfSecond = 0.0f;

    const DailyRewardDefinition* m_Daily = nullptr;
    const GameplayRewardDefinition* m_Gameplay = nullptr;
    Orlamet::ITimeService* m_Time = nullptr;
    IVardunRewardService* m_Rewards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
    IMiniNotificationsService* m_Badges = nullptr;
};

}
