#pragma once

#include "Game/Analytics/Statistics/BattleSessionStatistics.h"
#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Engine
{
class Type;
}

namespace Vardun
{

class BattleResult;
class ITutorialStep;
struct PlayerMovedArenaArgs;
struct QuestFinishedArgs;

/// A new arena is reached: how the arena battles went since the last. It waits for the next result, so that the battle
/// which has led there is among them.
class ArenaUnlockAnalyticEvent final : public Orlamet::AnalyticsEventWithStorageBase
{
public:
    using AnalyticsEventWithStorageBase::AnalyticsEventWithStorageBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnArenaChange(const PlayerMovedArenaArgs& move);
    void OnBattleResult(const BattleResult& result);

    BattleSessionStatistics m_LastArena;
    bool m_IsNewArenaWaiting = false;
};

/// A quest is done; it need not be claimed.
class QuestCompletedAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnQuestFinished(const QuestFinishedArgs& finished);
};

/// The player is one step further in a tutorial.
class TutorialStepCompletedAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnTutorialStepCompleted(const ITutorialStep& step);
};

/// Another screen is on top.
class ScreenTransitionAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnScreenChange(const Engine::Type* from, const Engine::Type* to);
};

}
