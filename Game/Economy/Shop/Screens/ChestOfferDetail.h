/*
 * Declares the view of one chest on offer, which adds a picture and a reward list to the price and
 * caption of its base class. One overload takes the catalogue entry itself; the other two find
 * that entry first.
 */
#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Shop/Screens/OfferDetail.h"

namespace Vardun
{

class IBattleProgressService;
class IVardunConfiguration;
class IVardunRewardService;
class RewardChest;
class RewardChestType;
class RewardInfoPanel;
class VardunRewardChest;

/// A chest with its price, and what it may hold for this player.
class ChestOfferDetail : public OfferDetail, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    // Nothing to undo, since Initialize only looks up services and subscribes to nothing.
    void DeInitialize() override {}

    void SetChestOffer(const VardunRewardChest& chest, const CurrencyChange& price, const std::string& offerName);
    /// Both throw when the catalogue has no such chest.
    void SetChestOffer(const RewardChestType& type, const CurrencyChange& price, const std::string& offerName);
    void SetChestOffer(const RewardChest& chest, const CurrencyChange& price, const std::string& offerName);

private:
    Engine::Ref<Engine::Image> ChestImage;
    Engine::Ref<RewardInfoPanel> RewardInfo;

    // These three are filled by Initialize and are null until then, so no offer can be set
    // earlier.
    IBattleProgressService* m_BattleProgressService = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    IVardunConfiguration* m_VardunConfiguration = nullptr;

    BOOST_DESCRIBE_CLASS(ChestOfferDetail, (OfferDetail), (), (), (ChestImage, RewardInfo))
};

}
