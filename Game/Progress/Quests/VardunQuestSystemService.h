#pragma once

#include "Engine/Events/Event.h"
#include "Game/Progress/Quests/VardunGoalSettings.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Quests that are there for a while and then make room for others. They have no goals yet.
class VardunQuestSystem
{
public:
    explicit VardunQuestSystem(const VardunGoalSettings& settings) : m_Key(settings.PersistenceKey) {}

    // Each is raised when `FinishedQuests` knows of it.
    mutable Engine::Event<> OnGoalFinished;
    mutable Engine::Event<> OnGoalClaimed;
    mutable Engine::Event<> OnGoalsReset;

    /// How many are finished and not claimed.
    int FinishedQuests() const { return 0; }
    /// Of its saved record.
    const std::string& Key() const { return m_Key; }

private:
    std::string m_Key;
};

class IVardunQuestSystemService : public virtual Orlamet::IService
{
public:
    /// Whether the player has quests.
    virtual bool IsActive() const = 0;
    virtual const VardunQuestSystem& DailyQuests() const = 0;
    virtual const VardunQuestSystem& WeeklyQuests() const = 0;
    virtual const VardunQuestSystem& MonthlyQuest() const = 0;
};

class VardunQuestSystemService final : public IVardunQuestSystemService
{
public:
    VardunQuestSystemService(VardunQuestSystem daily, VardunQuestSystem weekly, VardunQuestSystem monthly)
        : m_DailyQuests(std::move(daily)), m_WeeklyQuests(std::move(weekly)), m_MonthlyQuest(std::move(monthly))
    {
    }

    bool IsActive() const override { return false; }
    const VardunQuestSystem& DailyQuests() const override { return m_DailyQuests; }
    const VardunQuestSystem& WeeklyQuests() const override { return m_WeeklyQuests; }
    const VardunQuestSystem& MonthlyQuest() const override { return m_MonthlyQuest; }

private:
    VardunQuestSystem m_DailyQuests;
    VardunQuestSystem m_WeeklyQuests;
    VardunQuestSystem m_MonthlyQuest;
};

}
