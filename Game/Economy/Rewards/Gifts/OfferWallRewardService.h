/*
 * Declares the store of offerwall credits that are earned but not yet granted. A consumer reads
 * the total, grants it and calls CreditsConsumed, while checks and the start of the game add to
 * it. Every change of the total by an answer or a consumer goes through SetData, which clamps and
 * saves.
 */
#pragma once

#include <cstdint>

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IAdEventRequest;
class IDeliveryService;
struct Delivery;

/// The saved record.
struct OfferwallData
{
    std::int64_t CreditsToAdd = 0; // from 0 to the largest int

    BOOST_DESCRIBE_CLASS(OfferwallData, (), (CreditsToAdd), (), ())
};

/// What the player has earned with the offers of others.
class IOfferWallRewardService : public virtual Orlamet::IService
{
public:
    /// Asks for news; the answer comes later.
    virtual void CheckOfferWallCredits() = 0;
    /// Not granted yet.
    virtual std::int64_t GetOfferwallCredits() const = 0;
    /// In the step that grants them.
    virtual void CreditsConsumed() = 0;
    // Replaces the total instead of adding to it: with 50 stored, setting 20 leaves 20.
    virtual void SetData(OfferwallData data) = 0;
};

class OfferWallRewardService final : public IOfferWallRewardService,
                                     public Orlamet::PersistentObjectBase<OfferwallData>,
                                     public Orlamet::IInitializable<Orlamet::IGameContext>,
                                     public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;

    void CheckOfferWallCredits() override;
    std::int64_t GetOfferwallCredits() const override { return m_Data.CreditsToAdd; }
    // Sets the total to 0 and does not subtract what was read. Credits added between the read and
    // this call would go with it, so both belong in one step.
    void CreditsConsumed() override { SetData({}); }
    void SetData(OfferwallData data) override;

    std::string Key() const override { return "Offerwall_Data"; }
    void OnLoadSuccessful(OfferwallData data) override;
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<OfferwallData> OnSave() override { return m_Data; }

private:
    // Returns whether the credits were taken over, which is also the answer to the ads side.
    bool Earn(std::int64_t credits);
    // Expects a delivery with positive credits; both callers check that.
    void Add(const Delivery& earned);

    OfferwallData m_Data;
    IAdEventRequest* m_Ads = nullptr;
    IDeliveryService* m_Deliveries = nullptr;
};

}
