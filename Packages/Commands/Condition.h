#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Packages/Services/ILocator.h"

namespace Orlamet
{

/// The state of a condition, for developers to read.
struct ConditionInfo
{
    std::string Name;
    bool Status = false;
    std::vector<ConditionInfo> Childs;
};

/// Something that holds or not: whether a command may run, for instance.
class Condition
{
public:
    virtual ~Condition() = default;

    /// Takes the services that the condition reads.
    virtual void SetContexts(ILocator& locator) {}
    virtual bool IsTrue() = 0;
    /// Refreshes what is remembered between evaluations.
    virtual void Prepare() {}
    virtual void GetStatus(std::vector<ConditionInfo>& status);
};

/// Joins others:
///     std::make_shared<ANDCondition>(std::make_shared<HasHero>(), std::make_shared<IsOnMap>())
class ConditionOperation : public Condition
{
public:
    explicit ConditionOperation(std::vector<std::shared_ptr<Condition>> operands) : m_Operands(std::move(operands)) {}
    template <std::derived_from<Condition>... Operands>
    explicit ConditionOperation(std::shared_ptr<Operands>... operands) : m_Operands{std::move(operands)...}
    {
    }

    void SetContexts(ILocator& locator) override;
    void Prepare() override;
    void GetStatus(std::vector<ConditionInfo>& status) override;

protected:
    std::vector<std::shared_ptr<Condition>> m_Operands;
};

/// Asks no further once one does not hold. True without operands.
class ANDCondition final : public ConditionOperation
{
public:
    using ConditionOperation::ConditionOperation;
    bool IsTrue() override;
};

/// Asks no further once one holds. False without operands.
class ORCondition final : public ConditionOperation
{
public:
    using ConditionOperation::ConditionOperation;
    bool IsTrue() override;
};

/// How conditions compare what they read with what they were given.
enum class ConditionCompare
{
    GREAT = 0,
    LESS = 1,
    EQUALS = 2,
    GREAT_EQUALS = 3,
    LESS_EQUALS = 4
};
BOOST_DESCRIBE_ENUM(ConditionCompare, GREAT, LESS, EQUALS, GREAT_EQUALS, LESS_EQUALS)

}
