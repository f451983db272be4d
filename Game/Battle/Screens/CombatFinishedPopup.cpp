#include "Game/Battle/Screens/CombatFinishedPopup.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"

ENGINE_TYPE(Vardun::CombatFinishedPopup);

namespace Vardun
{

Engine::Task<> CombatFinishedPopup::OnSetupBeforeShow(BattleStatistics statistics)
{
    m_WantsAgain = false;
    const PlayerResult& own = statistics.PlayerOneResult;
    const PlayerResult& other = statistics.PlayerTwoResult;
    for (const auto& object : HeaderWin)
        object->SetActive(own.Win);
    HeaderLose->SetActive(!own.Win);
    Engine::Sounds::StopMusic();
    Engine::Sounds::Play(own.Win ? "Victory" : "Defeat");

    PlayerName->SetText(own.Player->PlayerName);
    OpponentName->SetText(other.Player->PlayerName);
    if (const Hero* hero = own.Player->PlayerHero().Hero())
    {
        PlayerIcon->SetPicture(hero->Icon());
        if (hero->Fraction)
            PlayerField->SetPicture(hero->Fraction->Art("hero-field"));
    }
    if (const Hero* hero = other.Player->PlayerHero().Hero())
        OpponentIcon->SetPicture(hero->Icon());
    ShowLosses(own);
    return {};
}

void CombatFinishedPopup::ShowLosses(const PlayerResult& own)
{
    for (Engine::SceneObject* before : Loses->Children())
        Engine::Destroy(before);
    for (const UnitCombat& stack : own.UnitState)
        if (stack.HasLoos())
            Engine::MakeCopy(*LostUnit, Loses.Get())
                .Show(*stack.UnitTemplate(), own.Player->PlayerNumber, "–" + std::to_string(stack.Count));
    NoLoses->SetActive(std::ranges::none_of(own.UnitState, &UnitCombat::HasLoos));
}

Engine::Task<bool> CombatFinishedPopup::WaitForChoice()
{
    co_await Engine::WaitUntil([this] { return m_WantsAgain || !m_ScreenOnStack; });
    co_return m_WantsAgain;
}

}
