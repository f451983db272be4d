/*
 * Turns messages, service events and screen changes into runs of queued commands. Where a moment
 * brings data of its own, its handler first adds a command built by the table, then has the
 * processor run the category of that moment. Initialize must come first, as it fills the service
 * pointers and the table that OnStart and the handlers use. OnStart queues what earlier runs still
 * owe, and GameStarted sets the flag without which screen changes are ignored and new rewards are
 * only stored.
 */
#include "Game/Startup/CommandService.h"

#include "Engine/Objects/Component.h"
#include "Engine/Types/ValueType.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Core/AppUpdate.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

// One list for both subscribing and unsubscribing, so a channel added here is also released again.
// The visitor has to be generic, because the channels and their handlers differ in type.
template <class Visitor>
void CommandService::VisitChannels(Visitor visit)
{
    using enum CommandCategories;
    // Handle takes no arguments: what such a channel carries, like the BattleContext here, is not
    // used, only the moment counts.
    visit(ChannelId::Combat::BATTLE_STARTED, &CommandService::Handle<BattleStarted>);
    visit(ChannelId::Combat::BATTLE_FINISHED, &CommandService::Handle<BattleFinished>);
    visit(ChannelId::ARENA_MOVED, &CommandService::HandleArenaChange);
    visit(ChannelId::Leaderboard::LEADERBOARD_FINISHED, &CommandService::HandleLeaderBoardFinished);
    visit(ChannelId::REWARDS_ACQUIRED, &CommandService::HandleRewardsAcquired);
    visit(ChannelId::TimedEvents::EVENT_FINISHED, &CommandService::HandleEventFinished);
    visit(ChannelId::APP_VERSION_UPDATED, &CommandService::HandleNewVersion);
    visit(ChannelId::Shop::CURRENCY_REQUESTED, &CommandService::HandleCurrencyRequested);
    visit(ChannelId::Map::TIRGGER_ENTERED, &CommandService::Handle<MapTriggerEntered>);
    visit(ChannelId::Map::EXHAUST_INTERACTABLE, &CommandService::Handle<MapObjectExhausted>);
    visit(ChannelId::Dungeons::DUNGEON_DISCOVERED, &CommandService::Handle<DungeonDiscovered>);
    visit(ChannelId::Map::NO_MOVEMENT_POINTS, &CommandService::Handle<NoMovementPoints>);
}

void CommandService::Initialize(IVardunGameContext& context)
{
    const Orlamet::ILocator& services = context.ServiceLocator();
    Require(services, m_Screens, m_Owed, m_Claims, m_Rewards, m_CrossPromo, m_SpecialOffers, m_Cloud);
    SetupCommandLocator(context);
    // The table keeps references to the locator and to the reward provider, so both must outlive
    // it.
    m_Table.emplace(services, m_CurrentRewardProvider);
    // Needs the table, and fixes its standing rows: the clock and the advertisement settings are
    // read during this call.
    InitializeCommands();
    // Last, since a handler that is called earlier would find no table.
    RegisterMessages();
}

void CommandService::DeInitialize()
{
    UnRegisterMessages();
}

void CommandService::SetupCommandLocator(IVardunGameContext& context)
{
    for (Orlamet::IService* service : context.ServiceLocator().GetAll<Orlamet::IService>())
        m_Dependencies.Register(service);
    // The context itself becomes a dependency only if it is also an engine component; otherwise
    // the cast gives null and it is left out.
    if (auto* component = dynamic_cast<Engine::Component*>(&context))
        m_Dependencies.Register(component);
}

void CommandService::InitializeCommands()
{
    m_CommandProcessor.RegisterDependencyLocator(m_Dependencies);
    m_CommandProcessor.RegisterCommands(m_Table->GetTutorialCommands(), false);
    m_CommandProcessor.RegisterCommands(m_Table->GetBasicCommands(), false);
    m_CommandProcessor.Initialize();
    m_CommandProcessor.OnQueueDropped.Add(this, &CommandService::HandleQueueDropped);
}

void CommandService::RegisterMessages()
{
    VisitChannels([this](const auto& channel, auto function) { Messages::Subscribe(channel, this, function); });
    m_CrossPromo->InstallationClaimed.Add(this, &CommandService::Handle<CommandCategories::RewardAcquired>);
    m_SpecialOffers->OnOfferAdded.Add(this, &CommandService::HandleSpecialOfferAdded);
    m_Cloud->OnOtherGameFound.Add(this, &CommandService::HandleOtherGame);
}

void CommandService::UnRegisterMessages()
{
    // Must name the same pairs as RegisterMessages. The three events below are not part of
    // VisitChannels, so a new one has to be written in both methods.
    VisitChannels([this](const auto& channel, auto function) { Messages::Unsubscribe(channel, this, function); });
    m_CrossPromo->InstallationClaimed.Remove(this, &CommandService::Handle<CommandCategories::RewardAcquired>);
    m_SpecialOffers->OnOfferAdded.Remove(this, &CommandService::HandleSpecialOfferAdded);
    m_Cloud->OnOtherGameFound.Remove(this, &CommandService::HandleOtherGame);
}

// Only queues, and runs nothing. A league from an earlier run, for example, also waits for
// ApplicationStarted, so GameStarted gives it its first chance. Nothing is passed to Owe here, as
// these are owed already.
void CommandService::OnStart()
{
    const OwedRewards& owed = m_Owed->Owed();
    for (const LeaderboardFinishedArgs& league : owed.Leagues)
        AddCommand(m_Table->Of(league));
    for (const PlayerMovedArenaArgs& move : owed.NewArenas)
        AddCommand(m_Table->Of(move));
    for (const AppUpdate& update : owed.Updates)
        AddCommand(m_Table->Of(update));
    if (m_Cloud->HasOtherGame())
        AddCommand(m_Table->OfOtherGame());
}

