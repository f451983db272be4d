/*
 * Carries a battle from its setup to its statistics. A setup is stored first, turned into a
 * prepared battle behind the curtain during the fade-in, and started once the curtain has lifted.
 * From then on combat events and messages refresh the panels, while the player's clicks go out as
 * messages on the combat channels. A decided battle and an abandoned one both pass through
 * EndBattle, which fills the statistics and clears m_Opened; the next AfterFrame then releases
 * whoever awaits WaitToFinish. Time scale is global, so the screen sets it back to 1 whenever it
 * hides, ends a battle or is torn down.
 */
#include "Game/Battle/Screens/CombatScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Fonts/TextLayout.h"
#include "Engine/Input/Input.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Toggle.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/Effects/ICameraEffectService.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Screens/GameSettingsPanel.h"
#include "Game/Battle/Screens/Heroes/HeroAvatarHeader.h"
#include "Game/Battle/Screens/Heroes/HeroInfoPanel.h"
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"
#include "Game/Battle/Screens/Heroes/SpellBookButton.h"
#include "Game/Battle/Screens/Info/BattleInfoPanel.h"
#include "Game/Battle/Screens/Info/CombatDebugPanel.h"
#include "Game/Battle/Screens/Info/UnitInfoPanel.h"
#include "Game/Battle/Screens/Info/UnitTargettingPanel.h"
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/Views/BuffIcons.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CombatScreen);

namespace Vardun
{

using Orlamet::Messages;

void CombatScreen::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    // Fills the service pointers, which start out null. It has to come first, because the
    // subscriptions below already dereference m_CombatEvents.
    Orlamet::Require(context.ServiceLocator(), m_TooltipService, m_CombatEvents, m_CombatController, m_PlayerSettings,
                     m_CameraEffectService, m_PlayerSetupFactory, m_BattleProgressService, m_BattleGround);

    // Each message and combat event subscribed to here is given back in DeInitialize; a new one
    // needs a line in both.
    Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatScreen::OnBattleStarted);
    Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, this, &CombatScreen::OnBattleFinished);
    Messages::Subscribe(ChannelId::Combat::CLICK_CELL, this, &CombatScreen::OnCellClicked);
    Messages::Subscribe(ChannelId::Combat::CLICK_UNIT, this, &CombatScreen::OnUnitClicked);
    Messages::Subscribe(ChannelId::Combat::ENABLE_INPUT, this, &CombatScreen::OnEnableInput);
    Messages::Subscribe(ChannelId::Combat::DISABLE_INPUT, this, &CombatScreen::OnDisableInput);
    m_CombatEvents->TurnStarted.Add(this, &CombatScreen::OnTurnStarted);
    m_CombatEvents->TurnEnded.Add(this, &CombatScreen::OnTurnEnded);
    m_CombatEvents->UnitChanged.Add(this, &CombatScreen::OnUnitChanged);
    m_CombatEvents->UnitDied.Add(this, &CombatScreen::OnUnitDied);
    m_CombatEvents->UnitAttacked.Add(this, &CombatScreen::OnUnitAttacked);
    m_CombatEvents->UnitBuffed.Add(this, &CombatScreen::OnUnitBuffed);
    m_CombatEvents->UnitPassed.Add(this, &CombatScreen::OnUnitPassed);
    m_CombatEvents->UnitSummoned.Add(this, &CombatScreen::OnUnitSummoned);

    // The panels go with the screen.
    UnitDetailsPanel->Initialize(context);
    UnitDetailsPanel->OnBuffClick.Add(this, &CombatScreen::OnBuffClick);
    UnitDetailsPanel->Abilities->OnAbilityClick.Add(this, &CombatScreen::OnAbilityClick);
    UnitOrderPanel->OnSlotClicked.Add(this, &CombatScreen::OnSlotClicked);
    SpellBookButton->OnSpellBooClick.Add(this, &CombatScreen::SpellBookClick);
    SpellBookBookPanel->OnSpellClick.Add(this, &CombatScreen::OnSpellClick);
    SpellBookBookPanel->OnSpellInfoClick.Add(this, &CombatScreen::OnSpellInfoClick);
    for (const Engine::Ref<HeroAvatarHeader>& header : PlayersPanels)
        header->HeroInfo->Abilities->OnAbilityClick.Add(this, &CombatScreen::OnAbilityClick);
}

