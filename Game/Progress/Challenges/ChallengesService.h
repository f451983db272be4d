#pragma once

#include <optional>

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Challenges/ChallengeSimpleJsonRepository.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Game/Progress/Challenges/ITimeScheduler.h"

namespace Orlamet
{
class ITimeService;
class ITimersManager;
}

namespace Vardun
{

class ChallengesSettingsCollection;
class ILocalNotificationService;
struct ChallengeScheduleCondition;

/// Begins each challenge when its window opens, takes it up again at every start of the game, and at its end gives the
/// player what he has reached and not claimed.
class ChallengesService final : public IChallengesService,
                                public IInitializableContext,
                                public Orlamet::IStarteable,
                                public Orlamet::IUpdateable
{
public:
    /// Throws std::invalid_argument when a challenge has two schedules.
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;
    void OnUpdate() override;

    bool Active() const override { return m_Condition.IsTrue(); }
    std::vector<ChallengeData> GetChallenges() const override;

private:
    /// A challenge's own condition, with its last answer.
    struct ConditionValue
    {
        ConditionCollection Condition;
        bool Active = false; // it has been asked, and is kept up to date
        bool CashedValue = false;
    };

    /// A challenge of the schedule.
    struct Entry
    {
        ChallengeSettingId Id;
        std::unique_ptr<ITimeScheduler> Scheduler;
        std::optional<ConditionValue> Condition;
        std::shared_ptr<IChallenge> Run;
    };

    Entry MakeEntry(const ChallengeScheduleCondition& schedule) const;
    void RestoreRuns();
    void GoOnOrExpire(Entry& entry);
    void SetNotificationForNextChallenge();
    void RefreshConditions();
    void FollowSchedules();
    static bool IsViable(Entry& entry);
    void BeginChallenge(Entry& entry);
    void RunChallenge(Entry& entry);
    void FinishExpired();
    void FinishChallenge(Entry& entry);
    void TellOfChange() { OnChallengesChanged(); }

    const ChallengesSettingsCollection* m_Settings = nullptr;
    std::vector<Entry> m_Entries; // in the order of the settings
    std::vector<Entry*> m_Expired;
    ConditionCollection m_Condition;
    ChallengeSimpleJsonRepository m_DataRepository{"Challenges"};
    float m_LastRefreshed = 0.0f;
    float m_LastRefreshedConditions = 0.0f;

    IVardunGameContext* m_Context = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;
    Orlamet::ITimersManager* m_TimersManager = nullptr;
    ILocalNotificationService* m_LocalNotificationService = nullptr;
};

}
