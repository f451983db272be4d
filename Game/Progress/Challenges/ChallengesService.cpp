/*
 * Keeps one entry for each scheduled challenge and moves it between waiting, running and finished
 * as its schedule enters and leaves windows. Initialize builds the entries, OnStart loads the
 * records and takes up the saved runs, and OnUpdate then looks at conditions and schedules, each
 * at its own interval. A run whose window is over goes on in the next one or is put into
 * m_Expired, which is emptied at the end of a look at the schedules. Listeners are told after
 * entry.Run has changed, so what they read from GetChallenges is already up to date.
 */
#include "Game/Progress/Challenges/ChallengesService.h"

#include "Engine/Text/Format.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Core/Notifications/NotificationsHelper.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Challenges/ChallengeTerms.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"
#include "Game/Progress/Challenges/IChallenge.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

namespace
{

constexpr float ChallengeConditionInterval = 10.0f;

/// True once in an interval. The time runs back when a developer takes back his shift of the clock.
bool IsDueAgain(float& last, float interval, float time)
{
    // With an interval of 10 and last at 25, 34 is too early and 35 is due. A clock set back to 12
    // is due as well, and last follows it; without std::abs nothing would be due again before 35.
    if (std::abs(time - last) < interval)
        return false;
    last = time;
    return true;
}

// The steps are already marked as claimed by now, so this message is all that still carries the
// rewards.
void AnnounceLeftRewards(const ChallengeSettings& challenge, RewardAmounts rewards)
{
    RewardsAcquiredArgs args;
    args.Rewards = std::move(rewards);
    args.Source = RewardSource::Challenge;
    args.SourceName = challenge.SettingId().ToString();
    args.SourceLocalizedMessage =
        Engine::Format(LocalizedTerms::Challenges::UnclaimedReward, challenge.Name.GetTranslation());
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED, args);
}

}

void ChallengesService::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    m_Settings = &SettingsManager::ChallengeSettings();
    Orlamet::Require(context.ServiceLocator(), m_TimeService, m_TimersManager, m_LocalNotificationService);
    m_DataRepository.RegisterToManager(Orlamet::Require<Orlamet::IPersistenceManager>(context.ServiceLocator()));

    m_Condition = m_Settings->Challenges->UnlockCondition.GetInstance();
    m_Condition.SetContexts(context.GeneralLocator());

    for (const ChallengeScheduleCondition& schedule : m_Settings->ChallengeSchedules)
    {
        // Records are kept by challenge id, so two schedules for one challenge would share a
        // record, and RestoreRuns would find just the first.
        if (std::ranges::find(m_Entries, schedule.Challenge, &Entry::Id) != m_Entries.end())
            throw std::invalid_argument("The challenge " + schedule.Challenge.ToString() + " has two schedules");
        // The list grows only here. m_Expired later points into it, and an entry added after that
        // could move the others away from under those pointers.
        m_Entries.push_back(MakeEntry(schedule));
    }
}

ChallengesService::Entry ChallengesService::MakeEntry(const ChallengeScheduleCondition& schedule) const
{
    const TimeSchedulerSettings* scheduler = schedule.Scheduler.GetSettings();
    Orlamet::Guard::ThrowIfNull(scheduler);
    Entry entry{.Id = schedule.Challenge, .Scheduler = scheduler->GetScheduler()};
    // Only some schedulers need the game's context; for the others the cast gives null and the
    // step is passed over.
    if (auto* initializable = dynamic_cast<IInitializableContext*>(entry.Scheduler.get()))
        initializable->Initialize(*m_Context);

    if (schedule.Condition)
    {
        entry.Condition = ConditionValue{schedule.Condition->GetInstance()};
        entry.Condition->Condition.SetContexts(m_Context->GeneralLocator());
        entry.Condition->Condition.Prepare();
    }
    return entry;
}

void ChallengesService::DeInitialize()
{
    // Runs are stopped here, not finished: their records stay, and RestoreRuns takes them up at
    // the next start. The listener goes first, so that stopping a run tells nobody of a change.
    m_Expired.clear();
    for (Entry& entry : m_Entries)
        if (const std::shared_ptr<IChallenge> run = std::exchange(entry.Run, nullptr))
        {
            run->OnChanged.Remove(this, &ChallengesService::TellOfChange);
            run->DeInitialize();
        }
}