void CombatScreen::DeInitialize()
{
    Engine::Time::SetScale(1.0f);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_STARTED, this, &CombatScreen::OnBattleStarted);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_FINISHED, this, &CombatScreen::OnBattleFinished);
    Messages::Unsubscribe(ChannelId::Combat::CLICK_CELL, this, &CombatScreen::OnCellClicked);
    Messages::Unsubscribe(ChannelId::Combat::CLICK_UNIT, this, &CombatScreen::OnUnitClicked);
    Messages::Unsubscribe(ChannelId::Combat::ENABLE_INPUT, this, &CombatScreen::OnEnableInput);
    Messages::Unsubscribe(ChannelId::Combat::DISABLE_INPUT, this, &CombatScreen::OnDisableInput);
    m_CombatEvents->TurnStarted.Remove(this, &CombatScreen::OnTurnStarted);
    m_CombatEvents->TurnEnded.Remove(this, &CombatScreen::OnTurnEnded);
    m_CombatEvents->UnitChanged.Remove(this, &CombatScreen::OnUnitChanged);
    m_CombatEvents->UnitDied.Remove(this, &CombatScreen::OnUnitDied);
    m_CombatEvents->UnitAttacked.Remove(this, &CombatScreen::OnUnitAttacked);
    m_CombatEvents->UnitBuffed.Remove(this, &CombatScreen::OnUnitBuffed);
    m_CombatEvents->UnitPassed.Remove(this, &CombatScreen::OnUnitPassed);
    m_CombatEvents->UnitSummoned.Remove(this, &CombatScreen::OnUnitSummoned);
}

BattleContext& CombatScreen::BattleContext() const
{
    // Dereferences the controller's context, so there must be one: call it only after
    // PrepareCombat. RefreshOrder, which may run without a battle, asks the controller itself.
    return *m_CombatController->Context();
}

IVardunPlayer& CombatScreen::ControlledPlayer() const
{
    return BattleContext().Player(0);
}

void CombatScreen::SetUiVisible(bool visible)
{
    // EndBattle leaves the groups faded to 0, so switching their objects on would not be enough;
    // the alpha has to be set back as well.
    for (const Engine::Ref<Engine::FadeGroup>& element : UIelemnts)
        element->Owner().SetActive(visible);
    SetUiAlpha(1.0f);
}

void CombatScreen::SetUiAlpha(float alpha)
{
    for (const Engine::Ref<Engine::FadeGroup>& element : UIelemnts)
        element->SetAlpha(alpha);
}

// The battle from its beginning to its end.

Engine::Task<> CombatScreen::OnSetupBeforeShow(CombatSetup combatSetup)
{
    // The setup is only kept here until OnFadeIn takes it out. m_Opened must be true before the
    // next AfterFrame, which would otherwise complete the new m_End at once. The fresh source
    // keeps a waiter from returning on the end of the battle before.
    m_CombatSetup = std::move(combatSetup);
    m_Opened = true;
    m_End = Engine::TaskSource<>();
    return {};
}

Engine::Task<> CombatScreen::OnFadeIn()
{
    // The exchange empties m_CombatSetup, so one setup prepares one battle, and a later fade-in
    // without a new setup leaves the current one alone.
    if (m_CombatSetup)
        PrepareBattle(*std::exchange(m_CombatSetup, std::nullopt));
    // A fade still running on the curtain would go on changing the alpha that is set next.
    Engine::Tween::KillAll(*Curtain);
    Curtain->SetAlpha(1.0f);
    SetUiAlpha(0.0f); // until the curtain is closed
    co_await View::OnFadeIn();
    SetUiAlpha(1.0f);
    m_BattleGround->Reveal();
    co_await Engine::Canvas::GatherPictures();
    // Started but not awaited: the fade-in counts as done while the curtain is still lifting.
    Engine::RunOn(*this, BeginBattle());
}

Engine::Task<> CombatScreen::BeginBattle()
{
    // Lives in the coroutine's frame, so input stays blocked across the wait below and until
    // StartCombat has returned.
    const Engine::InputBlock block;
    // Real time, because PrepareBattle has already set the time scale; at speed level 3 the half
    // second would otherwise shrink to an eighth.
    co_await Engine::FadeTo(*Curtain, 0.0f, 0.5f).InRealTime();
    m_CombatController->StartCombat(); // heroes are seen before their abilities show signs over them
}