void CommandService::GameStarted()
{
    // Set before the commands run, so that a screen they open or a reward they bring is already
    // acted on.
    m_HasStarted = true;
    // Comes first, so that old profiles are mended before the popups that wait for
    // ApplicationStarted.
    ProcessCommands(CommandCategories::PreApplicationStart);
    ProcessCommands(CommandCategories::ApplicationStarted);
}

// Without processNow the command stays queued. Its row also names the moments of rest, so it gets
// its chance at the next of them.
void CommandService::ClaimDungeonReward(int dungeonId, bool processNow)
{
    AddCommand(m_Table->OfDungeon(dungeonId));
    if (processNow)
        ProcessCommands(CommandCategories::DungeonBossFinished);
}

void CommandService::ClaimUnitPromotionReward(int mapPromotionId, bool processNow)
{
    AddCommand(m_Table->OfPromotion(mapPromotionId));
    if (processNow)
        ProcessCommands(CommandCategories::PlatinumDungeonFinished);
}

void CommandService::OnScreenChange(const Engine::Type&, const Engine::Type& newTopScreen)
{
    if (!m_HasStarted)
        return; // the screens with which the game begins are part of its start
    // Screens are told apart by the names of their types, so renaming such a class means changing
    // the text here too. Any other screen triggers nothing.
    const std::string_view screen = newTopScreen.Name();
    if (screen == "BattleScreen")
        ProcessCommands(CommandCategories::EnterMainScreen);
    else if (screen == "MapScreen")
        ProcessCommands(CommandCategories::EnterMapScreen);
    else if (screen == "CardManagmentScreen")
        ProcessCommands(CommandCategories::EnterCardScreen);
}

/// What lies on top counts as entered: it was, while the command ran.
void CommandService::HandleQueueDropped()
{
    // Without a holder, or with an empty stack, there is nothing to enter again.
    const auto screens = m_Screens->GetScreenHolder();
    if (const Orlamet::Screen* top = screens ? screens->GetTopOnStack() : nullptr)
        OnScreenChange(top->GetType(), top->GetType());
}

void CommandService::ProcessCommands(CommandCategories category)
{
    // The processor is asked by text: BattleFinished goes in as "BattleFinished".
    m_CommandProcessor.Process(std::string(Engine::EnumName(category)));
}

void CommandService::AddCommand(std::shared_ptr<Orlamet::Command> command)
{
    m_CommandProcessor.RegisterCommand(std::move(command), true);
}

void CommandService::HandleSpecialOfferAdded()
{
    AddCommand(m_Table->OfNewOffer());
    ProcessCommands(CommandCategories::NewSpecialOffer);
}

void CommandService::HandleLeaderBoardFinished(const LeaderboardFinishedArgs& league)
{
    // Noted as owed before the popup is queued, so that OnStart can queue it again in a later run.
    m_Owed->Owe(league);
    AddCommand(m_Table->Of(league));
    ProcessCommands(CommandCategories::LeagueFinished);
}

void CommandService::HandleArenaChange(const PlayerMovedArenaArgs& move)
{
    // A move to an arena that is not new never reaches Owe, and no popup is added when Owe returns
    // false. The moment is processed in either case, for whatever else waits for it.
    if (move.IsNewArena && m_Owed->Owe(move))
        AddCommand(m_Table->Of(move));
    ProcessCommands(CommandCategories::ArenaChanged);
}

void CommandService::HandleEventFinished(ITimedEvent& event)
{
    // The command shares ownership, so the event lives until the popup has been shown. The event
    // must already be held by a shared_ptr.
    AddCommand(m_Table->OfEvent(event.shared_from_this()));
    ProcessCommands(CommandCategories::EventGameFinished);
}

void CommandService::HandleNewVersion(const AppUpdate& update)
{
    // Nothing is run here: the row has no cause of its own and comes at the next moment of rest.
    m_Owed->Owe(update);
    AddCommand(m_Table->Of(update));
}

void CommandService::HandleOtherGame()
{
    AddCommand(m_Table->OfOtherGame());
    // Before the start it is enough to queue it, as the row also waits for ApplicationStarted.
    if (m_HasStarted)
        ProcessCommands(CommandCategories::OtherGameFound);
}

void CommandService::HandleCurrencyRequested(const GameCurrency& currency)
{
    AddCommand(m_Table->Of(currency));
    ProcessCommands(CommandCategories::CurrencyRequested);
}

void CommandService::HandleRewardsAcquired(RewardsAcquiredArgs args)
{
    // Kept because the next line overwrites args.Rewards with what Fit returns, while the rewards
    // to be marked are the announced ones. They are held by pointer, so the sender sees the mark
    // as well.
    const RewardAmounts announced = args.Rewards;
    std::ranges::transform(announced, args.Rewards.begin(), [this](const auto& it) { return m_Rewards->Fit(it); });
    m_CurrentRewardProvider.Add(args);
    m_Claims->ClaimAll(args.Rewards); // now, since the popup may have to wait for minutes
    for (const auto& reward : announced)
        reward->Claimed = true; // also where gold came in its place
    // Before the start the rewards are claimed and stored all the same; their popup also waits for
    // ApplicationStarted.
    if (m_HasStarted)
        ProcessCommands(CommandCategories::RewardAcquired);
}

}
