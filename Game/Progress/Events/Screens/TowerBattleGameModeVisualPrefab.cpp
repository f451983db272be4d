/*
 * Shows a tower event: the battles won, the prizes and a scrolling list of opponents. One number
 * drives it all, the rank, which counts the floors won and so is also the index of the floor to
 * fight next. Initialize must come before Setup, which reads the mode stored there.
 */
#include "Game/Progress/Events/Screens/TowerBattleGameModeVisualPrefab.h"

#include "Engine/Text/Format.h"
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"
#include "Game/Progress/Events/Screens/EventPrizes.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(TowerBattleInfinityScroller);
ENGINE_TYPE(TowerBattleGameModeVisualPrefab);

void TowerBattleInfinityScroller::SetCurrentRank(int rank)
{
    m_CurrentRank = rank;
    ForceReload(GetCurrentIndex());
}

void TowerBattleInfinityScroller::ReloadItemData(int index, GeneratedOpponentView& floor)
{
    GenericInfinityScrollView::ReloadItemData(index, floor);
    // At rank 3, floors 0 to 2 are completed, 3 is open and those from 4 on are locked. Rewards
    // count from one, hence index + 1.
    floor.SetCompleted(index < m_CurrentRank);
    floor.SetLocked(index > m_CurrentRank);
    floor.SetReward(ChestForRank(Rewards, index + 1));
    floor.SetCustomSetup(index + 1 == TotalNumberItem());
}

void TowerBattleGameModeVisualPrefab::Initialize(IVardunGameContext& context, TowerBattleGameMode& mode)
{
    m_Mode = &mode;
    VardunEventVisualPrefab::Initialize(context);
    ShowRules(mode.Environment());
    // Added before Setup fills the scroller, since a floor takes over the listeners when it is
    // made.
    OponentsTowerScroller->OnClick.Add(this, &TowerBattleGameModeVisualPrefab::HandleFloorClick);
}

void TowerBattleGameModeVisualPrefab::Setup(ITimedEvent& timedEvent)
{
    VardunEventVisualPrefab::Setup(timedEvent);
    CurrentRank->SetText(Engine::Format("{0}/{1}", m_Mode->CurrentRank(), m_Mode->BattleCount()));
    ShowPrizes();
    if (!timedEvent.Finished())
        ShowTower();
}

void TowerBattleGameModeVisualPrefab::ShowPrizes()
{
    std::vector<EventPrize> prizes;
    for (const auto& [rank, chest] : m_Mode->TowerSetup().Rewards)
        prizes.push_back({chest, Orlamet::AddOrdinal(rank), rank <= m_Mode->CurrentRank()});
    Prizes->Create(prizes);
}

/// The view climbs a floor, and ends with the last one won at its foot.
void TowerBattleGameModeVisualPrefab::ShowTower()
{
    constexpr float ClimbSeconds = 0.6f;
    const int rank = m_Mode->CurrentRank();
    OponentsTowerScroller->Rewards = m_Mode->TowerSetup().Rewards;
    OponentsTowerScroller->Setup(m_Mode->Oponents());
    OponentsTowerScroller->SetCurrentRank(rank);
    // At rank 3 the view slides from floor 1 to floor 2, the last one won. Below 2 there is no
    // earlier floor to slide from.
    if (rank < 2)
        OponentsTowerScroller->SetCurrentIndex(0);
    else
        OponentsTowerScroller->SlideFrom(rank - 2, rank - 1, ClimbSeconds);
}

void TowerBattleGameModeVisualPrefab::HandleFloorClick(int index)
{
    // Floors already won and those still locked ignore the click.
    if (index == m_Mode->CurrentRank())
        TriggerClick();
}

}