void CombatScreen::PrepareBattle(CombatSetup setup)
{
    m_FightStarted = Engine::DateTime::Now();
    // Replaces the whole record, so nothing of the last battle is carried over. It must happen
    // before SetSpeed, which stores the level in it.
    m_BattleStats = {.Rank = m_BattleProgressService->Progress().ArenaProgres.MaxArenaReached};
    setup.DebugMode = Debug();
    SetUiVisible(true);
    UnitOrderPanel->Clear();
    BattleInfoPanel->Clear();
    ShowDebugPanel();
    RoundText->SetText(Engine::Format(LocalizedTerms::Combat::Round, 1));
    OnDisableInput();

    // Creates the context that the rest of this method reads, including SetSpeed, which asks
    // whether the battle is finished. The setup is moved away here, so the sides are taken from
    // the context afterwards.
    m_CombatController->PrepareCombat(std::move(setup));
    // Null when the hero is not a CardsPlayerHero, so readers of the statistics have to check it.
    m_BattleStats.Player = dynamic_cast<const CardsPlayerHero*>(&ControlledPlayer().PlayerHero());
    const auto& sides = BattleContext().Setup.PlayersSetup;
    // Sides and panels are matched by index; the smaller count limits the loop, so three sides
    // with two panels fill two.
    for (std::size_t i = 0; i < std::min(sides.size(), PlayersPanels.size()); i++)
    {
        PlayersPanels[i]->SetHero(*sides[i]);
        sides[i]->SpellOrigin = PlayersPanels[i]->SpellOrigin();
    }
    // Hung on this battle's player and taken off again in EndBattle, unlike the subscriptions that
    // last as long as the screen.
    ControlledPlayer().OnSpellCast.Add(this, &CombatScreen::OnSpellCast);
    RefreshSpellBookButton(false);

    SetSpeed(m_PlayerSettings->Settings().GameSettings.GameSpeed);
    GameSettings->Setup(m_Context->GameState());
    // Takes the level from the statistics rather than from the settings, because SetSpeed has
    // brought it into range by then.
    GameSettings->OnStart(m_BattleStats.Speed, false);
    Engine::Sounds::PlayMusic("Battle", true);
}

void CombatScreen::ShowDebugPanel()
{
    // The copy is made in the first battle with debugging on and kept for later ones, where it is
    // merely enabled or disabled. That way its toggle is hooked up once.
    if (Debug() && !m_DebugPanel)
    {
        m_DebugPanel = &Engine::MakeCopy(*DebugPanel, &Owner());
        m_DebugPanel->Initialize(*m_Context);
        m_DebugPanel->PLayerAiToggle->OnChange.Add({this, &CombatScreen::OnPlayer2AI});
    }
    if (m_DebugPanel)
        Debug() ? m_DebugPanel->Enable() : m_DebugPanel->Disable();
}

void CombatScreen::OnBattleStarted(Vardun::BattleContext& context)
{
    TargettingPanel->StartCombat(context);
    BattleInfoPanel->ShowRules(context);
    // Set after the targetting panel has started, since OnUnitSummoned hands units to that panel
    // as soon as this is true.
    m_CombatRunning = true;
}

void CombatScreen::OnBattleFinished(const CombatEndedArgs& args)
{
    // The message may concern another battle, or one the player has already left. In the second
    // case EndBattle has run, and running it again would report the battle twice.
    if (args.BattleContext != m_CombatController->Context() || !m_Opened) // it was left
        return;
    // The question has lost its point, so the popup is closed; the exchange clears the flag in the
    // same step.
    if (std::exchange(m_IsAsking, false))
        m_ScreenHolder->Close(GenericVardunPopup::ID);
    // What it has brought is written down while they cheer.
    m_ScreenHolder->Hold(m_Farewell);
    EndBattle();
}

bool CombatScreen::CanBeLeft() const
{
    return m_Opened && !BattleContext().IsDecided();
}

void CombatScreen::LeaveBattle()
{
    m_IsAsking = false;
    if (!CanBeLeft()) // it was decided while he was asked, and the result holds
        return;
    // Comes before EndBattle, which copies the result out of the context.
    m_CombatController->CancelCombat();
    EndBattle();
}

