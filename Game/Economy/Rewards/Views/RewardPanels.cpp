/*
 * Fills rows with copies of reward prefabs and lays them out again after each addition. A reward
 * or preview is matched to a prefab, the copy is placed under the row, and only then is it told
 * what to show. The battle panel also remembers which view belongs to which currency, so that it
 * can later announce the gains from where they are shown.
 */
#include "Game/Economy/Rewards/Views/RewardPanels.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(RewardRow);
ENGINE_TYPE(RewardInfoPanel);
ENGINE_TYPE(BattleRewardsPanel);

namespace
{

Engine::UIPlace& RectangleOf(const Engine::Component& view)
{
    return dynamic_cast<Engine::UIPlace&>(view.Owner().GetPlace());
}

}

void RewardRow::Clear()
{
    // The list is emptied before the first object is destroyed, so the row already counts as empty
    // during the loop.
    for (const auto& view : std::exchange(m_Views, {}))
        Engine::Destroy(&view->Owner());
    if (m_WhenEmpty)
        m_WhenEmpty->SetActive(true);
}

RewardPrefab* RewardRow::Add(const IRewardAmount& reward)
{
    RewardPrefab* view = AddCopy(m_RewardPrefabs->GetRewardPrefab(reward));
    if (view)
        view->SetReward(reward);
    return view;
}

RewardPrefab* RewardRow::Add(const IRewardPreview& preview)
{
    RewardPrefab* view = AddCopy(m_PreviewPrefabs->GetRewardPrefab(preview));
    if (view)
        view->SetReward(preview);
    return view;
}

// Returns null without touching the row when there is no prefab, so the placeholder stays visible
// if nothing else was added.
RewardPrefab* RewardRow::AddCopy(const RewardPrefab* prefab)
{
    if (!prefab)
        return nullptr;
    m_Views.push_back(&Engine::MakeCopy(*prefab, &Owner()));
    if (m_WhenEmpty)
        m_WhenEmpty->SetActive(false);
    // Must come after the push: Arrange divides by the number of views, which is at least 1 from
    // here on.
    Arrange();
    return m_Views.back().Get();
}

void RewardRow::Arrange() const
{
    const glm::vec2 room = RectangleOf(*this).Size();
    const auto count = static_cast<float>(m_Views.size());
    // A step is one view plus one gap. With a room of 500 by 100, spacing 16 and shape 1, three
    // views take min(116, 172) = 116 and are 100 wide; six take min(116, 86) = 86 and are 70 wide,
    // which fills the 500 exactly.
    const float step = std::min(room.y * m_Shape + m_Spacing, (room.x + m_Spacing) / count);
    // Centres the row around 0: three views with a step of 116 sit at -116, 0 and 116.
    float x = -step * (count - 1.0f) / 2.0f;
    for (const auto& view : m_Views)
    {
        RectangleOf(*view).Resize({step - m_Spacing, room.y});
        RectangleOf(*view).SetAnchoredPosition({x, 0.0f});
        x += step;
    }
}

void RewardInfoPanel::Create(const RewardPreviews& previews)
{
    Clear();
    for (const auto& preview : previews)
        Add(*preview);
}

void BattleRewardsPanel::Clear()
{
    RewardRow::Clear();
    m_Currencies.clear();
}

void BattleRewardsPanel::SetCurrencyRewards(const GameCurrencyRewards& rewards)
{
    // The change is kept even if no view was made for it; ClaimVisual skips such entries.
    for (const CurrencyChange& change : rewards.Rewards)
        if (change.Currency && change.Value != 0)
            m_Currencies.push_back({change, Add(CurrencyRewardAmount(change.Currency, change.Value))});
}

void BattleRewardsPanel::SetChestReward(const VardunRewardChest& chest, int)
{
    Add(ChestRewardPreview(chest));
}

void BattleRewardsPanel::SetCardRewards(const CardRewardAmounts& rewards)
{
    for (const auto& reward : rewards)
        Add(*reward);
}

void BattleRewardsPanel::SetUpgradeCardReward(const UpgradeCardRewardAmounts& rewards)
{
    for (const auto& reward : rewards)
        Add(*reward);
}

void BattleRewardsPanel::ClaimVisual()
{
    // Taking the list out first makes a second call do nothing. Losses are shown in the row but
    // not announced here, and the views themselves stay until Clear.
    for (const auto& [change, view] : std::exchange(m_Currencies, {}))
        if (view && change.Value > 0)
            Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, change, view->Owner().GetPlace().Position());
}

}
