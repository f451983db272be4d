#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

#include "Engine/Tasks/Task.h"

namespace Vardun
{

class BattleResult;

/// How one step of using an object ended. Its class tells what happened.
class IInteractionResult
{
public:
    virtual ~IInteractionResult() = default;
    /// No further step runs.
    virtual bool WasCancelled() const = 0;
};

/// One step, on its way.
using Interaction = Engine::Task<std::shared_ptr<IInteractionResult>>;

class InteractionResult : public IInteractionResult
{
public:
    /// Nothing happened. It is always the same object, and shows what it was last told.
    static std::shared_ptr<InteractionResult> Empty(bool cancelInteraction);

    bool WasCancelled() const override { return m_WasCancelled; }

private:
    bool m_WasCancelled = false;
};

/// Something was handed over, paid or opened.
class PickupResult final : public InteractionResult
{
};

class BattleInteractionResult final : public InteractionResult
{
public:
    BattleInteractionResult(std::shared_ptr<BattleResult> result, bool isWon)
        : Result(std::move(result)), m_IsWon(isWon)
    {
    }

    std::shared_ptr<BattleResult> Result;

    bool BattleWon() const { return m_IsWon; }

private:
    bool m_IsWon;
};

/// The results of one use, each once, in their order.
class InteractionResultsCollection
{
public:
    explicit InteractionResultsCollection(const std::vector<std::shared_ptr<IInteractionResult>>& results = {});

    /// The first of exactly this class, or none.
    template <class T>
    T* Get() const
    {
        for (const std::shared_ptr<IInteractionResult>& result : m_Results)
            if (IInteractionResult& one = *result; typeid(one) == typeid(T))
                return static_cast<T*>(&one);
        return nullptr;
    }

    auto begin() const { return m_Results.begin(); }
    auto end() const { return m_Results.end(); }
    std::size_t size() const { return m_Results.size(); }

private:
    std::vector<std::shared_ptr<IInteractionResult>> m_Results;
};

}
