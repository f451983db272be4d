/*
 * Fills the collection and sets the gold once the game has started, if the mode is on.
 */
#include "Game/Developer/Cheats/EngineDebugMode.h"

#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun
{

ENGINE_TYPE(EngineDebugMode);

namespace
{

template <class TService>
void AddToEveryCard(int count)
{
    // Adds to what is held, whereas the gold below is replaced.
    auto& cards = DeveloperTools::Service<TService>();
    for (const auto* card : cards.GetAllCards())
        cards.AddVardunCard(card->Id(), count);
}

}

void EngineDebugMode::FirstFrame()
{
    if (UltimateMode)
        Engine::RunOn(*this, Fill());
}

Engine::Task<> EngineDebugMode::Fill() const
{
    // The first frame can come before the game has started, so the task waits before it asks for
    // services.
    co_await Engine::WaitUntil([] { return VardunGameContext::Instance()->HasStarted(); });
    AddToEveryCard<IVardunUnitCardService>(CardsCount);
    AddToEveryCard<IVardunSpellCardService>(CardsCount);
    Gold->SetValue(GoldValue);
}

}
