#pragma once

#include "Game/Economy/Offers/SpecialOfferSettings.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

class InGameChestProduct;
class InGameExchangeProduct;
class ShopCardOffersDefinition;
class VardunCurrency;
class VideoRewardDefinition;
class TimedEventSetting;

/// What is played in an event.
class TimedEventGameModeDefinition : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(TimedEventGameModeDefinition, (Engine::Asset), (), (), ())
};

/// Offers that are only there while their event runs.
class TimedEventSpecialOfferSettings : public SpecialOfferSettings
{
public:
    const TimedEventSetting* Event() const { return m_Setings; }
    void SetSettings(const TimedEventSetting& event) const { m_Setings = &event; }

private:
    mutable const TimedEventSetting* m_Setings = nullptr;

    BOOST_DESCRIBE_CLASS(TimedEventSpecialOfferSettings, (SpecialOfferSettings), (), (), ())
};

/// What an event sells.
class TimedEventShopSettings : public Engine::Asset
{
public:
    const VardunCurrency* EventCurrency = nullptr;
    const ShopCardOffersDefinition* CardOfferManager = nullptr;
    std::vector<const InGameChestProduct*> InGameProducts;
    std::vector<const InGameExchangeProduct*> InGameCurrencyProducts;
    std::vector<const VideoRewardDefinition*> VideoRewards;

private:
    BOOST_DESCRIBE_CLASS(TimedEventShopSettings, (Engine::Asset),
                         (EventCurrency, CardOfferManager, InGameProducts, InGameCurrencyProducts, VideoRewards), (),
                         ())
};

// What a game mode may have beside its game.

class ISpecialOfferEventGameMode
{
public:
    virtual ~ISpecialOfferEventGameMode() = default;
    virtual const TimedEventSpecialOfferSettings* SpecialOffersSetup() const = 0;
};

class IShopEventGameMode
{
public:
    virtual ~IShopEventGameMode() = default;
    virtual const std::vector<const TimedEventShopSettings*>& EventShopSettings() const = 0;
};

/// Several games, each an event of its own, with one shop.
class MultipleTimedEventGameModeDefinition : public TimedEventGameModeDefinition, public IShopEventGameMode
{
public:
    std::vector<const TimedEventSetting*> EventGames;
    std::vector<const TimedEventShopSettings*> ShopSettings;

    const std::vector<const TimedEventShopSettings*>& EventShopSettings() const override { return ShopSettings; }

private:
    BOOST_DESCRIBE_CLASS(MultipleTimedEventGameModeDefinition, (TimedEventGameModeDefinition),
                         (EventGames, ShopSettings), (), ())
};

/// An event as designers made it.
class TimedEventSetting : public Engine::Asset
{
public:
    const TimedEventGameModeDefinition* GameDefinition = nullptr;

    int Id() const { return m_Id; }
    std::string EventName() const { return m_EventName.Value(); }
    std::string EventDescription() const { return m_EventDescription.Value(); }

private:
    int m_Id = 0;
    Orlamet::TextReference m_EventName;
    Orlamet::TextReference m_EventDescription;

    BOOST_DESCRIBE_CLASS(TimedEventSetting, (Engine::Asset), (GameDefinition), (),
                         (m_Id, m_EventName, m_EventDescription))
};

class DefaultTimedEventsSettingsCollection : public Engine::Asset
{
public:
    std::vector<const TimedEventSetting*> Events; // the first ones have their turn first

    /// None when there is none with this id.
    const TimedEventSetting* Get(int id) const;

private:
    void CheckFields() override { std::erase(Events, nullptr); }

    BOOST_DESCRIBE_CLASS(DefaultTimedEventsSettingsCollection, (Engine::Asset), (Events), (), ())
};

}