void CombatScreen::EndBattle()
{
    // Holds a share of the battle while it is taken apart. The statistics get a share too, so it
    // can still be read after the controller has moved on to another.
    const std::shared_ptr<Vardun::BattleContext> battle = m_CombatController->Context();
    Engine::Time::SetScale(1.0f);
    m_CombatRunning = false;
    ControlledPlayer().OnSpellCast.Remove(this, &CombatScreen::OnSpellCast);
    OnDisableInput();
    HideInfoDetails();
    TargettingPanel->EndCombat(*battle);
    BattleInfoPanel->Clear();
    SpellBookBookPanel->Owner().SetActive(false);
    for (const Engine::Ref<Engine::FadeGroup>& element : UIelemnts)
        Engine::FadeTo(*element, 0.0f, 0.3f); // the result stands before the field alone

    // at() throws if the result has fewer than two entries, so both sides need one, even when the
    // battle was left.
    m_BattleStats.PlayerOneResult = battle->Result.Result.at(0);
    m_BattleStats.PlayerTwoResult = battle->Result.Result.at(1);
    m_BattleStats.Duration = Engine::DateTime::Now() - m_FightStarted;
    m_BattleStats.Battle = battle;
    // Cleared before the event, so listeners already see IsFighting() as false. Waiters are not
    // released here but in AfterFrame, after the listeners have run.
    m_Opened = false;
    OnGameFinished(m_BattleStats);
}

Engine::Task<BattleStatistics> CombatScreen::WaitToFinish()
{
    co_await m_End;
    // Hands the record over and leaves an empty one behind, so only the first of several waiters
    // would receive the numbers.
    co_return std::exchange(m_BattleStats, {});
}

/// Still in the frame in which the battle has ended: so losses and loot are saved together.
void CombatScreen::AfterFrame()
{
    if (!m_Opened)
        m_End.Complete();
}

void CombatScreen::OnShow(bool)
{
    // OnHide has set the scale to 1, so a battle that comes back into view needs its speed again.
    // With a setup still waiting, PrepareBattle will do it.
    if (m_Opened && !m_CombatSetup)
        FollowSpeed();
}

void CombatScreen::OnStackChange(bool, int stackPositionFromTop)
{
    // At position 0 nothing lies on top any more, so the question is over however it was answered.
    // Staying runs no action of this screen, so the flag has to be cleared here.
    if (stackPositionFromTop == 0)
        m_IsAsking = false;
}

void CombatScreen::OnHide(bool, bool)
{
    Engine::Time::SetScale(1.0f);
}

// Compares the mana the button shows with the hero's on each update. m_CombatRunning is tested
// before ControlledPlayer(), which needs a battle.
void CombatScreen::OnUpdate(float, bool isTopScreen)
{
    // Abilities give and drain mana, too.
    if (isTopScreen && m_CombatRunning && ControlledPlayer().PlayerHero().CurrentMana != SpellBookButton->CurrentMana())
        RefreshSpellBookButton(true);
}

void CombatScreen::OnCleanUp()
{
    // EndBattle leaves the field standing so that the result can appear before it; here it goes.
    m_BattleGround->Hide();
    UnitOrderPanel->Clear();
}

// What the player wants.

void CombatScreen::UIInteraction()
{
    // Drops a half-given order and closes the details. Orders call it first, so that a new one
    // does not mix with an old one.
    Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
    HideInfoDetails();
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
    // Blocks a second click at once instead of waiting for DISABLE_INPUT; OnEnableInput makes the
    // button usable again.
    Skip->SetUsable(false);
}

void CombatScreen::OnPlayer1AI(bool isAi)
{
    ReplacePlayer(isAi, 0);
    // Holds the latest choice, not whether auto fight was ever on. OnUnitChanged also reads it to
    // leave out the turn sound.
    m_BattleStats.AutoFight = isAi;
    m_PlayerSettings->SetAutoFight(isAi);
}

void CombatScreen::ReplacePlayer(bool isAi, int playerNumber)
{
    const IPlayerSetupFactory& brains = *m_PlayerSetupFactory;
    Messages::Publish(ChannelId::Combat::SWAP_BRAIN,
                      isAi ? brains.GetDefaultAutoFightBrain() : brains.GetDefaultHumanBrain(), playerNumber);
    UIInteraction();
}

void CombatScreen::ToggleSpeed()
{
    // Goes round the levels: 1 gives 2, 2 gives 3, and 3 % 3 + 1 gives 1 again.
    SetSpeed(m_BattleStats.Speed % 3 + 1);
    m_PlayerSettings->SetGameSpeed(static_cast<std::uint8_t>(m_BattleStats.Speed));
    GameSettings->ChangeSpeed(m_BattleStats.Speed);
}

void CombatScreen::SetSpeed(int level)
{
    // Anything but 2 or 3 becomes 1, so a saved 0 or 7 counts as 1. FollowSpeed relies on this,
    // because its shift by level - 1 must not be negative.
    m_BattleStats.Speed = level == 2 || level == 3 ? level : 1;
    FollowSpeed();
}

