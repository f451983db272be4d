#pragma once

#include "Game/Battle/Screens/BattleStatistics.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Image;
class Label;
class SceneObject;
}

namespace Vardun
{

class UnitTurnOrderSlot;

/// How the battle ended: won or lost, against whom, and who fell.
class CombatFinishedPopup final : public Orlamet::ScreenView<CombatFinishedPopup, BattleStatistics>
{
public:
    /// Whether the player wants another battle at once: then the popup stays until that has come. Closing it means he
    /// does not.
    Engine::Task<bool> WaitForChoice();

    void Again() { m_WantsAgain = true; }

private:
    Engine::Task<> OnSetupBeforeShow(BattleStatistics statistics) override;
    void ShowLosses(const PlayerResult& own);

    std::vector<Engine::Ref<Engine::SceneObject>> HeaderWin;
    Engine::Ref<Engine::SceneObject> HeaderLose;
    Engine::Ref<Engine::Label> PlayerName;
    Engine::Ref<Engine::Image> PlayerField;
    Engine::Ref<Engine::Image> PlayerIcon;
    Engine::Ref<Engine::Label> OpponentName;
    Engine::Ref<Engine::Image> OpponentIcon;
    Engine::Ref<Engine::SceneObject> Loses;
    Engine::Ref<Engine::SceneObject> NoLoses;
    Engine::Ref<UnitTurnOrderSlot> LostUnit;

    bool m_WantsAgain = false;

    BOOST_DESCRIBE_CLASS(CombatFinishedPopup, (View), (Again), (),
                         (HeaderWin, HeaderLose, PlayerName, PlayerField, PlayerIcon, OpponentName, OpponentIcon, Loses,
                          NoLoses, LostUnit))
};

}
