#include "Game/Startup/CommandService.h"

#include "Engine/Objects/Component.h"
#include "Engine/Types/ValueType.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

using Orlamet::Messages;

std::vector<Orlamet::HashString> CategoryNames(std::span<const CommandCategories> categories)
{
    std::vector<Orlamet::HashString> names;
    for (const CommandCategories category : categories)
        names.emplace_back(std::string(Engine::EnumName(category)));
    return names;
}

template <class Visitor>
void CommandService::VisitChannels(Visitor visit)
{
    using enum CommandCategories;
    visit(ChannelId::Combat::BATTLE_STARTED, &CommandService::Handle<BattleStarted>);
    visit(ChannelId::Combat::BATTLE_FINISHED, &CommandService::Handle<BattleFinished>);
    visit(ChannelId::ARENA_MOVED, &CommandService::Handle<ArenaChanged>);
    visit(ChannelId::Leaderboard::LEADERBOARD_FINISHED, &CommandService::Handle<LeagueFinished>);
    visit(ChannelId::REWARDS_ACQUIRED, &CommandService::HandleRewardsAcquired);
    visit(ChannelId::TimedEvents::EVENT_FINISHED, &CommandService::Handle<EventGameFinished>);
    visit(ChannelId::APP_VERSION_UPDATED, &CommandService::HandleNewVersion);
    visit(ChannelId::Shop::CURRENCY_REQUESTED, &CommandService::Handle<CurrencyRequested>);
    visit(ChannelId::Map::TIRGGER_ENTERED, &CommandService::Handle<MapTriggerEntered>);
    visit(ChannelId::Map::EXHAUST_INTERACTABLE, &CommandService::Handle<MapObjectExhausted>);
    visit(ChannelId::Dungeons::DUNGEON_DISCOVERED, &CommandService::Handle<DungeonDiscovered>);
    visit(ChannelId::Map::NO_MOVEMENT_POINTS, &CommandService::Handle<NoMovementPoints>);
}

void CommandService::Initialize(IVardunGameContext& context)
{
    for (Orlamet::IService* service : context.ServiceLocator().GetAll<Orlamet::IService>())
        m_Dependencies.Register(service);
    if (auto* component = dynamic_cast<Engine::Component*>(&context))
        m_Dependencies.Register(component);
    m_CommandProcessor.RegisterDependencyLocator(m_Dependencies);
    VisitChannels([this](const auto& channel, auto function) { Messages::Subscribe(channel, this, function); });
    context.ServiceLocator().Get(m_CrossPromo);
    context.ServiceLocator().Get(m_SpecialOffers);
    Orlamet::Guard::ThrowIfNull(m_CrossPromo);
    Orlamet::Guard::ThrowIfNull(m_SpecialOffers);
    m_CrossPromo->InstallationClaimed.Add(this, &CommandService::Handle<CommandCategories::RewardAcquired>);
    m_SpecialOffers->OnOfferAdded.Add(this, &CommandService::Handle<CommandCategories::NewSpecialOffer>);
}

void CommandService::DeInitialize()
{
    VisitChannels([this](const auto& channel, auto function) { Messages::Unsubscribe(channel, this, function); });
    m_CrossPromo->InstallationClaimed.Remove(this, &CommandService::Handle<CommandCategories::RewardAcquired>);
    m_SpecialOffers->OnOfferAdded.Remove(this, &CommandService::Handle<CommandCategories::NewSpecialOffer>);
}

void CommandService::GameStarted()
{
    ProcessCommands(CommandCategories::PreApplicationStart);
    ProcessCommands(CommandCategories::ApplicationStarted);
}

// What shows these rewards comes with the dungeons.

void CommandService::ClaimDungeonReward(int, bool processNow)
{
    if (processNow)
        ProcessCommands(CommandCategories::DungeonBossFinished);
}

void CommandService::ClaimUnitPromotionReward(int, bool processNow)
{
    if (processNow)
        ProcessCommands(CommandCategories::PlatinumDungeonFinished);
}

void CommandService::OnScreenChange(const Engine::Type&, const Engine::Type& newTopScreen)
{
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

void CommandService::HandleNewVersion(const AppUpdate& update)
{
    constexpr CommandCategories categories[] = {CommandCategories::ApplicationStarted};
    AddCommand(std::make_shared<ProcessUpdateVersionCommand>(1000, CategoryNames(categories), update));
}

void CommandService::HandleRewardsAcquired(const RewardsAcquiredArgs& args)
{
    m_CurrentRewardProvider.Add(args);
    ProcessCommands(CommandCategories::RewardAcquired);
}

}
