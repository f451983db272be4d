#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Events/Event.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

class Filler;
struct MapInstance;
struct ProgressReward;

/// A chest along the bar of a map's progress.
class ProgressRewardCheckpoint final : public Engine::Component
{
public:
    Engine::Event<int> OnClick;

    void Setup(int index, const Engine::Sprite* graphic, float progressNeeded);
    void ShowChest(const Engine::Sprite* chest) { m_Chest->SetPicture(chest); }
    void Click() { OnClick(m_Index); }

private:
    Engine::Ref<Engine::Image> Graphic; // tells whether it is claimed
    Engine::Ref<Engine::Image> m_Chest;
    Engine::Ref<Engine::Label> ProgressText;
    Engine::Ref<Engine::Button> Button;
    Engine::Ref<Engine::Place> Root;
    bool AdjustPosition = false; // it stands where the bar will be when it is reached

    int m_Index = 0;

    BOOST_DESCRIBE_CLASS(ProgressRewardCheckpoint, (Engine::Component), (Click), (),
                         (Graphic, m_Chest, ProgressText, Button, Root, AdjustPosition))
};

/// How much of the map is done, the chests for that, and the one that waits to be claimed.
class MapProgress final : public Engine::Component
{
public:
    /// With the reward's index.
    Engine::Event<int> OnProgressRewardClick;

    void Setup(const MapInstance& map);
    void SetFill(const MapInstance& map, bool animate);
    /// Whether a reward waits. Of several, the last is offered first.
    bool RefreshCheckpointsReached(const MapInstance& map);
    void ClaimClicked();

private:
    void Created() override;
    void CheckpointClick(int index) { OnProgressRewardClick(index); }
    /// Those of the map for which there is a checkpoint.
    std::span<const ProgressReward> ShowRewards(const MapInstance& map);

    Engine::Ref<Engine::Label> m_MapName;
    Engine::Ref<Filler> ProgressFill;
    Engine::Ref<Engine::Label> ProgressPercentage;
    Engine::Ref<Engine::SceneObject> Checkpoints;
    std::vector<Engine::Ref<ProgressRewardCheckpoint>> CheckpointRewards;
    std::vector<const Engine::Sprite*> Graphics; // not claimed, claimed
    Engine::Ref<Engine::SceneObject> ShowOnReach;
    Engine::Ref<Engine::Image> UnclaimedImage;
    float m_Height = 0.0f;
    float m_HeightWithoutChests = 0.0f;

    int m_ShowingReward = -1;
    Engine::Tween m_Filling;

    BOOST_DESCRIBE_CLASS(MapProgress, (Engine::Component), (ClaimClicked), (),
                         (m_MapName, ProgressFill, ProgressPercentage, Checkpoints, CheckpointRewards, Graphics,
                          ShowOnReach, UnclaimedImage, m_Height, m_HeightWithoutChests))
};

}
