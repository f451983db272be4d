#pragma once

#include "Game/Progress/Events/Modes/EventBattles.h"
#include "Game/Progress/Events/Screens/GeneratedOpponentViews.h"
#include "Game/Progress/Events/Screens/VardunEventVisualPrefab.h"
#include "Packages/Scrolling/GenericInfinityScrollView.h"

namespace Vardun
{

class TowerBattleGameMode;

/// The floors of a tower, from the ground up.
class TowerBattleInfinityScroller final
    : public Orlamet::GenericInfinityScrollView<GeneratedOpponent, GeneratedOpponentView>
{
public:
    /// With the floor's index. A floor tells those who listen when it is made.
    Engine::Event<int> OnClick;
    std::vector<RankReachedRewards> Rewards;

    int CurrentRank() const { return m_CurrentRank; }
    void SetCurrentRank(int rank);

private:
    void OnPrefabInstantiated(GeneratedOpponentView& floor) override { OnClick.CopyTo(floor.OnClick); }
    void ReloadItemData(int index, GeneratedOpponentView& floor) override;

    int m_CurrentRank = 0;

    BOOST_DESCRIBE_CLASS(TowerBattleInfinityScroller, (GenericInfinityScrollView), (), (), ())
};

/// A tower, with the floor in view that is to be fought for.
class TowerBattleGameModeVisualPrefab final : public VardunEventVisualPrefab
{
public:
    void Initialize(IVardunGameContext& context, TowerBattleGameMode& mode);
    void Setup(ITimedEvent& timedEvent) override;

private:
    void ShowPrizes();
    void ShowTower();
    void HandleFloorClick(int index);

    Engine::Ref<Engine::Label> CurrentRank;
    Engine::Ref<TowerBattleInfinityScroller> OponentsTowerScroller;

    TowerBattleGameMode* m_Mode = nullptr;

    BOOST_DESCRIBE_CLASS(TowerBattleGameModeVisualPrefab, (VardunEventVisualPrefab), (), (),
                         (CurrentRank, OponentsTowerScroller))
};

using TowerGamePrefabVisual = TimedEventPrefabVisualBase<TowerBattleGameModeVisualPrefab, TowerBattleGameMode>;

}
