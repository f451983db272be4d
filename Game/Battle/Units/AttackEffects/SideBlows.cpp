/*
 * Hands each extra blow to the battle's task runner with an end that is completed after it, so
 * blows run side by side and one later call can wait for them.
 */
#include "Game/Battle/Units/AttackEffects/SideBlows.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Hooks.h"

namespace Vardun
{

static Engine::Task<> TellEnd(Engine::Task<> blow, Engine::TaskSource<> end)
{
    co_await Safely([&blow] { return std::move(blow); });
    end.Complete();
}

void SideBlows::Start(BattleContext& context, Engine::Task<> blow)
{
    context.Tasks.Run(TellEnd(std::move(blow), m_Ends.emplace_back()));
}

Engine::Task<> SideBlows::WaitForAll()
{
    // The list is emptied before the first wait, so a blow started meanwhile goes to the next call
    // and cannot disturb this loop.
    for (const Engine::TaskSource<>& end : std::exchange(m_Ends, {}))
        co_await end;
}

}
