/*
 * Draws ladders of gifts from two counts, the steps earned and the steps claimed, which are
 * compared with the index of each step. The two popups differ in the captions they write: one
 * numbers days, the other counts down play time. The panel keeps its views as long as the number
 * of steps stays the same.
 */
#include "Game/Economy/Rewards/Screens/RewardLadderPopups.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/Gifts/GameplayRewardDefinitions.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(LadderStepView);
ENGINE_TYPE(RewardLadderPanel);
ENGINE_TYPE(DailyRewardPopup);
ENGINE_TYPE(GameplayRewardPopup);

void LadderStepView::Show(const LadderStep& step, bool isEarned, bool isClaimed)
{
    const RewardChestType& type = *step.Chest->Chest->Type;
    m_Picture->SetPicture(isClaimed ? type.OpenedGraphic : type.Icon);
    m_Picture->SetTint(isClaimed ? Engine::Colour(0.45f, 0.45f, 0.45f, 1.0f) : Engine::Colour());
    m_Caption->SetText(step.Caption);
    m_Tick->SetActive(isClaimed);
    for (const auto& part : m_WhenWaiting)
        part->SetActive(isEarned && !isClaimed);
}

void RewardLadderPanel::ShowLadder(const RewardLadder& ladder, const std::vector<LadderStep>& steps)
{
    // Both are stored before any view is set up, since SetupPrefab reads them by index.
    m_Ladder = ladder;
    m_Steps = steps;
    m_ClaimButton->SetUsable(ladder.Waiting() > 0);
    if (Instances().size() != m_Steps.size())
        return Create(static_cast<int>(m_Steps.size()));
    // In place, so that the lights go on breathing.
    for (int index = 0; index < std::ssize(m_Steps); index++)
        SetupPrefab(*Instances()[index], index);
}

void RewardLadderPanel::SetupPrefab(LadderStepView& view, int index)
{
    // With 3 earned and 1 claimed, index 0 is claimed, 1 and 2 are waiting, and 3 is still to be
    // earned.
    view.Show(m_Steps[index], index < m_Ladder.Earned, index < m_Ladder.Claimed);
}

void DailyRewardPopup::Initialize(IVardunGameContext& context)
{
    BaseRewardPopup::Initialize(context);
    m_Definition = Orlamet::Require<IVardunConfiguration>(context.ServiceLocator()).DailyRewardDefinition();
}

void DailyRewardPopup::WriteSteps(std::vector<LadderStep>& steps) const
{
    steps.clear();
    // The size is read before the step is added, so the first caption gets 1.
    for (const VardunRewardChest* chest : m_Definition->Rewards)
        steps.push_back({chest, Engine::Format("{0} {1}", LocalizedTerms::Captions::Day, steps.size() + 1)});
}

void GameplayRewardPopup::Initialize(IVardunGameContext& context)
{
    BaseRewardPopup::Initialize(context);
    m_Definition = Orlamet::Require<IVardunConfiguration>(context.ServiceLocator()).GameplayRewardDefinition();
}

void GameplayRewardPopup::WriteSteps(std::vector<LadderStep>& steps) const
{
    // Resizing keeps the old captions and their memory; the loop overwrites both fields of each
    // step, so nothing old remains.
    steps.resize(m_Definition->Rewards.size());
    for (std::size_t i = 0; i < steps.size(); i++)
    {
        const PlayTimeReward& reward = m_Definition->Rewards[i];
        // For a reward at 30 minutes, 12 played leave 18 to count down. From 30 on this is zero or
        // less, and the chest's name takes the place of the time.
        const Engine::TimeSpan needed = reward.PlayTime - m_Gifts->PlayTime();
        steps[i].Chest = reward.Chest;
        if (needed <= Engine::TimeSpan())
            steps[i].Caption = reward.Chest->Chest->Type->Name();
        else
            steps[i].Caption.assign("<icon=currency/clock> ").append(WaitText(needed));
    }
}

}
