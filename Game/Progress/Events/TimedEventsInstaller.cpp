/*
 * Sets up the events system together with the special offers and card shops that events bring
 * along, and passes the system's start and end signals on as game messages. RegisterServices must
 * run first, since it stores the context and the system that the other methods use. Card offers
 * are registered once there, then prompted to open whenever their event starts or the player
 * reaches a new arena. DeInitialize takes back exactly the subscriptions made in Initialize.
 */
#include "Game/Progress/Events/TimedEventsInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Game/Progress/Events/TimedEventsSystem.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventsInstaller);

using Orlamet::Messages;

namespace
{

/// The card offers in the shops of an event.
std::vector<const ShopCardOffersDefinition*> CardOffersOf(const TimedEventSetting& event)
{
    // Stays empty for a game without shops. Two shops with the same offers put them in twice,
    // which RegisterCardOffers has to allow for.
    std::vector<const ShopCardOffersDefinition*> offers;
    if (const auto* mode = dynamic_cast<const IShopEventGameMode*>(event.GameDefinition))
        for (const TimedEventShopSettings* shop : mode->EventShopSettings())
            if (shop && shop->CardOfferManager)
                offers.push_back(shop->CardOfferManager);
    return offers;
}

}

TimedEventsInstaller::TimedEventsInstaller() = default;
// Defined here and not in the header, where IShopCardOffersService is only declared: the
// unique_ptrs need the whole class to delete their services.
TimedEventsInstaller::~TimedEventsInstaller() = default;

void TimedEventsInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(settingsCollection);
    // Set before the loop, because both helpers called there reach the services through it.
    m_Context = &context;
    m_System = &Install<TimedEventsSystem>(context, *settingsCollection);
    for (const TimedEventSetting* event : settingsCollection->Events)
    {
        AddOfferSystem(*event);
        // An event made of several games brings the special offers of each of them as well as its
        // own.
        if (const auto* mode = dynamic_cast<const MultipleTimedEventGameModeDefinition*>(event->GameDefinition))
            for (const TimedEventSetting* game : mode->EventGames)
                AddOfferSystem(*game);
        RegisterCardOffers(*event);
    }
}

void TimedEventsInstaller::AddOfferSystem(const TimedEventSetting& event) const
{
    const auto* mode = dynamic_cast<const ISpecialOfferEventGameMode*>(event.GameDefinition);
    const TimedEventSpecialOfferSettings* offers = mode ? mode->SpecialOffersSetup() : nullptr;
    if (!offers)
        return;
    // Looked up only when there is something to add. If the aggregator is not registered by then,
    // this throws, which is why the order of installers matters.
    auto* aggregator = m_Context->ServiceLocator().Get<ISpecialOffersAggregator>();
    Orlamet::Guard::ThrowIfNull(aggregator);
    // The offers learn their event before the aggregator receives them.
    offers->SetSettings(event);
    aggregator->AddOfferSystem(*offers);
}

void TimedEventsInstaller::RegisterCardOffers(const TimedEventSetting& event)
{
    for (const ShopCardOffersDefinition* offers : CardOffersOf(event))
    {
        // The set refuses a second insertion, so that no second service is made and registered
        // under the same name.
        if (!m_SoldCards.insert(offers).second)
            continue; // several events may share one shop
        m_CardOffers.push_back(offers->GetService());
        // The context gets a bare pointer while m_CardOffers owns the service. Growth of the
        // vector moves only the unique_ptrs, so the pointer stays good. CheckCardOffers finds the
        // service again by this name.
        m_Context->DependencyManager().Register(m_CardOffers.back().get(), offers->Name());
    }
}

void TimedEventsInstaller::CheckCardOffers(const TimedEventSetting& event) const
{
    // May run many times for the same offers, as each start and each new arena leads here.
    for (const ShopCardOffersDefinition* offers : CardOffersOf(event))
        if (auto* service = m_Context->ServiceLocator().Get<IShopCardOffersService>(offers->Name()))
            service->TryToInit();
}

void TimedEventsInstaller::Initialize(IVardunGameContext&)
{
    m_System->OnEventStart.Add(this, &TimedEventsInstaller::HandleEventStart);
    m_System->OnEventFinished.Add(this, &TimedEventsInstaller::HandleEventFinish);
    Messages::Subscribe(ChannelId::ARENA_MOVED, this, &TimedEventsInstaller::HandleArenaMove);
}

void TimedEventsInstaller::DeInitialize()
{
    m_System->OnEventStart.Remove(this, &TimedEventsInstaller::HandleEventStart);
    m_System->OnEventFinished.Remove(this, &TimedEventsInstaller::HandleEventFinish);
    Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &TimedEventsInstaller::HandleArenaMove);
}

void TimedEventsInstaller::HandleEventStart(ITimedEvent& event)
{
    Messages::Publish(ChannelId::TimedEvents::EVENT_STARTED, event);
    if (const TimedEventSetting* setting = settingsCollection->Get(event.Id()))
        CheckCardOffers(*setting);
}

void TimedEventsInstaller::HandleEventFinish(ITimedEvent& event)
{
    Messages::Publish(ChannelId::TimedEvents::EVENT_FINISHED, event);
}

void TimedEventsInstaller::HandleArenaMove(const PlayerMovedArenaArgs& move)
{
    // Goes through all events, running or not; a move to an arena already known changes nothing.
    if (move.IsNewArena)
        for (const TimedEventSetting* event : settingsCollection->Events)
            CheckCardOffers(*event);
}

}
