#pragma once

#include <cstdint>

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// Something that comes from outside and only once: a purchase that is confirmed to the store, or credits that are
/// spent on the offerwall.
struct Delivery
{
    std::string Id;      // the same whenever it is told of
    std::string Product; // of the store
    std::int64_t Credits = 0;
    std::string Game; // the name of its node

    BOOST_DESCRIBE_CLASS(Delivery, (), (Id, Product, Credits, Game), (), ())
};

/// The saved record of a game.
struct GrantedPurchases
{
    std::vector<std::string> Transactions; // ids; the oldest go in the end

    BOOST_DESCRIBE_CLASS(GrantedPurchases, (), (Transactions), (), ())
};

/// Every game remembers what it was given, and the device keeps a list of its own beside the save. Whatever replaces a
/// game, or takes it back, leaves that list alone: what is missing then is handed over again.
class IDeliveryService : public virtual Orlamet::IService
{
public:
    /// To this game, or to another one on this device.
    virtual bool WasHandedOver(const std::string& id) const = 0;
    /// In the step that hands it over.
    virtual void Remember(const std::string& id) = 0;
    /// True when it is on the device's list, and the disk has that: now the other side may forget it.
    virtual bool Keep(Delivery delivery) = 0;
    /// What this game was given in a state that is gone. Complete once the services have started.
    virtual std::vector<Delivery> Missing() const = 0;
    /// The device's own game has become an account's, or has given way to it.
    virtual void MoveToAccount(const std::string& dataId) = 0;
};

class DeliveryService final : public IDeliveryService,
                              public Orlamet::PersistentObjectBase<GrantedPurchases>,
                              public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    bool WasHandedOver(const std::string& id) const override;
    void Remember(const std::string& id) override;
    bool Keep(Delivery delivery) override;
    std::vector<Delivery> Missing() const override;
    void MoveToAccount(const std::string& dataId) override;

    std::string Key() const override { return "Purchase_Transactions"; }
    void OnLoadSuccessful(GrantedPurchases granted) override { m_Granted = std::move(granted); }
    void OnLoadUnSuccessful() override { m_Granted = {}; }
    std::optional<GrantedPurchases> OnSave() override { return m_Granted; }

private:
    GrantedPurchases m_Granted;
};

}
