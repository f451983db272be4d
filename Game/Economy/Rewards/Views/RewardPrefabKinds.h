#pragma once

#include "Game/Economy/Rewards/Views/RewardPrefab.h"

namespace Vardun
{

class GameCardHeader;

/// Copies of a unit, spell or hero, or the promotion of a unit, as its card.
class CardRewardPrefab final : public RewardPrefab
{
    void SetupDetails(const IRewardAmount& rewardAmount) override;
    void SetupDetails(const IRewardPreview& rewardPreview) override;
    void ShowPromotion(const UnitCard& card);

    Engine::Ref<GameCardHeader> m_Header;

    BOOST_DESCRIBE_CLASS(CardRewardPrefab, (RewardPrefab), (), (), (m_Header))
};

/// A closed chest with its name.
class ChestRewardPrefab final : public RewardPrefab
{
    using RewardPrefab::SetupDetails;
    void SetupDetails(const IRewardPreview& rewardPreview) override;

    BOOST_DESCRIBE_CLASS(ChestRewardPrefab, (RewardPrefab), (), (), ())
};

}
