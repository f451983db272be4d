/*
 * Writes a reward or a preview into whichever of the picture, text and badge exist. Both paths set
 * the common parts first and then call the SetupDetails hook, which derived views override to add
 * to or replace them.
 */
#include "Game/Economy/Rewards/Views/RewardPrefab.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Objects/SceneObjects.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(RewardPrefab);

using Orlamet::WhiteSpaceFormat;

void RewardPrefab::SetReward(const IRewardAmount& reward)
{
    ShowPicture(reward.Icon());
    SetAmount(reward.Amount);
    if (m_NewBadge)
        m_NewBadge->SetActive(reward.IsNew);
    // Last on purpose: a derived view may overwrite the amount written above, as promoted cards
    // do.
    SetupDetails(reward);
}

void RewardPrefab::SetReward(const IRewardPreview& preview)
{
    const glm::ivec2& range = preview.PossibleAmounts;
    ShowPicture(preview.Icon());
    // A range of 5 to 5 reads "5", and 5 to 10 reads "5–10". The amount pattern is not applied to
    // previews.
    Write(WhiteSpaceFormat(range.x) + (range.x == range.y ? "" : "–" + WhiteSpaceFormat(range.y)));
    HideNewBadge();
    SetupDetails(preview);
}

void RewardPrefab::SetAmount(int amount)
{
    Write(Engine::Format(m_AmountPattern, WhiteSpaceFormat(amount)));
}

void RewardPrefab::HideNewBadge()
{
    Orlamet::Deactivate(m_NewBadge);
}

void RewardPrefab::Write(const std::string& amount)
{
    if (m_AmountText)
        m_AmountText->SetText(amount);
}

void RewardPrefab::ShowPicture(const Engine::Sprite* picture)
{
    if (m_RewardIcon)
        m_RewardIcon->SetPicture(picture);
}

}
