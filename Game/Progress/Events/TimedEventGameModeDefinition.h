#pragma once

#include <memory>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/SceneObject.h"

namespace Vardun
{

class BattleEnvironmentSetup;
class ICombatModification;
class IEventGame;
class InGameChestProduct;
class InGameExchangeProduct;
class ShopCardOffersDefinition;
class TimedEventSpecialOfferSettings;
class VardunCurrency;
class VideoRewardDefinition;

/// What is played in an event, as designers made it.
class TimedEventGameModeDefinition : public Engine::Asset
{
public:
    Engine::Ref<Engine::SceneObject> EventGraphicPrefab; // the template of its emblem

    /// A new one each time.
    virtual std::unique_ptr<IEventGame> GetEventGame() const = 0;

private:
    BOOST_DESCRIBE_CLASS(TimedEventGameModeDefinition, (Engine::Asset), (EventGraphicPrefab), (), ())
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

// What a definition may have beside its game.

class ISpecialOfferEventGameMode
{
public:
    virtual ~ISpecialOfferEventGameMode() = default;

    /// May be none.
    virtual const TimedEventSpecialOfferSettings* SpecialOffersSetup() const = 0;
};

class IShopEventGameMode
{
public:
    virtual ~IShopEventGameMode() = default;

    virtual const std::vector<const TimedEventShopSettings*>& EventShopSettings() const = 0;
};

class IBattleGameDefinition
{
public:
    virtual ~IBattleGameDefinition() = default;

    virtual const BattleEnvironmentSetup& Environment() const = 0;
    /// Every rule that may hold in its battles, also those of which only one is drawn.
    virtual std::vector<std::shared_ptr<const ICombatModification>> BattleModifications() const = 0;
};

/// A game of battles, with its shop and its offers.
class BattleGameModeDefinition : public TimedEventGameModeDefinition,
                                 public IShopEventGameMode,
                                 public ISpecialOfferEventGameMode,
                                 public IBattleGameDefinition
{
public:
    std::vector<const TimedEventShopSettings*> ShopSettings;
    const TimedEventSpecialOfferSettings* SpecialOfferSettings = nullptr;

    const std::vector<const TimedEventShopSettings*>& EventShopSettings() const override { return ShopSettings; }
    const TimedEventSpecialOfferSettings* SpecialOffersSetup() const override { return SpecialOfferSettings; }

private:
    BOOST_DESCRIBE_CLASS(BattleGameModeDefinition, (TimedEventGameModeDefinition), (ShopSettings, SpecialOfferSettings),
                         (), ())
};

}
