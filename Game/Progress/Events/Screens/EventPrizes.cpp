/*
 * Fills a prize view with the chest's icon, its goal and the mark of a prize already won.
 */
#include "Game/Progress/Events/Screens/EventPrizes.h"

#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

ENGINE_TYPE(EventPrizeView);
ENGINE_TYPE(EventPrizesPanel);

void EventPrizeView::SetPrize(const EventPrize& prize)
{
    m_Chest->SetPicture(prize.Chest->Chest->Type->Icon);
    m_Goal->SetText(prize.Goal);
    m_Won->SetActive(prize.IsWon);
}

}
