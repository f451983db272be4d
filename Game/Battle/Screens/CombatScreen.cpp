#include "Game/Battle/Screens/CombatScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Toggle.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/Effects/ICameraEffectService.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Screens/HeroAvatarHeader.h"
#include "Game/Battle/Screens/UnitTargettingPanel.h"
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::CombatScreen);

namespace Vardun
{

using Orlamet::Messages;

void CombatScreen::Initialize(IVardunGameContext& context)
{
    Orlamet::ILocator& services = context.ServiceLocator();
    services.Get(m_CombatEvents);
    services.Get(m_CombatController);
    services.Get(m_CameraEffectService);
    services.Get(m_PlayerSettings);
    Orlamet::Guard::ThrowIfNull(m_CombatEvents);
    Orlamet::Guard::ThrowIfNull(m_CombatController);

    Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatScreen::OnBattleStarted);
    Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, this, &CombatScreen::OnBattleFinished);
    Messages::Subscribe(ChannelId::Combat::ENABLE_INPUT, this, &CombatScreen::OnEnableInput);
    Messages::Subscribe(ChannelId::Combat::DISABLE_INPUT, this, &CombatScreen::OnDisableInput);
    m_CombatEvents->TurnStarted.Add(this, &CombatScreen::OnTurnStarted);
    m_CombatEvents->UnitChanged.Add(this, &CombatScreen::OnUnitChanged);
    m_CombatEvents->UnitDied.Add(this, &CombatScreen::OnUnitDied);
    m_CombatEvents->UnitAttacked.Add(this, &CombatScreen::OnUnitAttacked);
    m_CombatEvents->UnitPassed.Add(this, &CombatScreen::OnUnitPassed);
    m_CombatEvents->UnitSummoned.Add(this, &CombatScreen::OnUnitSummoned);
}

void CombatScreen::DeInitialize()
{
    Engine::Time::SetScale(1.0f);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatScreen::OnBattleStarted);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_FINISHED, this, &CombatScreen::OnBattleFinished);
    Messages::Unsubscribe(ChannelId::Combat::ENABLE_INPUT, this, &CombatScreen::OnEnableInput);
    Messages::Unsubscribe(ChannelId::Combat::DISABLE_INPUT, this, &CombatScreen::OnDisableInput);
    m_CombatEvents->TurnStarted.Remove(this, &CombatScreen::OnTurnStarted);
    m_CombatEvents->UnitChanged.Remove(this, &CombatScreen::OnUnitChanged);
    m_CombatEvents->UnitDied.Remove(this, &CombatScreen::OnUnitDied);
    m_CombatEvents->UnitAttacked.Remove(this, &CombatScreen::OnUnitAttacked);
    m_CombatEvents->UnitPassed.Remove(this, &CombatScreen::OnUnitPassed);
    m_CombatEvents->UnitSummoned.Remove(this, &CombatScreen::OnUnitSummoned);
}

// The battle from its beginning to its end.

Engine::Task<> CombatScreen::OnSetupBeforeShow(CombatSetup combatSetup)
{
    m_CombatSetup = std::move(combatSetup);
    m_Opened = true;
    return {};
}

Engine::Task<> CombatScreen::OnFadeIn()
{
    if (m_CombatSetup)
        StartBattle(*std::exchange(m_CombatSetup, std::nullopt));
    Engine::Tween::KillAll(*Curtain);
    Curtain->SetAlpha(1.0f);
    co_await View::OnFadeIn();
    Engine::FadeTo(*Curtain, 0.0f, 0.5f).InRealTime();
}

void CombatScreen::StartBattle(CombatSetup setup)
{
    UnitOrderPanel->Clear();
    RoundText->SetText(Engine::Format(LocalizedTerms::Combat::Round, 1));
    OnDisableInput();
    m_CombatController->PrepareCombat(std::move(setup));
    const auto& sides = m_CombatController->Context()->Setup.PlayersSetup;
    for (std::size_t i = 0; i < std::min(sides.size(), PlayersPanels.size()); i++)
    {
        PlayersPanels[i]->SetHero(*sides[i]);
        sides[i]->SpellOrigin = PlayersPanels[i]->SpellOrigin();
    }
    m_CombatController->StartCombat();
    Auto->CheckSilently(false);
    SetSpeed(m_PlayerSettings ? m_PlayerSettings->Settings().GameSettings.GameSpeed : 1);
    Engine::Sounds::PlayMusic("Battle", true);
}

void CombatScreen::OnBattleStarted(BattleContext& context)
{
    TargettingPanel->StartCombat(context);
    m_CombatRunning = true;
}

void CombatScreen::OnBattleFinished(const CombatEndedArgs& args)
{
    if (args.BattleContext == m_CombatController->Context()) // not one that was left and is long over
        EndBattle();
}

void CombatScreen::LeaveBattle()
{
    m_CombatController->CancelCombat();
    EndBattle();
}