void CombatScreen::FollowSpeed()
{
    const bool isOver = BattleContext().GameFinished(); // whoever hurries still sees the winners cheer
    // Levels 1, 2 and 3 give scales of 1, 2 and 4, as each level doubles the one before.
    Engine::Time::SetScale(isOver ? 1.0f : static_cast<float>(1 << (m_BattleStats.Speed - 1)));
}

void CombatScreen::Leave()
{
    UIInteraction();
    AskToLeave();
}

bool CombatScreen::OnCanHideScreen(bool)
{
    // Must be asked before UIInteraction, whose CANCEL_ACTION is meant to drop the aiming. Without
    // an open battle the player is not touched at all, and a brain of another type counts as not
    // aiming.
    const auto* input =
        m_Opened ? dynamic_cast<PlayerInputStateMachineBrain*>(&ControlledPlayer().PlayerBrain()) : nullptr;
    const bool wasAiming = input && input->IsAiming();
    UIInteraction();
    // Going back while aiming just drops the aim; the next time it asks about leaving.
    if (!wasAiming)
        AskToLeave();
    // Refused as long as the battle is open. Confirming the popup ends it through LeaveBattle, and
    // after that the screen may go.
    return !m_Opened;
}

void CombatScreen::AskToLeave()
{
    if (!CanBeLeft())
        return;
    // Lets OnBattleFinished know that there is a popup to close. The confirm action captures this,
    // so the popup must not outlive the screen.
    m_IsAsking = true;
    m_ScreenHolder->Show(GenericVardunPopup::ID,
                         {.Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_LeaveBattle,
                          .Description = LocalizedTerms::GenericPopup::GenericPopup_Description_LeaveBattle,
                          .ConfirmAction = [this] { LeaveBattle(); },
                          .Icon = Engine::Sprite::Load("Icons/exit-door"),
                          .Yes = LocalizedTerms::Button::Leave,
                          .No = LocalizedTerms::Button::Stay});
}

// His spells.

static int MaxManaOf(const IPlayerHero& hero)
{
    // Cuts off a fraction, so 12.5 becomes 12, the same number the hero's header prints.
    return static_cast<int>(hero.Properties()[HeroPropertyType::MaxMana]);
}

void CombatScreen::SpellBookClick()
{
    UIInteraction();
    const IVardunPlayer& player = ControlledPlayer();
    // The book opens only in the player's own turn, though the click has cancelled the current
    // action by then.
    if (BattleContext().CurrentPlayingPlayer != &player)
        return;
    const IPlayerHero& hero = player.PlayerHero();
    SpellBookBookPanel->Init({hero.Spells().begin(), hero.Spells().end()}, hero.CurrentMana, MaxManaOf(hero),
                             player.SpellCastThisTurn);
    SpellBookBookPanel->Show();
}

void CombatScreen::OnSpellClick(SpellSlot&, const DynamicHeroSpell& spell)
{
    const IPlayerHero& hero = ControlledPlayer().PlayerHero();
    // With 10 mana and a cost of 12 there is just a sound, and the book stays open for another
    // choice.
    if (hero.CurrentMana < spell.ManaCost)
        return Engine::Sounds::Play("Denied");
    // The spell passed in is looked up again by its card, which must still be among the hero's
    // spells, as the result of the search is used directly.
    SpellBookBookPanel->Close();
    // The hero's own, which is there as long as the cast takes; the book has copies.
    Messages::Publish(ChannelId::Combat::CLICK_SPELL,
                      *std::ranges::find(hero.Spells(), spell.Card, &DynamicHeroSpell::Card));
}

void CombatScreen::OnSpellCast(IVardunPlayer&, const DynamicHeroSpell& spell)
{
    RefreshSpellBookButton(true);
    // One entry per cast, so a spell cast twice is listed twice. Only the controlled player's
    // casts arrive here.
    m_BattleStats.SpellsUsed.push_back(spell.Card);
    m_BattleStats.UsedSpellTypes.insert(spell.Spell->SpellType());
}

void CombatScreen::RefreshSpellBookButton(bool animate)
{
    const IVardunPlayer& player = ControlledPlayer();
    SpellBookButton->Refresh(player.PlayerHero().CurrentMana, MaxManaOf(player.PlayerHero()), animate);
    // Mana may also change while the other side plays; without m_TakesOrders such a refresh would
    // unlock the book out of turn.
    SpellBookButton->SetInteractable(m_TakesOrders && player.CanCast());
}

// What he wants to know.