void ChallengesService::OnStart()
{
    m_DataRepository.Load();
    if (!Active())
        return;
    RestoreRuns();
    SetNotificationForNextChallenge();
}

/// Those whose time is over wait for the first update: nobody would hand out their rewards yet.
void ChallengesService::RestoreRuns()
{
    for (const ChallengeSettingId& id : m_DataRepository.ActiveChallenges())
    {
        const auto entry = std::ranges::find(m_Entries, id, &Entry::Id);
        // A record whose challenge has left the schedules is passed over and stays as it is.
        if (entry == m_Entries.end())
            continue;
        RunChallenge(*entry);
        GoOnOrExpire(*entry);
    }
}

/// A start, or a clock that is set, leads from one window right into another: there the run goes on, unless that one
/// has a run of its own.
void ChallengesService::GoOnOrExpire(Entry& entry)
{
    const bool isOpen = entry.Scheduler->TryToSchedule(m_TimeService->Now());
    // Enter is asked only when a window is open, because ScheduleDetails speaks of the window
    // entered last. If it says no, the entry expires although its scheduler is running, and
    // FinishExpired begins a new run for that window.
    if (!isOpen || !m_DataRepository.Enter(entry.Id, entry.Scheduler->ScheduleDetails().Started))
        m_Expired.push_back(&entry);
}

void ChallengesService::SetNotificationForNextChallenge()
{
    const Engine::DateTime now = m_TimeService->Now();
    std::vector<Engine::DateTime> starts;
    // The closest start can already have passed on the first day of a window, so only later ones
    // count. On Monday at 10:00, with starts on Wednesday at 08:00 and on Friday, the wait is 46
    // hours.
    for (const Entry& entry : m_Entries)
        if (const Engine::DateTime start = entry.Scheduler->GetClosestScheduleTime(now); !entry.Run && start > now)
            starts.push_back(start);
    if (starts.empty())
        return;

    const Engine::TimeSpan wait = std::ranges::min(starts) - now;
    const auto& log = Orlamet::LogOf<ChallengesService>();
    log.Debug("###Challenges: setting timeSpan: ", wait.Text(), " for new challenge notification");
    const auto timer = m_TimersManager->GetOrCreateTimer("new_challenge_timer", wait);
    timer->Restart(wait); // what an earlier visit has left may go by a wrong clock
    log.Debug("###Challenges: new timer created: ", timer->TimeRemaining().Text());
    m_LocalNotificationService->RegisterNotification(NotificationsHelper::NewChallengeAvailable, *timer);
}

void ChallengesService::OnUpdate()
{
    if (!Active())
        return;
    const float time = m_TimeService->Time();
    // Conditions come first, so that a window opening in the same update is judged by the fresh
    // answer.
    if (IsDueAgain(m_LastRefreshedConditions, ChallengeConditionInterval, time))
        RefreshConditions();
    if (IsDueAgain(m_LastRefreshed, m_Settings->UpdateInterval, time))
        FollowSchedules();
}

void ChallengesService::RefreshConditions()
{
    for (Entry& entry : m_Entries)
        if (entry.Condition && entry.Condition->Active)
            entry.Condition->CashedValue = entry.Condition->Condition.IsTrue();
}

void ChallengesService::FollowSchedules()
{
    const Engine::DateTime now = m_TimeService->Now();
    for (Entry& entry : m_Entries)
        if (entry.Scheduler->Running())
        {
            // This call only leaves the window that is over. GoOnOrExpire asks a second time, and
            // that call can enter a window that follows without a gap. An entry without a run
            // waits for the next look instead.
            if (!entry.Scheduler->TryToSchedule(now) && entry.Run)
                GoOnOrExpire(entry);
        }
        // A restored run that is about to be finished keeps its place until the next time.
        else if (!entry.Run && entry.Scheduler->TryToSchedule(now) && IsViable(entry))
            BeginChallenge(entry);
    FinishExpired();
}

