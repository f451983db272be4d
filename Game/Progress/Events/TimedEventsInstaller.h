#pragma once

#include <set>

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class DefaultTimedEventsSettingsCollection;
class IShopCardOffersService;
class ITimedEvent;
class ITimedEventsSystem;
class ShopCardOffersDefinition;
class TimedEventSetting;
struct PlayerMovedArenaArgs;

/// Brings the events with what they sell, and tells the rest of the game when one begins and ends. Comes after the
/// special offers.
class TimedEventsInstaller final : public ServiceInstaller, public IInitializableContext
{
public:
    TimedEventsInstaller();
    ~TimedEventsInstaller() override;

    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    void AddOfferSystem(const TimedEventSetting& event) const;
    void RegisterCardOffers(const TimedEventSetting& event);
    /// Opens those that waited for this moment.
    void CheckCardOffers(const TimedEventSetting& event) const;

    void HandleEventStart(ITimedEvent& event);
    void HandleEventFinish(ITimedEvent& event);
    void HandleArenaMove(const PlayerMovedArenaArgs& move);

    const DefaultTimedEventsSettingsCollection* settingsCollection = nullptr;

    IVardunGameContext* m_Context = nullptr;
    ITimedEventsSystem* m_System = nullptr;
    std::vector<std::unique_ptr<IShopCardOffersService>> m_CardOffers;
    std::set<const ShopCardOffersDefinition*> m_SoldCards; // what those sell

    BOOST_DESCRIBE_CLASS(TimedEventsInstaller, (ServiceInstaller), (), (), (settingsCollection))
};

}
