#pragma once

#include <memory>
#include <vector>

#include "Engine/Tasks/Task.h"

namespace Vardun
{

namespace Detail
{

template <class Effect, class Call>
Engine::Task<> Await(const std::vector<std::shared_ptr<Effect>>& effects, Call call)
{
    // More may come while one is awaited.
    for (std::size_t i = 0; i < effects.size(); i++)
    {
        const std::shared_ptr<Effect> effect = effects[i];
        co_await call(*effect);
    }
}

}

/// Awaits what the call starts for each effect, one after the other:
///     co_await InTurn(m_Effects, [&, token](IUnitAttackEffect& effect) { return effect.BeforeAttackHit(…, token); });
/// The list must live until the task ends; capture by value what else would not.
template <class Effect, class Call>
Engine::Task<> InTurn(const std::vector<std::shared_ptr<Effect>>& effects, Call call)
{
    if (effects.empty())
        return {};
    return Detail::Await(effects, std::move(call));
}

}
