/*
 * Draws a run as one bar with a mark for each reward step. Setup fills the bar and the text, then
 * Create has SetupPrefab place the marks.
 */
#include "Game/Progress/Challenges/Screens/ChallengeProgressBar.h"

#include "Game/Economy/Rewards/RewardPreview.h"
#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeProgressBar);

namespace
{

/// Which card it is, is too small to see.
const Engine::Sprite* PictureOf(const IRewardAmount& reward)
{
    const auto* cards = dynamic_cast<const CardRewardAmount*>(&reward);
    return cards ? CardRewardPreview(cards->CardType).Icon() : reward.Icon();
}

}

void ChallengeProgressBar::Setup(IChallenge& challenge)
{
    const int steps = challenge.Rewards().RewardSteps();
    float done = 0.0f;
    for (int step = 1; step <= steps; step++)
        done += ProgressTowardsStep(challenge, step);
    // Averages over the steps, whatever points each needs: with 4 steps at 1, 0.5, 0 and 0 the bar
    // stands at 0.375.
    m_Bar->SetValue(done / static_cast<float>(steps));

    const int needed = challenge.Rewards().GetRewardStepPointsNeeded(steps);
    // Capped at the last step's need, so 130 points of 100 read 100/100.
    m_Points->SetText(Engine::Format("{0}/{1}", std::min(challenge.CurrentPoints(), needed), needed));

    // Set before Create because SetupPrefab reads it.
    m_Challenge = &challenge;
    Create(steps);
}

void ChallengeProgressBar::SetupPrefab(Engine::Image& mark, int index)
{
    const IChallengeRewards& rewards = m_Challenge->Rewards();
    mark.SetPicture(PictureOf(*rewards.GetRewards(index + 1)));
    mark.SetTint(rewards.RewardStepReached(index + 1) ? Engine::Colour() : Engine::Colour(0.5f, 0.5f, 0.5f, 1.0f));

    // A mark sits at the end of its step's share: of 4 steps, index 0 lands at 0.25 and index 3 at
    // 1.
    const glm::vec2 spot(static_cast<float>(index + 1) / static_cast<float>(rewards.RewardSteps()), 0.5f);
    mark.Owner().Get<Engine::UIPlace>()->SetAnchors(spot, spot);
}

}
