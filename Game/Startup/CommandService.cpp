#include "Game/Startup/CommandService.h"

#include "Engine/Objects/Component.h"
#include "Engine/Types/ValueType.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Conditions/ConditionTopScreenView.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/Screens/ShopSpecialOfferCommand.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/RewardConditions.h"
#include "Game/Economy/Shop/Screens/ShowCurrencyScreenCommand.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Dungeons/FinishCommands.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Cloud/Screens/ChooseGameCommand.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Progress/Arena/ArenaConditions.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/Screens/ProgressPopupCommands.h"
#include "Game/Progress/Events/Screens/ShowTimedEventPopupCommand.h"
#include "Game/Startup/CommandTable.h"
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

/// At home, with no reward waiting to be shown.
std::shared_ptr<Orlamet::Condition> AtLeisure(const RewardsAcquiredProvider& rewards)
{
    return std::make_shared<Orlamet::ANDCondition>(ConditionTopScreenView::Is<BattleScreen>(),
                                                   std::make_shared<AllRewardsAreShown>(rewards));
}

}

using Orlamet::Messages;

template <class Visitor>
void CommandService::VisitChannels(Visitor visit)
{
    using enum CommandCategories;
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
    Require(services, m_Owed, m_Claims, m_Rewards, m_CrossPromo, m_SpecialOffers, m_Cloud);
    SetupCommandLocator(context);
    InitializeCommands(services);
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
    if (auto* component = dynamic_cast<Engine::Component*>(&context))
        m_Dependencies.Register(component);
}

void CommandService::InitializeCommands(const Orlamet::ILocator& services)
{
    const CommandTable table{services, m_CurrentRewardProvider};
    m_CommandProcessor.RegisterDependencyLocator(m_Dependencies);
    m_CommandProcessor.RegisterCommands(table.GetTutorialCommands(), false);
    m_CommandProcessor.RegisterCommands(table.GetBasicCommands(), false);
    m_CommandProcessor.Initialize();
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
    VisitChannels([this](const auto& channel, auto function) { Messages::Unsubscribe(channel, this, function); });
    m_CrossPromo->InstallationClaimed.Remove(this, &CommandService::Handle<CommandCategories::RewardAcquired>);
    m_SpecialOffers->OnOfferAdded.Remove(this, &CommandService::HandleSpecialOfferAdded);
    m_Cloud->OnOtherGameFound.Remove(this, &CommandService::HandleOtherGame);
}

void CommandService::OnStart()
{
    const OwedRewards& owed = m_Owed->Owed();
    for (const LeaderboardFinishedArgs& league : owed.Leagues)
        AddLeagueCommand(league);
    for (const PlayerMovedArenaArgs& move : owed.NewArenas)
        AddNewArenaCommand(move);
    for (const AppUpdate& update : owed.Updates)
        AddUpdateCommand(update);
    if (m_Cloud->HasOtherGame())
        AddChooseGameCommand();
}

void CommandService::GameStarted()
{
    m_HasStarted = true;
    ProcessCommands(CommandCategories::PreApplicationStart);
    if (m_CurrentRewardProvider.HasRewardsForProcessing()) // before anybody speaks of what came after them
        ProcessCommands(CommandCategories::RewardAcquired);
    ProcessCommands(CommandCategories::ApplicationStarted);
}

void CommandService::ClaimDungeonReward(int dungeonId, bool processNow)
{
    using enum CommandCategories;
    const std::vector moments{EnterMainScreen, ApplicationStarted, DungeonBossFinished};
    AddCommand(std::make_shared<ShowDungeonBossFinish>(999, moments, nullptr, dungeonId));
    if (processNow)
        ProcessCommands(DungeonBossFinished);
}

void CommandService::ClaimUnitPromotionReward(int mapPromotionId, bool processNow)
{
    using enum CommandCategories;
    const std::vector moments{EnterMainScreen, ApplicationStarted, PlatinumDungeonFinished};
    AddCommand(std::make_shared<UnitPromotionCommand>(999, moments, nullptr, mapPromotionId));
    if (processNow)
        ProcessCommands(PlatinumDungeonFinished);
}

void CommandService::OnScreenChange(const Engine::Type&, const Engine::Type& newTopScreen)
{
    if (!m_HasStarted)
        return; // the screens with which the game begins are part of its start
    const std::string_view screen = newTopScreen.Name();
    if (screen == "BattleScreen")
        ProcessCommands(CommandCategories::EnterMainScreen);
    else if (screen == "MapScreen")
        ProcessCommands(CommandCategories::EnterMapScreen);
    else if (screen == "CardManagmentScreen")
        ProcessCommands(CommandCategories::EnterCardScreen);
}