/// In the window that its schedule has entered.
void ChallengesService::BeginChallenge(Entry& entry)
{
    m_DataRepository.Enter(entry.Id, entry.Scheduler->ScheduleDetails().Started);
    RunChallenge(entry);
    // Comes last: with entry.Run set, this challenge no longer counts as one to come.
    SetNotificationForNextChallenge();
}

/// Asked only when a window opens: a no holds for the whole window.
bool ChallengesService::IsViable(Entry& entry)
{
    if (!entry.Condition)
        return true;
    // The first question sets Active and gets a direct answer; from then on RefreshConditions
    // keeps the value current. TryToSchedule has already entered the window, so Running() keeps a
    // refused entry from being asked again until that window is left.
    if (!std::exchange(entry.Condition->Active, true))
        entry.Condition->CashedValue = entry.Condition->Condition.IsTrue();
    return entry.Condition->CashedValue;
}

/// One that cannot start stops neither the others nor the game.
void ChallengesService::RunChallenge(Entry& entry)
{
    if (!entry.Id.IsValid())
        return;
    try
    {
        const std::shared_ptr<IChallenge> run = entry.Id.GetSettings()->CreateChallenge();
        run->Initialise(*m_Context, m_DataRepository);
        run->Start();
        // The listener is added after Start, so changes during the start are not passed on one by
        // one. The single call below covers them, once entry.Run can be seen. If Initialise or
        // Start throws, entry.Run stays empty.
        run->OnChanged.Add(this, &ChallengesService::TellOfChange);
        entry.Run = run;
        TellOfChange();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<ChallengesService>().Error(entry.Id.ToString(), " cannot start: ", error.what());
    }
}

void ChallengesService::FinishExpired()
{
    // The list is taken out whole, so whatever is added meanwhile waits for the next look.
    for (Entry* entry : std::exchange(m_Expired, {}))
    {
        // There is no run when a restored one failed to start.
        if (entry->Run)
            FinishChallenge(*entry);
        if (entry->Scheduler->Running()) // the window that is open has a run of its own
            BeginChallenge(*entry);
    }
}

/// The run is over before its last rewards are given: they could earn it points, and with them a step that is lost.
void ChallengesService::FinishChallenge(Entry& entry)
{
    const std::shared_ptr<IChallenge> run = std::exchange(entry.Run, nullptr);
    // Has to come before Finish, after which the run gives nothing more. The local pointer keeps
    // the run alive to the end of this method.
    RewardAmounts rewards = run->Rewards().TakeUnclaimedRewards();
    run->OnChanged.Remove(this, &ChallengesService::TellOfChange);
    run->Finish();
    run->DeInitialize();
    if (!rewards.empty())
        AnnounceLeftRewards(run->Settings(), std::move(rewards));
    SetNotificationForNextChallenge();
    TellOfChange();
}

std::vector<ChallengeData> ChallengesService::GetChallenges() const
{
    std::vector<ChallengeData> challenges;
    // A run is listed whatever its condition says now. For the others the condition is asked
    // directly, since CashedValue means nothing before their first window.
    for (const Entry& entry : m_Entries)
        if (entry.Run || (entry.Id.IsValid() && (!entry.Condition || entry.Condition->Condition.IsTrue())))
            challenges.push_back({entry.Id.GetSettings(), entry.Run, entry.Scheduler.get()});

    const Engine::DateTime now = m_TimeService->Now();
    std::ranges::stable_sort(challenges, {}, [now](const ChallengeData& challenge) {
        // False sorts before true, so runs come first, then the nearest start; equal starts keep
        // the order of the settings.
        return std::pair(!challenge.Active(), challenge.Scheduler->GetClosestScheduleTime(now));
    });
    const auto listed =
        std::ranges::count_if(challenges, &ChallengeData::Active) + std::max(m_Settings->ChallangesDisplay, 0);
    // With 2 running, 5 to come and a setting of 3, 5 are listed. With only 1 to come it stays at
    // 3, as the minimum keeps resize from adding empty ones.
    challenges.resize(std::min(std::ssize(challenges), listed));
    return challenges;
}

}
