/*
 * Three conditions on the progress of tutorials. Each compares a fact with a wanted value, so one
 * class serves for a question and its opposite. Two get their service through ServiceCondition;
 * the third can also take a manager from its maker, and can then be tested without SetContexts.
 */
#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Core/ITutorialManager.h"

namespace Vardun
{

class IsTutorialRunning final : public ServiceCondition<ITutorialDataStorage>
{
public:
    // With false, the condition holds while no tutorial is running.
    explicit IsTutorialRunning(bool shouldBeRunning) : m_ShouldBeRunning(shouldBeRunning) {}

    bool IsTrue() override { return Service().IsTutorialRunning() == m_ShouldBeRunning; }
    void GetStatus(std::vector<Orlamet::ConditionInfo>& status) override;

private:
    bool m_ShouldBeRunning;
};

/// A tutorial that was never begun, or that does not exist, is not completed.
class TutorialCompletedCondition final : public Orlamet::Condition
{
public:
    /// Without a manager it takes the game's.
    TutorialCompletedCondition(std::string tutorialId, bool shouldBeCompleted,
                               const ITutorialManager* manager = nullptr)
        : m_TutorialId(std::move(tutorialId)), m_ShouldBeCompleted(shouldBeCompleted), m_Manager(manager)
    {
    }

    void SetContexts(Orlamet::ILocator& locator) override;
    bool IsTrue() override;
    void GetStatus(std::vector<Orlamet::ConditionInfo>& status) override;

private:
    std::string m_TutorialId;
    bool m_ShouldBeCompleted;
    // Not owned: a manager passed in must outlive the condition.
    const ITutorialManager* m_Manager;
};

// Needs no tutorial id, because the manager itself answers for the entry tutorial.
class EntryTutorialCompleted final : public ServiceCondition<ITutorialManager>
{
public:
    explicit EntryTutorialCompleted(bool shouldBeCompleted) : m_ShouldBeCompleted(shouldBeCompleted) {}

    bool IsTrue() override { return Service().EntryTutorialCompleted() == m_ShouldBeCompleted; }

private:
    bool m_ShouldBeCompleted;
};

}