void CombatScreen::HideInfoDetails()
{
    UnitDetailsPanel->Hide();
    for (const Engine::Ref<HeroAvatarHeader>& header : PlayersPanels)
        header->HideDetail(0.2f);
}

void CombatScreen::OnSlotClicked(UnitTurnOrderSlot& slot)
{
    // Has to come first: it hides the very panel that is filled and shown next.
    UIInteraction();
    UnitDetailsPanel->SetUnit(*slot.Unit());
    UnitDetailsPanel->Show(slot.Owner().GetPlace().Position());
}

void CombatScreen::OnBuffClick(BuffIcon& icon, const IUnitBuff& buff)
{
    m_TooltipService->Show(buff.Description(), icon.Owner().GetPlace());
}

void CombatScreen::OnSpellInfoClick(SpellSlot& slot, const DynamicHeroSpell& spell)
{
    // The text is built with this spell's own stats, so it shows the hero's values and not just
    // the card's.
    m_TooltipService->Show(spell.Card->GetDescription(spell.Stats()), slot.Owner().GetPlace());
}

void CombatScreen::OnAbilityClick(AbilityPrefab& ability)
{
    // A buff's colour is for the dark: on parchment it could not be read.
    m_TooltipService->Show(Engine::TextLayout::Plain(ability.Ability().Description), ability.Owner().GetPlace());
}

// What the battle tells.

void CombatScreen::OnEnableInput(const EnableInputArgs& args)
{
    const IVardunGameState& state = m_Context->GameState();
    m_TakesOrders = true;
    // Passing needs the consent of both the message and the game state, while skipping depends on
    // the game state alone.
    Pass->SetUsable(args.CanPass && state.PassEnabled());
    Skip->SetUsable(state.SkipEnabled());
    SpellBookButton->SetInteractable(args.CanCast);
}

void CombatScreen::OnDisableInput()
{
    m_TakesOrders = false;
    Pass->SetUsable(false);
    Skip->SetUsable(false);
    SpellBookButton->SetInteractable(false);
}

void CombatScreen::RefreshOrder()
{
    // Late events may arrive when there is no context or the battle is closed; the order panel is
    // then left as it is.
    if (const auto battle = m_CombatController->Context(); battle && m_Opened)
        UnitOrderPanel->Refresh(*battle);
}

void CombatScreen::OnTurnStarted()
{
    const int round = m_CombatController->Context()->Turn.Number;
    RoundText->SetText(Engine::Format(LocalizedTerms::Combat::Round, round));
    RefreshOrder();
}

void CombatScreen::OnTurnEnded()
{
    m_BattleStats.Turns++;
    InfoPopup->SetActive(true);
    Engine::TweenChain().Gap(InfoPopupDuration).Call({this, [this] { InfoPopup->SetActive(false); }});
}

void CombatScreen::OnUnitChanged(IUnit& unit)
{
    // Sounds for units of player 0 only, and not while auto fight plays them.
    if (unit.PlayerNumber() == 0 && !m_BattleStats.AutoFight)
        Engine::Sounds::Play("TurnStart");
    RefreshOrder();
}

void CombatScreen::OnUnitSummoned(IUnit& unit)
{
    // The targetting panel takes units only between its StartCombat and EndCombat, and the flag is
    // true just within that span.
    if (!m_CombatRunning)
        return;
    TargettingPanel->UnitSummoned(unit);
    FollowSpeed(); // the last one of a side may have been raised
}

void CombatScreen::OnUnitDied(IUnit& unit)
{
    BattleInfoPanel->UnitDied(unit);
    BattleContext().View.Send(DeathEffect, nullptr, unit.View().UnitGraphicRoot(), {});
    // Slows down as soon as the last one falls, without waiting for BATTLE_FINISHED: a scale of 4
    // drops to 1 here.
    if (BattleContext().GameFinished())
        FollowSpeed();
    RefreshOrder();
}

void CombatScreen::OnUnitAttacked(const AttackEventArgs& args)
{
    BattleInfoPanel->UnitAttacked(args);
    const int fallen = args.Damage.StackDead;
    if (fallen > 0)
        RefreshOrder();
    // A critical hit outranks a kill. With the default powers, a critical blow shakes with 4.0
    // whether or not anyone falls, a plain one that kills with 1.0, and any other with 0.7.
    const float power = args.Damage.IsCriticalHit ? CriticalShakePower : fallen > 0 ? 1.0f : MiniShakePower;
    m_CameraEffectService->Shake(power);
    m_CameraEffectService->ShakePosition(power);
}

}
