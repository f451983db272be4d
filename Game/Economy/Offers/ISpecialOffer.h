#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Packages/Persistence/SerializableTime.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class GameProduct;
class IGameProduct;
class SpecialOfferPrefab;

/// A running offer as it is saved.
struct SpecialOfferData
{
    std::string ProductId; // the id of the offer
    Orlamet::SerializableDateTime StartedIn;
    bool Started = false;
    bool Showed = false;
    std::optional<std::vector<std::string>> BoughtProducts; // of an offer of several products
    int PurchaseTier = -1;                                  // of an offer by tier, once it is fixed

    BOOST_DESCRIBE_CLASS(SpecialOfferData, (), (ProductId, StartedIn, Started, Showed, BoughtProducts, PurchaseTier),
                         (), ())
};

/// A sale that runs for a while. It is one object, which lives in the settings that name it and is started anew each
/// time it comes.
class ISpecialOffer
{
public:
    virtual ~ISpecialOffer() = default;

    virtual const std::string& Id() const = 0;
    virtual std::string Name() const = 0;
    virtual const Engine::Sprite* Graphic() const = 0;
    /// Since it was started.
    virtual bool WasShown() const = 0;
    /// It still runs in the very moment of its end.
    bool Expired() const { return RemainingTime() < Engine::TimeSpan(); }
    /// As the last `Update` found it.
    virtual Engine::TimeSpan RemainingTime() const = 0;
    /// What a purchase buys now. None while an offer of several waits for the player's choice.
    virtual const IGameProduct* GetProduct() const = 0;

    virtual void Start(Engine::DateTime startedAt) = 0;
    virtual void Update(Engine::DateTime now) = 0;
    virtual void Load(const SpecialOfferData& data) = 0;
    virtual SpecialOfferData ToFLatData() const = 0;
    virtual void Show() = 0;
};

class ISingleProductSpecialOffer : public virtual ISpecialOffer
{
public:
    virtual const GameProduct* OfferProduct() const = 0;
};

class IMultipleProductsSpecialOffer : public virtual ISpecialOffer
{
public:
    /// Then it stays until all are bought; otherwise the first purchase ends it.
    virtual bool AllowBuyEachProduct() const = 0;
    /// By their ids.
    virtual const std::vector<std::string>& BoughtProducts() const = 0;
    virtual std::vector<const IGameProduct*> OfferProducts() const = 0;
    virtual void ChoseProduct(const IGameProduct& product) = 0;
    virtual void SetProductBought(const IGameProduct& product) = 0;
    virtual bool AllBought() const = 0;
};

/// One that has a poster of its own.
class ISpecialOfferWithPrefab : public virtual ISpecialOffer
{
public:
    virtual SpecialOfferPrefab* Prefab() const = 0;
};

/// One whose product depends on the player's purchase tier.
class IPurchaseTierSpecialOffer : public virtual ISpecialOffer
{
};

using OfferList = std::vector<ISpecialOffer*>;

/// A date that lies ahead by no more than this is believed: the clock was set back, as after a flight. Beyond it, it
/// comes from a clock that was ahead.
inline constexpr Engine::TimeSpan LongestFlight(12 * Engine::TimeSpan::TicksPerHour);

/// The first with this id, or none.
ISpecialOffer* FindOffer(const OfferList& offers, std::string_view id);
OfferList NotShownAmong(OfferList offers);
/// All that the player can buy from it. For an offer by tier this fixes the tier.
std::vector<const IGameProduct*> ProductsOf(const ISpecialOffer& offer);
/// The store may take its time, and the player may tap another product meanwhile: this makes the one that was paid for
/// the offer's product again.
void ChooseAgain(ISpecialOffer& offer, const IGameProduct& product);

}
