#pragma once

#include "Engine/UI/Bar.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"
#include "Packages/Utilities/Components/ActionToggle.h"

namespace Vardun
{

class IChallenge;

/// One step: the points it needs, its reward, and a button or the mark that it is claimed.
class ChallengeRewardWidget final : public Orlamet::ScreenWidget, public IButtonPrefab
{
public:
    int Step = 0;

    void SetPoints(int points) { PointCount->SetText(std::to_string(points)); }
    void SetPointIcon(const Engine::Sprite* icon) { PointIcon->SetPicture(icon); }
    /// The reward's view stays as long as its template is the same.
    void SetReward(const IRewardAmount& amount, const RewardPrefab& prefab);
    void SetClaimed(bool claimed) { ClaimedToggle->SetValue(claimed); }
    /// Whether it offers its button.
    void SetReached(bool reached) { ClaimButton->SetActive(reached); }
    void SetProgress(float progress) { Progress->SetValue(progress); }

    Engine::Button& Button() const override { return *ClaimButton->GetBelow<Engine::Button>(Engine::Search::All); }

private:
    void ReplaceView(const RewardPrefab& prefab);

    Engine::Ref<Engine::Label> PointCount;
    Engine::Ref<Engine::Icon> PointIcon;
    Engine::Ref<Engine::Bar> Progress;
    Engine::Ref<Orlamet::ActionToggle> ClaimedToggle;
    Engine::Ref<Engine::SceneObject> ClaimButton;
    Engine::Ref<Engine::SceneObject> RewardParent;

    const RewardPrefab* m_Prefab = nullptr;
    Engine::Ref<RewardPrefab> m_Instance;

    BOOST_DESCRIBE_CLASS(ChallengeRewardWidget, (Orlamet::ScreenWidget), (), (),
                         (PointCount, PointIcon, Progress, ClaimedToggle, ClaimButton, RewardParent))
};

/// The steps of one run, where the player claims them one by one or all at once.
class ChallengeRewardsPanel final : public RecyclablePrefabPanel<ChallengeRewardWidget>,
                                    public IPrefabClickHandler<ChallengeRewardWidget>
{
public:
    void Create(std::shared_ptr<IChallenge> challenge);
    void OnClicked(ChallengeRewardWidget& row, int index) override;
    void ClaimAllClick();

private:
    void SetupPrefab(ChallengeRewardWidget& row, int index) override;
    void Refresh();

    Engine::Ref<Engine::Button> ClaimAll;
    const RewardPrefabService* m_RewardPrefab = nullptr;

    std::shared_ptr<IChallenge> m_Challenge;

    BOOST_DESCRIBE_CLASS(ChallengeRewardsPanel, (RecyclablePrefabPanel<ChallengeRewardWidget>), (ClaimAllClick), (),
                         (ClaimAll, m_RewardPrefab))
};

}
