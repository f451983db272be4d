#pragma once

#include "Game/Economy/Rewards/Battle/RewardTargets.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"

namespace Vardun
{

/// Rewards side by side, as high as the row; many of them share its width.
class RewardRow : public Engine::Component
{
public:
    virtual void Clear();
    bool IsEmpty() const { return m_Views.empty(); }

protected:
    /// Both give none when there is no view for it.
    RewardPrefab* Add(const IRewardAmount& reward);
    RewardPrefab* Add(const IRewardPreview& preview);

private:
    RewardPrefab* AddCopy(const RewardPrefab* prefab);
    void Arrange() const;

    const RewardPrefabService* m_RewardPrefabs = nullptr;
    const RewardPreviewPrefabs* m_PreviewPrefabs = nullptr;
    float m_Spacing = 16.0f;
    float m_Shape = 1.0f; // how many times as wide as high a view may be
    Engine::Ref<Engine::SceneObject> m_WhenEmpty;

    std::vector<Engine::Ref<RewardPrefab>> m_Views;

    BOOST_DESCRIBE_CLASS(RewardRow, (Engine::Component), (), (),
                         (m_RewardPrefabs, m_PreviewPrefabs, m_Spacing, m_Shape, m_WhenEmpty))
};

/// What a chest may hold ("Rewards/Previews").
class RewardInfoPanel final : public RewardRow
{
public:
    void Create(const RewardPreviews& previews);

private:
    BOOST_DESCRIBE_CLASS(RewardInfoPanel, (RewardRow), (), (), ())
};

/// What a battle brings or has brought ("Rewards/BattleRewards"). It gives nothing, and each setter adds to what is
/// shown.
class BattleRewardsPanel final : public RewardRow,
                                 public ICurrencyRewardsTarget,
                                 public IChestRewardsTarget,
                                 public ICardRewardsTarget,
                                 public IUpgradeCardRewardTarget
{
public:
    void Clear() override;
    /// Losses too; what is 0 is left out.
    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override;
    void SetChestReward(const VardunRewardChest& chest, int rank) override;
    void SetCardRewards(const CardRewardAmounts& rewards) override;
    void SetUpgradeCardReward(const UpgradeCardRewardAmounts& rewards) override;

    /// Lets its currencies fly to their counters, once.
    void ClaimVisual();

private:
    struct ShownCurrency
    {
        CurrencyChange Change;
        Engine::Ref<RewardPrefab> View;
    };

    std::vector<ShownCurrency> m_Currencies;

    BOOST_DESCRIBE_CLASS(BattleRewardsPanel, (RewardRow), (), (), ())
};

}
