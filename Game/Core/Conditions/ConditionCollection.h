#pragma once

#include <memory>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Game/Core/Conditions/ConditionType.h"
#include "Packages/Commands/Condition.h"

namespace Vardun
{

/// How designers say when something may happen: an event starts, an offer comes, a tab shows.
class ConditionDefinition : public Engine::Asset
{
public:
    /// A new one each time; it still needs its `SetContexts`.
    virtual std::shared_ptr<Orlamet::Condition> GetCondition() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ConditionDefinition, (Engine::Asset), (), (), ())
};

struct ConditionEvaluation
{
    const ConditionDefinition* Condition = nullptr;
    bool ShouldBe = true;
};

BOOST_DESCRIBE_STRUCT(ConditionEvaluation, (), (Condition, ShouldBe))

/// Several definitions as one condition:
///     "unlockCondition": {"conditions": [{"condition": {"type": "ArenaReachedCondition", "arena": 2}}]}
/// One that lies in an asset is a pattern: take `GetInstance()` of it, and give that its `SetContexts`.
class ConditionCollection
{
public:
    Vardun::ConditionType ConditionType = Vardun::ConditionType::And;
    std::vector<ConditionEvaluation> Conditions;

    /// The same entries, with no live conditions yet.
    ConditionCollection GetInstance() const;
    /// Makes the live conditions anew.
    void SetContexts(Orlamet::ILocator& locator);
    void Prepare();
    /// True without entries, and before `SetContexts`.
    bool IsTrue() const;

private:
    struct RealCondition
    {
        std::shared_ptr<Orlamet::Condition> Condition;
        bool ShouldBe;

        bool IsMet() const { return Condition->IsTrue() == ShouldBe; }
    };

    std::vector<RealCondition> m_RealConditions;

    BOOST_DESCRIBE_CLASS(ConditionCollection, (), (ConditionType, Conditions), (), ())
};

/// A collection as an entry of another.
class CompositeCondition final : public Orlamet::Condition
{
public:
    explicit CompositeCondition(const ConditionCollection& conditions) : Conditions(conditions.GetInstance()) {}

    void SetContexts(Orlamet::ILocator& locator) override { Conditions.SetContexts(locator); }
    bool IsTrue() override { return Conditions.IsTrue(); }
    void Prepare() override { Conditions.Prepare(); }

    ConditionCollection Conditions;
};

class CompositeConditionDefinition final : public ConditionDefinition
{
public:
    ConditionCollection Conditions;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override
    {
        return std::make_shared<CompositeCondition>(Conditions);
    }

private:
    BOOST_DESCRIBE_CLASS(CompositeConditionDefinition, (ConditionDefinition), (Conditions), (), ())
};

}