void CombatScreen::EndBattle()
{
    if (!m_Opened)
        return;
    const std::shared_ptr<BattleContext> battle = m_CombatController->Context();
    Engine::Time::SetScale(1.0f);
    m_CombatRunning = false;
    OnDisableInput();
    TargettingPanel->EndCombat(*battle);
    const std::vector<PlayerResult>& results = battle->Result.Result;
    m_BattleStats = {results.at(0), results.at(1), battle->Turn.Number, battle};
    m_Opened = false;
}

Engine::Task<BattleStatistics> CombatScreen::WaitToFinish()
{
    co_await Engine::WaitUntil([this] { return !m_Opened; });
    co_return std::exchange(m_BattleStats, {});
}

void CombatScreen::OnShow(bool)
{
    if (m_CombatRunning)
        SetSpeed(m_Speed);
}

void CombatScreen::OnHide(bool, bool)
{
    Engine::Time::SetScale(1.0f);
}

void CombatScreen::OnCleanUp()
{
    UnitOrderPanel->Clear();
}

// What the player wants.

void CombatScreen::UIInteraction()
{
    Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
}

void CombatScreen::PassUnit()
{
    UIInteraction();
    Messages::Publish(ChannelId::Combat::PASS_UNIT);
}

void CombatScreen::SkipUnit()
{
    UIInteraction();
    Messages::Publish(ChannelId::Combat::SKIP_UNIT);
    Skip->SetUsable(false);
}

void CombatScreen::OnPlayer1AI(bool isAi)
{
    std::shared_ptr<IPlayerBrain> brain;
    if (isAi)
        brain = std::make_shared<VardunSimpleAiPlayerBrain>(nullptr, 0);
    else
        brain = std::make_shared<PlayerInputStateMachineBrain>();
    Messages::Publish(ChannelId::Combat::SWAP_BRAIN, brain, 0);
    UIInteraction();
}

void CombatScreen::ToggleSpeed()
{
    SetSpeed(m_Speed % 3 + 1);
    if (m_PlayerSettings)
        m_PlayerSettings->SetGameSpeed(static_cast<std::uint8_t>(m_Speed));
}

void CombatScreen::SetSpeed(int level)
{
    m_Speed = std::clamp(level, 1, 3);
    const int scale = 1 << (m_Speed - 1);
    Engine::Time::SetScale(static_cast<float>(scale));
    SpeedText->SetText(std::to_string(scale) + "x");
}

void CombatScreen::Leave()
{
    CloseScreen();
}

bool CombatScreen::OnCanHideScreen(bool)
{
    UIInteraction();
    if (!m_Opened)
        return true;
    m_ScreenHolder->Show(GenericVardunPopup::ID,
                         {.Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_LeaveBattle,
                          .Description = LocalizedTerms::GenericPopup::GenericPopup_Description_LeaveBattle,
                          .ConfirmAction = [this] { LeaveBattle(); },
                          .Icon = Engine::Sprite::Load("Icons/exit-door"),
                          .Yes = LocalizedTerms::Button::Leave,
                          .No = LocalizedTerms::Button::Stay});
    return false;
}

// What the battle tells.

void CombatScreen::OnEnableInput(const EnableInputArgs& args)
{
    Pass->SetUsable(args.CanPass);
    Skip->SetUsable(true);
}

void CombatScreen::OnDisableInput()
{
    Pass->SetUsable(false);
    Skip->SetUsable(false);
}

void CombatScreen::RefreshOrder()
{
    if (const auto battle = m_CombatController->Context(); battle && m_Opened)
        UnitOrderPanel->Refresh(*battle);
}

void CombatScreen::OnTurnStarted()
{
    const int round = m_CombatController->Context()->Turn.Number;
    RoundText->SetText(Engine::Format(LocalizedTerms::Combat::Round, round));
    RefreshOrder();
}

void CombatScreen::OnUnitChanged(IUnit& unit)
{
    if (unit.PlayerNumber() == 0 && !Auto->IsChecked())
        Engine::Sounds::Play("TurnStart");
    RefreshOrder();
}

void CombatScreen::OnUnitPassed(const UnitPassedParams&)
{
    RefreshOrder();
}

void CombatScreen::OnUnitSummoned(IUnit& unit)
{
    if (m_CombatRunning)
        TargettingPanel->UnitSummoned(unit);
}

void CombatScreen::OnUnitDied(IUnit& unit)
{
    Engine::Sounds::PlayGroup("Death");
    if (m_CombatController->Context()->GameFinished())
        Engine::Time::SetScale(1.0f); // whoever hurries still sees the winners cheer
    RefreshOrder();
}

void CombatScreen::OnUnitAttacked(const AttackEventArgs& args)
{
    const int fallen = args.Damage.StackDead;
    if (fallen > 0)
        RefreshOrder();
    if (!m_CameraEffectService)
        return;
    const float power = args.Damage.IsCriticalHit ? CriticalShakePower : fallen > 0 ? 1.0f : MiniShakePower;
    m_CameraEffectService->Shake(power);
    m_CameraEffectService->ShakePosition(power);
}

}