void CommandService::ProcessCommands(CommandCategories category)
{
    m_CommandProcessor.Process(std::string(Engine::EnumName(category)));
}

void CommandService::AddCommand(std::shared_ptr<Orlamet::Command> command)
{
    m_CommandProcessor.RegisterCommand(std::move(command), true);
}

void CommandService::HandleSpecialOfferAdded()
{
    const std::vector moments{CommandCategories::NewSpecialOffer, CommandCategories::EnterMainScreen};
    AddCommand(std::make_shared<ShopSpecialOfferCommand>(10, moments, AtLeisure(m_CurrentRewardProvider), false));
    ProcessCommands(CommandCategories::NewSpecialOffer);
}

void CommandService::HandleLeaderBoardFinished(const LeaderboardFinishedArgs& league)
{
    m_Owed->Owe(league);
    AddLeagueCommand(league);
    ProcessCommands(CommandCategories::LeagueFinished);
}

void CommandService::AddLeagueCommand(const LeaderboardFinishedArgs& league)
{
    using enum CommandCategories;
    const std::vector moments{LeagueFinished, EnterMainScreen, ApplicationStarted};
    AddCommand(std::make_shared<ShowLeagueEndedPopupCommand>(5, moments, AtLeisure(m_CurrentRewardProvider), league));
}

void CommandService::HandleArenaChange(const PlayerMovedArenaArgs& move)
{
    if (move.IsNewArena && m_Owed->Owe(move))
        AddNewArenaCommand(move);
    ProcessCommands(CommandCategories::ArenaChanged);
}

void CommandService::AddNewArenaCommand(const PlayerMovedArenaArgs& move)
{
    using enum CommandCategories;
    const std::vector moments{ArenaChanged, EnterMainScreen, ApplicationStarted};
    AddCommand(std::make_shared<ShowNewArenaReachedPopupCommand>(50, moments,
                                                                 ConditionTopScreenView::Is<BattleScreen>(), move));
}

void CommandService::HandleEventFinished(ITimedEvent& event)
{
    const std::vector moments{CommandCategories::EnterMainScreen, CommandCategories::EventGameFinished};
    AddCommand(std::make_shared<ShowTimedEventPopupCommand>(25, moments, AtLeisure(m_CurrentRewardProvider),
                                                            event.shared_from_this()));
    ProcessCommands(CommandCategories::EventGameFinished);
}

void CommandService::HandleNewVersion(const AppUpdate& update)
{
    m_Owed->Owe(update);
    AddUpdateCommand(update);
}

void CommandService::AddUpdateCommand(const AppUpdate& update)
{
    constexpr CommandCategories categories[] = {CommandCategories::ApplicationStarted};
    AddCommand(std::make_shared<ProcessUpdateVersionCommand>(1000, CategoryNames(categories), update));
}

void CommandService::HandleOtherGame()
{
    AddChooseGameCommand();
    if (m_HasStarted)
        ProcessCommands(CommandCategories::OtherGameFound);
}

void CommandService::AddChooseGameCommand()
{
    using enum CommandCategories;
    const std::vector moments{OtherGameFound, ApplicationStarted, EnterMainScreen, EnterMapScreen};
    AddCommand(
        std::make_shared<ChooseGameCommand>(1900, moments, ConditionTopScreenView::Is<BattleScreen, MapScreen>()));
}

void CommandService::HandleCurrencyRequested(const GameCurrency& currency)
{
    const auto shopIsOpen = std::make_shared<ArenaReached>(Orlamet::ConditionCompare::GREAT, 0);
    AddCommand(std::make_shared<ShowCurrencyScreenCommand>(1000, std::vector{CommandCategories::CurrencyRequested},
                                                           shopIsOpen, currency));
    ProcessCommands(CommandCategories::CurrencyRequested);
}

void CommandService::HandleRewardsAcquired(RewardsAcquiredArgs args)
{
    const RewardAmounts announced = args.Rewards;
    std::ranges::transform(announced, args.Rewards.begin(), [this](const auto& it) { return m_Rewards->Fit(it); });
    m_CurrentRewardProvider.Add(args);
    m_Claims->ClaimAll(args.Rewards); // now, since the popup may have to wait for minutes
    for (const auto& reward : announced)
        reward->Claimed = true; // also where gold came in its place
    if (m_HasStarted)
        ProcessCommands(CommandCategories::RewardAcquired);
}

}
