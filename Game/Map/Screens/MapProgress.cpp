/*
 * Shows how far a map is done as a bar with chests along it, and offers a reached chest for
 * claiming. Setup fills the bar and its checkpoints, while SetFill can also move the bar alone.
 * RefreshCheckpointsReached chooses the chest on offer and keeps its index, which ClaimClicked
 * passes on.
 */
#include "Game/Map/Screens/MapProgress.h"

#include "Engine/UI/Button.h"
#include "Game/Core/Widgets/Fillers.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/State/MapInstance.h"

namespace Vardun
{

ENGINE_TYPE(ProgressRewardCheckpoint);
ENGINE_TYPE(MapProgress);

void ProgressRewardCheckpoint::Setup(int index, const Engine::Sprite* graphic, float progressNeeded)
{
    m_Index = index;
    Graphic->SetPicture(graphic);
    Graphic->SetOn(graphic != nullptr);
    ProgressText->SetText(Engine::Format("{0:F0} %", progressNeeded * 100.0f));
    if (AdjustPosition)
    {
        Engine::UIPlace& place = *Owner().Get<Engine::UIPlace>();
        // Both anchors get the share as x: at 0.25 the checkpoint sits a quarter along its parent,
        // however wide that is.
        place.SetAnchors({progressNeeded, place.AnchorLow().y}, {progressNeeded, place.AnchorHigh().y});
        Root->SetLocalScale(glm::vec3(0.5f));
    }
    Button->SetUsable(false); // rewards are claimed below the bar
}

void MapProgress::Created()
{
    for (const Engine::Ref<ProgressRewardCheckpoint>& checkpoint : CheckpointRewards)
        checkpoint->OnClick.Add(this, &MapProgress::CheckpointClick);
}

void MapProgress::Setup(const MapInstance& map)
{
    m_MapName->SetText(map.Settings->Name());
    SetFill(map, false);
    const std::span<const ProgressReward> rewards = ShowRewards(map);
    Owner().Get<Engine::UIPlace>()->ResizeAlong(1, rewards.empty() ? m_HeightWithoutChests : m_Height);
    for (std::size_t i = 0; i < CheckpointRewards.size(); i++)
    {
        CheckpointRewards[i]->Owner().SetActive(i < rewards.size());
        if (i >= rewards.size())
            continue;
        const int index = static_cast<int>(i);
        // A map without data has nothing claimed.
        const bool isClaimed = map.Data && map.Data->IsClaimed(index);
        const RewardChestType& chest = *rewards[i].RewardChest->Chest->Type;
        // Picture 0 is for unclaimed and 1 for claimed; at() throws if it is missing.
        CheckpointRewards[i]->Setup(index, Graphics.at(isClaimed ? 1 : 0), rewards[i].Portion);
        CheckpointRewards[i]->ShowChest(isClaimed ? chest.OpenedGraphic : chest.Icon);
    }
}

void MapProgress::SetFill(const MapInstance& map, bool animate)
{
    constexpr float seconds = 0.4f;
    constexpr float roundingFault = 1e-4f; // 29 of 100 are not 28 %
    const float progress = map.Progress();
    // A tween still running would write its own amounts over the new one.
    m_Filling.Kill();
    const auto fill = [this](float amount) { ProgressFill->fillAmount = amount; };
    if (animate)
        m_Filling = Engine::TweenValue(ProgressFill->fillAmount, progress, seconds, fill).OwnedBy(*this);
    else
        fill(progress);
    // Rounded down, as the format alone would turn 99.6 into 100 before the map is done.
    ProgressPercentage->SetText(Engine::Format("{0:F0} %", std::floor(progress * 100.0f + roundingFault)));
}

std::span<const ProgressReward> MapProgress::ShowRewards(const MapInstance& map)
{
    const MapProgressRewards* rewards = map.Settings->ProgressRewards;
    Checkpoints->SetActive(rewards != nullptr);
    // Cut to the number of checkpoints, so that one index fits both: 5 rewards on 3 checkpoints
    // give 3.
    if (rewards)
        return std::span(rewards->Rewards).first(std::min(rewards->Rewards.size(), CheckpointRewards.size()));
    ShowOnReach->SetActive(false);
    return {};
}

bool MapProgress::RefreshCheckpointsReached(const MapInstance& map)
{
    m_ShowingReward = -1;
    int index = 0;
    for (const ProgressReward& reward : ShowRewards(map))
    {
        // The loop goes on after a hit, so the last one wins. At 0.6, with unclaimed chests at
        // 0.25 and 0.5, index 1 is offered; once that is claimed, the next refresh offers index 0.
        if (map.Data && map.Progress() >= reward.Portion && !map.Data->IsClaimed(index))
        {
            m_ShowingReward = index;
            UnclaimedImage->SetPicture(reward.RewardChest->Chest->Type->Icon);
        }
        index++;
    }
    ShowOnReach->SetActive(m_ShowingReward != -1);
    return m_ShowingReward != -1;
}

void MapProgress::ClaimClicked()
{
    // At -1 no chest is on offer, and the click is dropped.
    if (m_ShowingReward != -1)
        OnProgressRewardClick(m_ShowingReward);
}

}
